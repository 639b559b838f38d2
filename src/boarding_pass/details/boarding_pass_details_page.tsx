import { observer } from "mobx-react-lite";
import { AppPage } from "#/design/base/page/app_page";
import { useCtrl } from "#/toolkit/entry_context";
import type { Provide, RouteArguments } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import { BoardingPassDetailsCtrl } from "./boarding_pass_details_ctrl";
import { BoardingPassFlightTabs } from "./views/boarding_pass_flight_tabs";
import { UnavailableNotice } from "./views/unavailable_notice";

const ROUTE = "/boarding_pass_details_page";

export const provide: Provide<typeof ROUTE> = (scope, passes) =>
  scope.provide(BoardingPassDetailsCtrl, () => new BoardingPassDetailsCtrl(passes));

/** The boarding passes of a booking: one tab for each flight, one card for each traveller. */
export default observer(function BoardingPassDetailsPage(passes: RouteArguments[typeof ROUTE]) {
  const details = useCtrl(BoardingPassDetailsCtrl);
  const hasPasses = details.flightGroups.length > 0;
  return (
    <AppPage title={translate(titleKeyOf(passes))} color="neutral2.exlight" selfScrolling={hasPasses}>
      {hasPasses ? <BoardingPassFlightTabs details={details} /> : <UnavailableNotice />}
    </AppPage>
  );
});

const TITLES = {
  boardingPass: "check_in_journey_boarding_pass",
  confirmation: "check_in_journey_confirmation_pass",
  mix: "check_in_journey_flight_pass",
};

const titleKeyOf = ({ dspBoardingPassData, boardingStatus }: RouteArguments[typeof ROUTE]): string =>
  (dspBoardingPassData && boardingStatus && TITLES[boardingStatus]) || "e_boarding_pass";
