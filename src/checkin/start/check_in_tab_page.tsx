import { observer } from "mobx-react-lite";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppPage } from "#/design/base/page/app_page";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { useCtrl } from "#/toolkit/entry_context";
import { ownText } from "#/toolkit/own_text";
import type { Scope } from "#/toolkit/scope";
import { translate } from "#/toolkit/translations";
import { showCheckInHelp } from "./check_in_help_sheet";
import { CheckInRetrievalForm } from "./check_in_retrieval_form";
import { CheckInTabCtrl } from "./check_in_tab_ctrl";
import styles from "./check_in_tab_page.module.css";
import { checkInForm, checkInRetrieval } from "./current_check_in";

export function provide(scope: Scope): void {
  scope.provide(CheckInTabCtrl, () => new CheckInTabCtrl(checkInForm(), checkInRetrieval()));
  // The controller begins now, so that the trips are known before the tab opens.
  scope.find(CheckInTabCtrl);
}

/** Where people say which booking they want to check in for. */
export default observer(function CheckInTabPage() {
  const tab = useCtrl(CheckInTabCtrl);
  const title = translate("check_in_title");
  return (
    <AppPage
      title={title}
      leading={null}
      trailing={
        tab.eligibleTrips.size > 0 && (
          <TapArea label={ownText`Check in with another booking`} onTap={() => tab.openNewCheckIn()}>
            <AppSvgIcon name="icon_add" color="neutral1.base" />
          </TapArea>
        )
      }
    >
      <div className={styles.page}>
        <CheckInRetrievalForm
          form={tab.form}
          retrieval={tab.retrieval}
          trips={tab.eligibleTrips}
          onPickTrip={() => tab.pickTrip()}
          onOptionChosen={() => tab.onOptionChosen()}
          onSubmit={() => tab.send()}
        >
          <h2 className={styles.header}>{translate("check_in_header")}</h2>
          <div>
            <TapArea onTap={showCheckInHelp}>
              <span className={styles.help}>
                <AppSvgIcon name="circle_question" size={18} color="primary1.base" />
                {translate("check_in_info")}
              </span>
            </TapArea>
          </div>
        </CheckInRetrievalForm>
      </div>
    </AppPage>
  );
});
