import type {} from "@vitest/browser-playwright"; // types what the browser can be told
import { observable, runInAction } from "mobx";
import { observer } from "mobx-react-lite";
import { expect, test, vi } from "vitest";
import { cdp, page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { AppForm } from "#/design/forms/app_form";
import { FormKey } from "#/design/forms/form_key";
import { FormTextField, type FormTextFieldProps } from "./form_text_field";

const input = page.getByRole("textbox", { name: "Name" });
const element = () => input.element() as HTMLInputElement;

/** A field whose owner keeps its text. */
async function renderField(field: Partial<FormTextFieldProps> = {}) {
  const owner = observable({ text: field.value ?? "" });
  const onChanged = vi.fn((text: string): void => {
    runInAction(() => Object.assign(owner, { text }));
  });
  const formKey = new FormKey();
  const Field = observer(() => (
    <AppForm formKey={formKey}>
      <FormTextField hint="Name" {...field} value={owner.text} onChanged={onChanged} />
    </AppForm>
  ));
  const { unmount } = await render(<Field />);
  return { owner, onChanged, formKey, unmount };
}

const compose = (text: string) =>
  cdp().send("Input.imeSetComposition", { text, selectionStart: text.length, selectionEnd: text.length });

test("a word that the keyboard composes is left alone, and arrives whole", async () => {
  const { owner, onChanged, formKey } = await renderField({ inputPattern: "[a-zA-Z ]" });
  await input.click();
  for (const text of ["A", "An", "An-", "An-n"]) await compose(text);
  expect(element().value).toBe("An-n");
  expect(onChanged).not.toHaveBeenCalled();
  // The form is saved in the middle of the word.
  expect(formKey.validate()).toBe(true);
  expect(owner.text).toBe("Ann");
  expect(element().value).toBe("An-n");
  await compose("An-na");
  element().blur();
  await vi.waitFor(() => expect(element().value).toBe("Anna"));
  expect(owner.text).toBe("Anna");
});

test("a search follows each letter of a word that the keyboard composes, and leaves it alone", async () => {
  const { onChanged } = await renderField({ searchMode: true, inputFilters: [] });
  await input.click();
  for (const text of ["런", "런ㄷ", "런던"]) await compose(text);
  expect(onChanged.mock.calls).toEqual([["런"], ["런ㄷ"], ["런던"]]);
  await cdp().send("Input.insertText", { text: "런던" });
  expect(element().value).toBe("런던");
  expect(onChanged).toHaveBeenCalledTimes(3);
});

test.each<[string, Partial<FormTextFieldProps>, string, string]>([
  ["drops what the pattern lacks", { inputPattern: "[a-zA-Z ]" }, "Ann-Marie 2", "AnnMarie "],
  ["writes letters as passports do", { inputPattern: "[a-zA-Z ]" }, "Zoë Sørensen Łuk", "Zoe Soerensen Luk"],
  ["knows where capitals go on", { inputPattern: "[a-zA-Z ]" }, "Øystein ØRSTED Ø", "Oeystein OERSTED Oe"],
  ["takes small letters as capitals", { inputPattern: "[A-Z0-9]" }, "ab-12é", "AB12E"],
  ["reads digits of all scripts", { inputPattern: "[0-9]" }, "٠١٢ ۳४９", "012349"],
  ["reads what East Asian keyboards write", { inputPattern: "[0-9+]" }, "＋８６ 10", "+8610"],
  ["takes a broken pattern literally", { inputPattern: "a(b" }, "xa(by", "a(b"],
  ["knows letters of all languages", { inputPattern: "\\p{L}" }, "Zoë 5 Łuk", "ZoëŁuk"],
  ["counts characters", { maxLength: 3 }, "👩🏽‍✈️é👍x", "👩🏽‍✈️é👍"],
  ["writes a reference in capitals", { upperCase: true, inputPattern: "[a-zA-Z0-9]" }, "k4t r7m", "K4TR7M"],
  ["keeps line breaks", { multiline: true, inputPattern: "[a-z]" }, "ab1\n\nc", "ab\n\nc"],
  ["lets everything through", { inputFilters: [], inputPattern: "a", maxLength: 1 }, "b-2", "b-2"],
])("a field %s", async (_, field, typed, kept) => {
  const { owner } = await renderField(field);
  await input.fill(typed);
  expect(owner.text).toBe(kept);
  expect(element().value).toBe(kept);
});

test.each<[string, Partial<FormTextFieldProps>, string, string]>([
  ["a digit of a name", { inputPattern: "[a-zA-Z ]" }, "Anna2", "Only letters from A to Z"],
  ["the letters of a number", { inputPattern: "[0-9]" }, "VC48K213", "Only digits"],
  [
    "a name in other letters",
    { inputPattern: "[a-zA-Z0-9]" },
    "Жанна",
    "Only letters from A to Z, and digits",
  ],
  ["the end of a long name", { maxLength: 10 }, "Concepcion Maria", "No more than 10 characters"],
  ["a sign", { inputPattern: "[a-zA-Z ]" }, "Anne-Marie", ""],
  ["a letter that is written as two", { inputPattern: "[a-z]" }, "großæ", ""],
])("who loses %s reads so, until they come back to the field", async (_, field, typed, note) => {
  await renderField(field);
  await input.fill(typed);
  const alert = page.getByRole("alert");
  if (!note) return expect(alert.elements()).toEqual([]);
  await expect.element(alert).toHaveTextContent(note);
  element().blur();
  await expect.element(alert).toBeVisible();
  await input.click();
  await expect.element(alert).not.toBeInTheDocument();
});

test.each([
  ["Paris Lyon", 5, "and ", "Paris Lyon"],
  ["Paris", 0, "In ", "In Paris"],
  ["anna", 2, "nnnnnnnn", "annnnnnnna"],
  // The owner gave more than there is room for: nothing of that goes by itself.
  ["Paris, Lyon", 5, "{Backspace}", "Pari, Lyon"],
])("in a full field, %s keeps what stood there", async (value, place, keys, text) => {
  await renderField({ value, maxLength: 10 });
  await input.click();
  element().setSelectionRange(place, place);
  await userEvent.keyboard(keys);
  expect(element().value).toBe(text);
});

test("the caret stays where people type when the owner puts their text into form", async () => {
  const { onChanged, owner } = await renderField({ value: "1234" });
  onChanged.mockImplementation((text) => {
    const amount = Number(text.replaceAll(",", ""));
    runInAction(() => Object.assign(owner, { text: amount.toLocaleString("en-GB") }));
  });
  await input.click();
  element().setSelectionRange(1, 1);
  await userEvent.keyboard("56");
  expect(element().value).toBe("156,234");
});

test("a text that nobody could type stays as it is until people change it", async () => {
  const { owner, formKey } = await renderField({ value: "Zoë", inputPattern: "[a-zA-Z]" });
  await input.click();
  element().blur();
  formKey.validate();
  expect([owner.text, element().value]).toEqual(["Zoë", "Zoë"]);
  await input.click();
  await userEvent.keyboard("{End}e");
  expect([owner.text, element().value]).toEqual(["Zoee", "Zoee"]);
});

test("a dropped character leaves the caret where it was", async () => {
  await renderField({ value: "Anna", inputPattern: "[a-zA-Z]" });
  await input.click();
  element().setSelectionRange(2, 2);
  await userEvent.keyboard("7e");
  expect(element().value).toBe("Anena");
  expect(element().selectionEnd).toBe(3);
});

test("delayed changes come once, not at all after the field has gone, and clearing overtakes them", async () => {
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  const { onChanged, unmount } = await renderField({ searchMode: true, debounceChanges: true });
  await input.click();
  await userEvent.keyboard("Rom");
  vi.advanceTimersByTime(499);
  expect(onChanged).not.toHaveBeenCalled();
  vi.advanceTimersByTime(1);
  await userEvent.keyboard("e");
  await page.getByRole("button", { name: "Clear" }).click();
  await userEvent.keyboard("x");
  await unmount();
  vi.advanceTimersByTime(1000);
  expect(onChanged.mock.calls).toEqual([["Rom"], [""]]);
});

test("whoever leaves a field has handed over what they typed last", async () => {
  const { onChanged } = await renderField({ debounceChanges: true });
  await input.click();
  await userEvent.keyboard("Rome");
  element().blur();
  expect(onChanged.mock.lastCall).toEqual(["Rome"]);
});

test("a text that the owner sets or refuses is what stands in the field", async () => {
  const { owner, onChanged } = await renderField({ value: "old" });
  runInAction(() => Object.assign(owner, { text: "new" }));
  await expect.element(input).toHaveValue("new");
  onChanged.mockImplementation(() => {});
  await input.fill("unwanted");
  await expect.element(input).toHaveValue("new");
});
