import { addYears } from "date-fns/addYears";
import { addDays, type CalendarDay, dayOf, today } from "#/core/dates/calendar_days";
import { BottomSheetPanel, SheetHandle } from "#/design/base/panels/bottom_sheet_panel";
import { showSheet } from "#/toolkit/panels";
import { DateWheelSheet, type DateWheelSheetProps } from "./date_wheel_sheet";

type Bounds = "initialDate" | "minimumDate" | "maximumDate";

interface Choice extends Omit<DateWheelSheetProps, Bounds | "onConfirmed"> {
  /** The date chosen before. Without one the wheels begin at today, or the nearest day allowed. */
  initialDate?: CalendarDay;
  /** Without one, 100 years ago. */
  minimumDate?: CalendarDay;
  /** Without one, in 20 years. */
  maximumDate?: CalendarDay;
}

/** Lets people choose a date. Answers nothing when they close it. */
export function showDateSheet(choice: Choice): Promise<CalendarDay | undefined> {
  const {
    initialDate = today(),
    minimumDate = addDays(dayOf(addYears(new Date(), -100)), 1),
    maximumDate = addDays(dayOf(addYears(new Date(), 20)), -1),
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
