import { observable, runInAction } from "mobx";
import { observer } from "mobx-react-lite";
import { expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { AppButton } from "#/design/base/buttons/app_button";
import { button, startWith } from "#/toolkit/testing";
import { AppForm } from "./app_form";
import fieldTexts from "./fields/field_built_in_texts";
import { FormTextField, type FormTextFieldProps } from "./fields/form_text_field";
import { PickerTextField } from "./fields/picker_text_field";
import { FormKey } from "./form_key";

const name = page.getByRole("textbox", { name: "Name" });
const pause = (milliseconds: number) => new Promise((done) => setTimeout(done, milliseconds));

test("a form that is half empty leads to the first wrong field", async () => {
  const formKey = new FormKey();
  const answers = ["Malta", undefined];
  await render(
    <AppForm formKey={formKey}>
      <FormTextField value="Zoë" hint="Name" errorSuffix="is missing" />
      <div style={{ blockSize: 2000 }} />
      <PickerTextField label="Country" onPick={async () => answers.shift()} />
      <FormTextField value="" hint="City" errorSuffix="is missing" />
    </AppForm>,
  );
  expect(formKey.validate()).toBe(false);
  const country = page.getByRole("combobox", { name: "Country" });
  await expect.element(country).toHaveFocus();
  await expect.element(country).toBeInViewport();
  await expect.element(country).toHaveAccessibleDescription("This field cannot be empty");
  await expect
    .element(page.getByRole("textbox", { name: "City" }))
    .toHaveAccessibleDescription("City is missing");
  await expect.element(name).not.toBeInvalid();

  await userEvent.keyboard("{Enter}");
  await expect.element(country).toHaveValue("Malta");
  await expect.element(country).not.toBeInvalid();
  // A picker that people close leaves the choice as it was.
  await country.click();
  await expect.element(country).toHaveValue("Malta");
  expect(formKey.validate()).toBe(false);
  await expect.element(page.getByRole("textbox", { name: "City" })).toHaveFocus();
});

test("fields that judge each other are looked at again when either changes", async () => {
  const card = observable({ programme: "", number: "" });
  const pick = async () => {
    runInAction(() => Object.assign(card, { programme: card.programme ? "" : "Pelora" }));
    return card.programme;
  };
  const Card = observer(() => (
    <AppForm formKey={new FormKey()}>
      <PickerTextField
        label="Programme"
        value={card.programme}
        validator={() => (card.number && !card.programme ? "Whose number is it?" : undefined)}
        autoValidateMode="always"
        onPick={pick}
      />
      <FormTextField
        hint="Name"
        value={card.number}
        onChanged={(number) => runInAction(() => Object.assign(card, { number }))}
        validator={(text) => (card.programme && !text ? "Your number?" : undefined)}
        autoValidateMode="on user interaction"
      />
    </AppForm>
  ));
  await render(<Card />);
  const programme = page.getByRole("combobox", { name: "Programme" });
  await name.fill("5");
  await expect.element(programme).toHaveAccessibleDescription("Whose number is it?");
  await name.fill("");
  await expect.element(programme).not.toBeInvalid();
  await programme.click();
  await expect.element(name).toHaveAccessibleDescription("Your number?");
  // The owner takes another card, and then none.
  runInAction(() => Object.assign(card, { programme: "Velmora", number: "7" }));
  await expect.element(programme).toHaveValue("Velmora");
  await expect.element(name).not.toBeInvalid();
  runInAction(() => Object.assign(card, { programme: "", number: "" }));
  await expect.element(programme).toHaveValue("");
});

test("what is still missing is said once people leave the field or stop typing, and goes as soon as it is there", async () => {
  const person = observable({ name: "" });
  const Person = observer(() => (
    <FormTextField
      value={person.name}
      onChanged={(text) => runInAction(() => Object.assign(person, { name: text }))}
      hint="Name"
      errorSuffix="is too short"
      minLength={3}
      autoValidateMode="on user interaction"
    />
  ));
  await render(<Person />);
  // A slow machine may take longer over a key than people pause.
  const isLeftInPeace = async (keys: string) => {
    const begin = performance.now();
    await userEvent.keyboard(keys);
    await pause(300);
    return name.element().ariaInvalid !== "true" || performance.now() - begin > 1000;
  };
  await name.click();
  expect(await isLeftInPeace("Zo")).toBe(true);
  await userEvent.tab();
  await expect.element(name).toBeInvalid();
  await name.click();
  await userEvent.keyboard("e");
  await expect.element(name).not.toBeInvalid();
  expect(await isLeftInPeace("{Backspace}")).toBe(true);
  await expect.element(page.getByRole("alert")).toHaveTextContent("Name is too short");
});

test("a field says at once what is wrong with what others have filled in, and an empty one stays calm", async () => {
  const person = observable({ name: "Z", city: "" });
  const Person = observer(() => (
    <AppForm formKey={new FormKey()}>
      <FormTextField value={person.name} hint="Name" errorSuffix="is too short" minLength={2} />
      <FormTextField value={person.city} hint="City" errorSuffix="is too short" minLength={2} />
    </AppForm>
  ));
  await render(<Person />);
  await expect.element(name).toHaveAccessibleDescription("Name is too short");
  const city = page.getByRole("textbox", { name: "City" });
  await expect.element(city).not.toBeInvalid();
  // A scan, or somebody chosen from a list.
  runInAction(() => Object.assign(person, { name: "Zoë", city: "L" }));
  await expect.element(city).toHaveAccessibleDescription("City is too short");
  await expect.element(name).not.toBeInvalid();
});

test("the keyboard's next key leads on, also from a text of several lines, and closes the keyboard after the last field", async () => {
  await render(
    <AppForm formKey={new FormKey()}>
      <FormTextField value="1 Main Street" hint="Address" multiline enterKeyHint="next" />
      <FormTextField value="" hint="State" enabled={false} />
      <FormTextField value="Lyon" hint="City" enterKeyHint="next" />
    </AppForm>,
  );
  const address = page.getByRole("textbox", { name: "Address" });
  await address.click();
  await userEvent.keyboard("{Enter}");
  await expect.element(page.getByRole("textbox", { name: "City" })).toHaveFocus();
  await userEvent.keyboard("{Enter}");
  expect(document.activeElement).toBe(document.body);
  await expect.element(address).toHaveValue("1 Main Street");
});

test("while its button is grey, a form that people have begun says what is missing or wrong", async () => {
  const person = observable({ name: "", title: "", city: "" });
  const change = (values: Partial<typeof person>) => runInAction(() => Object.assign(person, values));
  const formKey = new FormKey();
  const Person = observer(() => (
    <>
      <AppForm formKey={formKey}>
        <PickerTextField label="Title*" value={person.title} onPick={async () => undefined} />
        <FormTextField value={person.name} hint="Name" minLength={2} />
        <FormTextField value={person.city} hint="City" minLength={0} />
      </AppForm>
      <AppButton label="Save" onPress={person.title && person.name.length > 1 ? () => {} : undefined} />
    </>
  ));
  await startWith(Person);
  const reason = page.getByText(/^(Still missing|Please check): /);
  await expect.element(button("Save")).toBeDisabled();
  expect(reason.elements()).toEqual([]);
  change({ name: "Z" });
  await expect.element(reason).toHaveTextContent("Still missing: Title");
  change({ title: "Ms" });
  await expect.element(reason).toHaveTextContent("Please check: Name");
  change({ name: "Zoë" });
  await expect.element(reason).not.toBeInTheDocument();
});

test("what the form says doesn't lie over the field in use", async () => {
  const labels = ["Name", "Street", "City", "Country"];
  await startWith(() => (
    <>
      <div style={{ blockSize: 150, overflow: "auto" }}>
        <AppForm>
          {labels.map((label) => (
            <FormTextField key={label} value={label === "Name" ? "Ada" : ""} hint={label} />
          ))}
        </AppForm>
      </div>
      <AppButton label="Save" />
    </>
  ));
  await expect.element(page.getByText("Still missing: Street")).toBeVisible();
  for (const label of labels) {
    await userEvent.tab();
    const field = page.getByRole("textbox", { name: label }).element();
    expect(field).toHaveFocus();
    const { left, bottom } = field.getBoundingClientRect();
    expect(document.elementFromPoint(left + 5, bottom - 2)).toBe(field);
  }
});

const empty = fieldTexts.en_GB.form_field_empty;

test.each<[string, Partial<FormTextFieldProps>, boolean, string | undefined]>([
  ["", {}, false, "Name is too short"],
  ["A", { minLength: 2 }, false, "Name is too short"],
  ["Al", { minLength: 2 }, true, undefined],
  ["", { searchMode: true }, true, undefined],
  ["", { validate: false }, true, undefined],
  ["x", { validator: () => "Not you" }, false, "Not you"],
  ["", { deferValidation: true }, true, empty],
  ["A", { deferValidation: true, minLength: 2 }, true, "Name is too short"],
  ["Al", { deferValidation: true, externalError: "Unknown name" }, true, "Unknown name"],
])("%j with %o", async (value, field, mayGoOn, error) => {
  const formKey = new FormKey();
  await render(
    <AppForm formKey={formKey}>
      <FormTextField value={value} hint="Name" errorSuffix="is too short" {...field} />
    </AppForm>,
  );
  expect(formKey.validate()).toBe(mayGoOn);
  if (error) await expect.element(name).toHaveAccessibleDescription(error);
  else await expect.element(name).not.toBeInvalid();
});
