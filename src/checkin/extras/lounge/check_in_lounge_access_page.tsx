import { observer } from "mobx-react-lite";
import { StepButtons } from "#/checkin/extras/views/step_buttons";
import { CheckInFlowCtrl } from "#/checkin/flow/check_in_flow_ctrl";
import { confirmLeaveCheckIn } from "#/checkin/flow/confirm_leave_check_in";
import { resolveResourcePath } from "#/core/assets/resource_kit";
import { AppTabBar } from "#/design/base/bars/app_tab_bar";
import { AppTabPanel, AppTabs } from "#/design/base/bars/app_tabs";
import { TapArea } from "#/design/base/buttons/tap_area";
import { NoticeBox } from "#/design/base/notices/notice_box";
import { NoticeType } from "#/design/base/notices/notice_frame";
import { AppPage } from "#/design/base/page/app_page";
import { ToolbarCloseButton } from "#/design/base/page/toolbar_close_button";
import { LoadingOverlay } from "#/design/base/panels/loading_overlay";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { CheckRow } from "#/design/forms/fields/check_row";
import { useCtrl } from "#/toolkit/entry_context";
import { ownText } from "#/toolkit/own_text";
import type { Provide } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import { flightTabsLook } from "#/travel/flights/flight_tabs";
import { useTabStart } from "#/travel/flights/use_tab_start";
import { CheckInLoungeAccessCtrl } from "./check_in_lounge_access_ctrl";
import styles from "./check_in_lounge_access_page.module.css";
import type { CheckInLoungeEntry, CheckInLoungeItem } from "./lounge_items";

export const provide: Provide<"/lounge_access"> = (scope) =>
  scope.provide(CheckInLoungeAccessCtrl, () => new CheckInLoungeAccessCtrl(scope.find(CheckInFlowCtrl)));

/** People choose lounges while they check in, flight by flight, and take back what isn't paid yet. */
export default observer(function CheckInLoungeAccessPage() {
  const lounge = useCtrl(CheckInLoungeAccessCtrl);
  const title = translate("check_in_lounge_access");
  return (
    <AppPage
      title={title}
      trailing={<ToolbarCloseButton label={ownText`close ${title}`} onPress={confirmLeaveCheckIn} />}
      footer={<Buttons />}
    >
      <div className={styles.page}>
        <Flights />
        <div className={styles.terms}>
          <p>{translate("check_in_lounge_access_term_condition")}</p>
          <span>{translate("check_in_lounge_access_full_term_condition")} </span>
          <TapArea onTap={() => lounge.openLoungeInformation()}>
            <span className={styles.link}>{translate("check_in_lounge_access_click_here")}</span>
          </TapArea>
        </div>
      </div>
      {lounge.work.current && <LoadingOverlay />}
    </AppPage>
  );
});

const Flights = observer(function Flights() {
  const lounge = useCtrl(CheckInLoungeAccessCtrl);
  const { items, flightInSight } = lounge;
  const view = useTabStart(flightInSight);
  const item = items[flightInSight];
  if (!item) return null;
  if (items.length === 1)
    return (
      <>
        <p className={styles.flight}>{item.title}</p>
        <Offers {...item} />
      </>
    );
  return (
    <div ref={view}>
      <AppTabs selected={flightInSight} onSelect={(flight) => lounge.changeLoungeTab(flight)}>
        <AppTabBar
          label={translate("check_in_lounge_access")}
          padding="0 16px"
          style={flightTabsLook}
          scrollable={items.length > 3}
          tabs={items.map(({ title }) => title)}
        />
        <AppTabPanel tab={flightInSight}>
          <Offers {...item} />
        </AppTabPanel>
      </AppTabs>
    </div>
  );
});

const Offers = observer(function Offers({ entries }: CheckInLoungeItem) {
  if (!entries.length)
    return (
      <div className={styles.notice}>
        <NoticeBox
          type={NoticeType.warning}
          title={translate("check_in_lounge_service_unavailable")}
          message={translate("check_in_lounge_service_unavailable_description")}
        />
      </div>
    );
  return (
    <>
      <img className={styles.picture} src={resolveResourcePath("ci_img_lounge.svg")} alt="" />
      <div className={styles.offers}>
        <h2>{translate("check_in_lounge_access_purchase")}</h2>
        <ul className={styles.entries}>
          {entries.map((entry) => (
            <li key={entry.key}>
              <Entry entry={entry} />
            </li>
          ))}
        </ul>
      </div>
    </>
  );
});

const Entry = observer(function Entry({ entry }: { entry: CheckInLoungeEntry }) {
  const lounge = useCtrl(CheckInLoungeAccessCtrl);
  const { passengerName, loungeName, priceText, selectable } = entry;
  const price = selectable ? priceText : translate("check_in_lounge_paid");
  const details = [loungeName, price].filter(Boolean).join(" . ");
  return (
    <CheckRow
      name={`${passengerName}, ${details}`}
      value={lounge.isSelected(entry)}
      disabled={!selectable}
      onChanged={(isSelected) => lounge.select(entry, isSelected)}
    >
      <span className={styles.entry}>
        <strong>{passengerName}</strong>
        <span>{details}</span>
        {!selectable && (
          <span className={styles.paid}>
            <AppSvgIcon name="icon_info" size={16} color="neutral2.exdark" />
            <span>{translate("check_in_lounge_paid_description")}</span>
          </span>
        )}
      </span>
    </CheckRow>
  );
});

const Buttons = observer(function Buttons() {
  const lounge = useCtrl(CheckInLoungeAccessCtrl);
  const { flightInSight, items, hasLoungeChanges } = lounge;
  const isLast = flightInSight >= items.length - 1;
  return (
    <StepButtons
      previous={
        flightInSight > 0 && {
          label: translate("check_in_lounge_access_previous"),
          onPress: () => lounge.changeLoungeTab(flightInSight - 1),
        }
      }
      next={
        isLast
          ? {
              label: translate("check_in_lounge_access_confirm"),
              onPress: hasLoungeChanges ? () => lounge.confirmLoungeSelection() : undefined,
            }
          : {
              label: translate("check_in_lounge_access_next"),
              onPress: () => lounge.changeLoungeTab(flightInSight + 1),
            }
      }
    />
  );
});
