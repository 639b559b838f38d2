import { BottomSheetPanel, SheetHandle } from "#/design/base/panels/bottom_sheet_panel";
import { ownText } from "#/toolkit/own_text";
import { showSheet } from "#/toolkit/panels";
import { type DateCalendarArgs, DateCalendarCtrl } from "./date_calendar_ctrl";
import { DateCalendarSheet } from "./date_calendar_sheet";
import type { PickedDays } from "./travel_days";

/** Lets people choose a day, or two. Answers nothing when they close the calendar. `applyTravelDates` takes the answer. */
export const openDateCalendar = (args: DateCalendarArgs): Promise<PickedDays | undefined> =>
  showSheet<PickedDays>(
    () => (
      <BottomSheetPanel header={<SheetHandle label={ownText`Calendar Bottom Sheet`} />} contentPadding={0}>
        <DateCalendarSheet />
      </BottomSheetPanel>
    ),
    {
      height: 0.9,
      draggable: { from: 0.25, to: 0.9 },
      provide: (scope) => scope.provide(DateCalendarCtrl, () => new DateCalendarCtrl(args)),
    },
  );
