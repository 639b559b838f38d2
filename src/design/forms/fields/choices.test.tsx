import { observable, runInAction } from "mobx";
import { observer } from "mobx-react-lite";
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { AppButton } from "#/design/base/buttons/app_button";
import { SearchableLetterList } from "#/design/forms/lists/searchable_letter_list";
import { showOptionSheet } from "#/design/forms/lists/show_option_sheet";
import { BusyActionWrapper } from "#/design/forms/waiting/busy_action_wrapper";
import { InputBlocker } from "#/design/forms/waiting/input_blocker";
import { showDateSheet } from "#/design/forms/wheels/show_date_sheet";
import { startWith } from "#/toolkit/testing";
import { DropdownSelector } from "./dropdown_selector";
import { ToggleSwitch } from "./toggle_switch";

test("an option sheet answers with the choice, or nothing", async () => {
  await startWith(() => <p>Start</p>);
  const open = () =>
    showOptionSheet({
      title: "Seat",
      items: [4, 5, 6],
      optionOf: (item) => ({ id: item, label: `Row ${item}` }),
      selected: 5,
    });
  const chosen = open();
  await expect.element(page.getByRole("dialog", { name: "Seat" })).toBeVisible();
  await expect.element(page.getByRole("button", { name: "Row 5" })).toHaveAttribute("aria-current", "true");
  await page.getByRole("button", { name: "Row 6" }).click();
  expect(await chosen).toBe(6);
  const dismissed = open();
  await expect.element(page.getByRole("dialog", { name: "Seat" })).toBeVisible();
  await userEvent.keyboard("{Escape}");
  expect(await dismissed).toBeUndefined();
});

test("a search stays when the page is drawn again, and says what it finds", async () => {
  const items = observable.box(["Malta", "Monaco", "Norway"]);
  await startWith(
    observer(() => (
      <div style={{ blockSize: 600 }}>
        <SearchableLetterList
          items={items.get()}
          searchLabel="Search"
          labelOf={(item) => item}
          onSelected={() => {}}
        />
      </div>
    )),
  );
  await page.getByRole("textbox", { name: "Search" }).fill("mon");
  await expect.element(page.getByRole("button", { name: "Malta" })).not.toBeInTheDocument();
  runInAction(() => items.set([...items.get(), "Montenegro"]));
  await expect.element(page.getByRole("button", { name: "Montenegro" })).toBeVisible();
  await expect.element(page.getByRole("textbox")).toHaveValue("mon");
  await expect.element(page.getByRole("status")).toHaveTextContent("Matches: ");
});

test("a tap right after the last letter chooses the row under the finger", async () => {
  const onSelected = vi.fn();
  const items = ["Malta", "Monaco", "Norway", "Oman"];
  await startWith(() => (
    <div style={{ blockSize: 600 }}>
      <SearchableLetterList
        items={items}
        searchLabel="Search"
        labelOf={String}
        headings={false}
        onSelected={onSelected}
      />
    </div>
  ));
  await expect.element(page.getByRole("button", { name: "Norway" })).toBeVisible();
  await page.getByRole("textbox", { name: "Search" }).fill("o");
  await page.getByRole("button", { name: "Norway" }).click();
  expect(onSelected.mock.calls).toEqual([["Norway"]]);
  await expect.element(page.getByRole("button", { name: "Malta" })).not.toBeInTheDocument();
});

test("a switch keeps what people set until its owner has another value", async () => {
  const onChanged = vi.fn();
  const draw = (initialValue: boolean) => <ToggleSwitch initialValue={initialValue} onChanged={onChanged} />;
  const { rerender } = await render(draw(false));
  const toggle = page.getByRole("switch");
  await toggle.click();
  await rerender(draw(false));
  await expect.element(toggle).toHaveAccessibleName("Toggle Switch true");
  await rerender(draw(true));
  await rerender(draw(false));
  await expect.element(toggle).not.toBeChecked();
  expect(onChanged.mock.calls).toEqual([[true]]);
});

test("a choice that isn't among the entries leaves the field empty, and any entry can be chosen", async () => {
  const onSelected = vi.fn();
  await render(
    <DropdownSelector
      label="Stops"
      entries={["None", "One"]}
      value=""
      labelOf={String}
      onSelected={onSelected}
    />,
  );
  const stops = page.getByRole("combobox", { name: "Stops" });
  await expect.element(stops).toHaveDisplayValue("");
  await stops.selectOptions("None");
  expect(onSelected.mock.calls).toEqual([["None"]]);
});

test("a busy button keeps its place, and has the focus again afterwards, unless a new page has it", async () => {
  let finish = () => {};
  await startWith(() => (
    <>
      <BusyActionWrapper>
        {(setBusy) => (
          <AppButton
            label="Download"
            onPress={() => {
              setBusy(true);
              finish = () => setBusy(false);
            }}
          />
        )}
      </BusyActionWrapper>
      <section aria-label="Next page" tabIndex={-1} />
    </>
  ));
  const button = page.getByRole("button", { name: "Download" });
  const height = () => document.body.scrollHeight;
  const before = height();
  await button.click();
  await expect.element(page.getByRole("status")).toBeVisible();
  expect(height()).toBe(before);
  const room = page.getByRole("status").element();
  const heights = [...room.querySelectorAll("span")].map(({ clientHeight }) => clientHeight);
  expect(Math.max(...heights)).toBeLessThanOrEqual(room.clientHeight);
  await expect.element(button).not.toBeInTheDocument();
  finish();
  await expect.element(button).toHaveFocus();

  await button.click();
  const next = page.getByRole("region", { name: "Next page" });
  (next.element() as HTMLElement).focus();
  finish();
  await expect.element(button).toBeVisible();
  await expect.element(next).toHaveFocus();
});

test("a button whose action led to another app can be pressed again when people come back", async () => {
  const onPress = vi.fn();
  await render(
    <BusyActionWrapper>
      {(setBusy) => (
        <AppButton
          label="Open"
          onPress={() => {
            onPress();
            setBusy(true);
            return new Promise(() => {});
          }}
        />
      )}
    </BusyActionWrapper>,
  );
  const button = page.getByRole("button", { name: "Open" });
  await button.click();
  await expect.element(page.getByRole("status")).toBeVisible();
  document.dispatchEvent(new Event("visibilitychange"));
  await button.click();
  expect(onPress).toHaveBeenCalledTimes(2);
});

test("a date sheet opens at the date chosen before, within 100 years back and 20 ahead", async () => {
  vi.useFakeTimers({ toFake: ["Date"], now: new Date(2025, 2, 15) });
  await startWith(() => <p>Start</p>);
  const chosen = showDateSheet({
    sheetTitle: "Born",
    confirmLabel: "OK",
    initialDate: "1925-03-16",
    outOfRange: "left out",
  });
  const wheels = page.getByRole("spinbutton");
  await expect.element(wheels.first()).toHaveAttribute("aria-valuetext", "16");
  const limits = wheels.elements().map((wheel) => `${wheel.ariaValueMin}-${wheel.ariaValueMax}`);
  expect(limits).toEqual(["16-31", "3-12", "1925-2045"]);
  await page.getByRole("button", { name: "OK" }).click();
  expect(await chosen).toBe("1925-03-16");
});

test("nothing below a blocker can be used, and the focus comes back when it has gone", async () => {
  const isBlocked = observable.box(false);
  const block = (blocked: boolean) => runInAction(() => isBlocked.set(blocked));
  const Form = observer(() => (
    <div style={{ position: "relative" }}>
      <input aria-label="Points" />
      {isBlocked.get() && <InputBlocker />}
    </div>
  ));
  await startWith(Form);
  const input = page.getByRole("textbox", { name: "Points" });
  await input.click();
  block(true);
  await expect.element(page.getByRole("progressbar")).toHaveFocus();
  await userEvent.keyboard("5");
  block(false);
  await expect.element(input).toHaveFocus();
  await expect.element(input).toHaveValue("");
});
