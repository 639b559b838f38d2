import { observer } from "mobx-react-lite";
import { AppPage } from "#/design/base/page/app_page";
import { useCtrl } from "#/toolkit/entry_context";
import type { Provide } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import { BoardingPassDetailsCtrl } from "./boarding_pass_details_ctrl";
import { titleKeyOf } from "./title_keys";
import { BoardingPassFlightTabs } from "./views/boarding_pass_flight_tabs";
import { UnavailableNotice } from "./views/unavailable_notice";

export const provide: Provide<"/boarding_pass_details_page"> = (scope, passes) => {
  const { dspBoardingPassData: response, refxBoardingPassData: stored, boardingStatus } = passes;
  const titleKey = titleKeyOf(response && boardingStatus);
  scope.provide(BoardingPassDetailsCtrl, () => new BoardingPassDetailsCtrl({ titleKey, response, stored }));
};

/** The boarding passes of a booking: one tab for each flight, one card for each traveller. */
export default observer(function BoardingPassDetailsPage() {
  const details = useCtrl(BoardingPassDetailsCtrl);
  const hasPasses = details.flightGroups.length > 0;
  return (
    <AppPage title={translate(details.titleKey)} color="neutral2.exlight" selfScrolling={hasPasses}>
      {hasPasses ? <BoardingPassFlightTabs details={details} /> : <UnavailableNotice />}
    </AppPage>
  );
});
