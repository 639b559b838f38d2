import { addYears } from "date-fns/addYears";
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { addDays, dayOf, partsOf } from "#/core/dates/calendar_days";
import { formatParsedDateText } from "#/core/dates/date_texts";
import { emptyPages, startAt } from "#/toolkit/testing";
import { DateWheelPicker, type DateWheelPickerProps } from "./date_wheel_picker";
import { DateWheels } from "./date_wheels";
import { showDateSheet } from "./show_date_sheet";

/** Callers may know the time of an end. It counts as a whole day. */
const range = { from: "2023-11-30T15:30", to: "2025-03-02" };
const allDays = Array.from({ length: 459 }, (_, days) => addDays("2023-11-30", days));

test.each(["greyed", "left out"] as const)("every date is the date handed over, others %s", (outOfRange) => {
  expect(allDays.at(-1)).toBe(range.to);
  for (const date of allDays) {
    const { year, month, day } = partsOf(date);
    const wheels = new DateWheels("2024-06-15", range, outOfRange);
    wheels.turn("year", year);
    wheels.turn("month", month);
    wheels.turn("day", day);
    wheels.rest("day");
    expect([wheels.date, wheels.shown]).toEqual([date, { year, month, day }]);
  }
});

test.each([
  ["a day that the month lacks", "2024-01-31", "month", 2, "2024-02-29"],
  ["a leap day in another year", "2024-02-29", "year", 2025, "2025-02-28"],
  ["a date before the first", "2024-10-05", "year", 2023, "2023-11-30"],
  ["a date after the last", "2024-10-05", "year", 2025, "2025-03-02"],
] as const)("%s becomes the nearest one", (_, start, part, value, end) => {
  for (const outOfRange of ["greyed", "left out"] as const) {
    const wheels = new DateWheels(start, range, outOfRange);
    wheels.turn(part, value);
    expect(wheels.date).toBe(end);
    wheels.rest(part);
    expect(wheels.shown).toEqual(partsOf(end));
  }
});

const wheel = (name: string) => page.getByRole("spinbutton", { name });

/** The date under the band, by the looks of it. */
function underBand(): string {
  const texts = page
    .getByRole("spinbutton")
    .elements()
    .map((element) => {
      const { left, top, width, height } = element.getBoundingClientRect();
      return document.elementFromPoint(left + width / 2, top + height / 2)?.textContent;
    });
  return texts.join(" ");
}

async function renderPicker(picker: Partial<DateWheelPickerProps> = {}) {
  const onDateChanged = vi.fn();
  await render(
    <div style={{ display: "grid", blockSize: 300 }}>
      <DateWheelPicker
        initialDate="2024-01-31"
        minimumDate={range.from}
        onDateChanged={onDateChanged}
        {...picker}
      />
    </div>,
  );
  return onDateChanged;
}

test.each(["greyed", "left out"] as const)(
  "wheels that are turned show the date that is reported, others %s",
  async (outOfRange) => {
    const onDateChanged = await renderPicker({ outOfRange, maximumDate: range.to });
    expect(underBand()).toBe("31 Jan 2024");
    const reported: string[] = [];
    const shown: string[] = [];
    onDateChanged.mockImplementation((date) => {
      reported.push(formatParsedDateText(date, "d MMM yyyy"));
      shown.push(underBand());
    });
    wheel("month").element().scrollBy({ top: 60, behavior: "smooth" });
    await vi.waitFor(() => expect(onDateChanged).toHaveBeenLastCalledWith("2024-02-29"));
    wheel("year").element().scrollBy({ top: 60, behavior: "smooth" });
    await vi.waitFor(() => expect(onDateChanged).toHaveBeenLastCalledWith("2025-02-28"));
    wheel("year").element().scrollTo({ top: 0, behavior: "smooth" });
    await vi.waitFor(() => expect(onDateChanged).toHaveBeenLastCalledWith("2023-11-30"));
    await vi.waitFor(() => expect(underBand()).toBe("30 Nov 2023"));
    if (outOfRange === "greyed") expect(shown).toEqual(reported);
  },
);

test("whoever confirms while the wheels stand at a day that there isn't takes the nearest one", async () => {
  await startAt("/start", emptyPages("/start"));
  const chosen = showDateSheet({
    sheetTitle: "Date of birth",
    confirmLabel: "Take it",
    initialDate: "2024-03-31",
    minimumDate: range.from,
    maximumDate: range.to,
  });
  const take = page.getByRole("button", { name: "Take it" });
  await expect.element(take).toBeVisible();
  await vi.waitFor(() => expect(underBand()).toBe("31 Mar 2024"));
  const month = wheel("month");
  month.element().dispatchEvent(new WheelEvent("wheel"));
  month.element().scrollBy({ top: 60, behavior: "instant" });
  await new Promise(requestAnimationFrame);
  expect(underBand()).toBe("31 Apr 2024");
  (take.element() as HTMLElement).click();
  expect(await chosen).toBe("2024-04-30");
});

test.each([
  ["an adult's", 100, 12, 35],
  ["a child's", 12, 2, 7],
])("the wheels for %s birthday begin in a likely year", async (_, from, to, age) => {
  const yearsAgo = (years: number) => dayOf(addYears(new Date(), -years));
  await startAt("/start", emptyPages("/start"));
  void showDateSheet({
    sheetTitle: "Date of birth",
    confirmLabel: "Take it",
    isBirthday: true,
    minimumDate: yearsAgo(from),
    maximumDate: yearsAgo(to),
  });
  await vi.waitFor(() => expect(underBand()).toContain(yearsAgo(age).slice(0, 4)));
});

test("each step in which a screen reader scrolls a wheel is one day, month or year", async () => {
  await renderPicker({ initialDate: "2024-01-15", maximumDate: "2046-12-31" });
  for (const [name, step, end] of [
    ["day", 180, "16 Jan 2024"],
    ["day", 180, "17 Jan 2024"],
    ["day", -180, "16 Jan 2024"],
    ["month", 120, "16 Feb 2024"],
    ["year", 240, "16 Feb 2025"],
    ["year", 120, "16 Feb 2026"],
  ] as const) {
    // What scrolls before a wheel has come to rest, also after it was drawn, doesn't count.
    await new Promise((still) => setTimeout(still, 500));
    wheel(name).element().scrollBy({ top: step, behavior: "instant" });
    await vi.waitFor(() => expect(underBand()).toBe(end));
  }
});

test("a wheel that a screen reader scrolls to a day out of range shows the nearest one", async () => {
  await renderPicker({ initialDate: "2023-11-30", maximumDate: range.to });
  await new Promise((still) => setTimeout(still, 500));
  wheel("day").element().scrollBy({ top: -180, behavior: "instant" });
  await new Promise((still) => setTimeout(still, 500));
  expect(underBand()).toBe("30 Nov 2023");
});

test("keys turn a wheel, and an endless one goes as far as people like", async () => {
  const onDateChanged = await renderPicker();
  (wheel("year").element() as HTMLElement).focus();
  await userEvent.keyboard("{ArrowUp}{PageUp}{PageUp}{PageUp}{PageUp}{PageUp}{PageUp}{ArrowDown}");
  await expect.element(wheel("year")).toHaveAttribute("aria-valuenow", "2084");
  await vi.waitFor(() => expect(underBand()).toBe("31 Jan 2084"));
  expect(onDateChanged).toHaveBeenLastCalledWith("2084-01-31");
  await userEvent.keyboard("{Home}");
  await vi.waitFor(() => expect(underBand()).toBe("30 Nov 2023"));
});

test.each([0, 150])("of two keys the later one holds, %s ms after the other", async (pause) => {
  await renderPicker({ minimumDate: "1926-01-01", maximumDate: "2046-12-31" });
  (wheel("year").element() as HTMLElement).focus();
  for (const [first, last, end] of [
    ["{Home}", "{End}", "2046"],
    ["{ArrowDown}", "{ArrowUp}", "2046"],
    ["{PageDown}", "{Home}", "1926"],
  ] as const) {
    await userEvent.keyboard(first);
    await new Promise((go) => setTimeout(go, pause));
    await userEvent.keyboard(last);
    await new Promise((still) => setTimeout(still, 600));
    expect(underBand()).toBe(`31 Jan ${end}`);
    await expect.element(wheel("year")).toHaveAttribute("aria-valuetext", end);
  }
});
