import { addYears } from "date-fns/addYears";
import { addDays, type CalendarDay, dayOf, daysBetween, today } from "#/core/dates/calendar_days";
import { BottomSheetPanel, SheetHandle } from "#/design/base/panels/bottom_sheet_panel";
import { showSheet } from "#/toolkit/panels";
import { DateWheelSheet, type DateWheelSheetProps } from "./date_wheel_sheet";

type Bounds = "initialDate" | "minimumDate" | "maximumDate";

interface Choice extends Omit<DateWheelSheetProps, Bounds | "onConfirmed"> {
  /** The date chosen before. Without one the wheels begin at today, or the nearest day allowed. */
  initialDate?: CalendarDay | undefined;
  /**
   * Whether people choose a birthday. Without a date chosen before, the wheels begin at a likely one: nobody who travels alone
   * is born today.
   */
  isBirthday?: boolean;
  /** The first day to choose. Without one, the sheet begins 100 years ago. */
  minimumDate?: CalendarDay;
  /** The last day to choose. Without one, the sheet ends in 20 years. */
  maximumDate?: CalendarDay;
}

/** Lets people choose a date. Answers nothing when they close it. */
export function showDateSheet(choice: Choice): Promise<CalendarDay | undefined> {
  const {
    isBirthday = false,
    minimumDate = addDays(dayOf(addYears(new Date(), -100)), 1),
    maximumDate = addDays(dayOf(addYears(new Date(), 20)), -1),
    initialDate = isBirthday ? likelyBirthday(minimumDate, maximumDate) : today(),
  } = choice;
  return showSheet<CalendarDay>((close) => (
    <BottomSheetPanel header={<SheetHandle />} fillContent={false} contentPadding={0}>
      <DateWheelSheet
        {...choice}
        initialDate={initialDate}
        minimumDate={minimumDate}
        maximumDate={maximumDate}
        onConfirmed={close}
      />
    </BottomSheetPanel>
  ));
}

/**
 * The birthday at which the wheels begin. Most travellers are grown up. Of children, any day may be it, and none is far from
 * the middle.
 */
function likelyBirthday(from: CalendarDay, to: CalendarDay): CalendarDay {
  const ofAdult = dayOf(addYears(new Date(), -35));
  return from <= ofAdult && ofAdult <= to ? ofAdult : addDays(from, Math.round(daysBetween(from, to) / 2));
}
