import { addDays, format } from "date-fns";
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { partsOf } from "#/core/dates/calendar_days";
import { DateWheelPicker, type DateWheelPickerProps } from "./date_wheel_picker";
import { DateWheels } from "./date_wheels";

const range = { from: "2023-11-30", to: "2025-03-02" };
const allDays = Array.from({ length: 459 }, (_, days) =>
  format(addDays(new Date(2023, 10, 30), days), "yyyy-MM-dd"),
);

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

const wheel = (name: string) => page.getByRole("spinbutton", { name: `form_date_${name}` });

/** What stands under the band, by the looks of it. */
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
    wheel("month").element().scrollBy({ top: 60, behavior: "smooth" });
    await vi.waitFor(() => expect(underBand()).toBe("29 Feb 2024"));
    expect(onDateChanged).toHaveBeenLastCalledWith("2024-02-29");
    wheel("year").element().scrollBy({ top: 60, behavior: "smooth" });
    await vi.waitFor(() => expect(underBand()).toBe("28 Feb 2025"));
    expect(onDateChanged).toHaveBeenLastCalledWith("2025-02-28");
    wheel("year").element().scrollTo({ top: 0, behavior: "smooth" });
    await vi.waitFor(() => expect(underBand()).toBe("30 Nov 2023"));
    expect(onDateChanged).toHaveBeenLastCalledWith("2023-11-30");
  },
);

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
