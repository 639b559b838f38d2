import { observer } from "mobx-react-lite";
import { AppPage } from "#/design/base/page/app_page";
import type { Provide } from "#/toolkit/routes";
import { DateCalendarCtrl } from "./date_calendar_ctrl";
import { DateCalendarSheet } from "./date_calendar_sheet";
import { CalendarMode } from "./date_selection_ctrl";

export const provide: Provide<"/calendar"> = (scope) =>
  scope.provide(
    DateCalendarCtrl,
    () => new DateCalendarCtrl({ mode: CalendarMode.dataSingle, loadLowestFaresOnOpen: false }),
  );

/** The calendar as a page of its own, for links. */
export default observer(function CalendarPage() {
  return (
    <AppPage selfScrolling>
      <DateCalendarSheet />
    </AppPage>
  );
});
