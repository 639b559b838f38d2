import { observer } from "mobx-react-lite";
import { capitalize } from "#/core/capital_letters";
import { formatParsedDateText } from "#/core/dates/date_texts";
import { formatAmountText } from "#/core/number_texts";
import { AppTabBar } from "#/design/base/bars/app_tab_bar";
import { AppTabPanel, AppTabs } from "#/design/base/bars/app_tabs";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { LoadingAnimationView } from "#/design/base/pictures/loading_animation_view";
import { showOptionSheet } from "#/design/forms/lists/show_option_sheet";
import { trackAreaTap } from "#/member/area/member_web_pages";
import { MyPeloraCtrl } from "#/member/area/my_pelora_ctrl";
import {
  ExpiringPointsOption,
  expiringPointsLabels,
  expiringWithin,
  formatExpiryMonth,
} from "#/member/area/rules/expiring_points";
import { readWholeNumber } from "#/member/area/rules/point_texts";
import { groupByMonth } from "#/member/area/rules/recent_activities";
import type { RecentActivityItem } from "#/member/session/points_activities";
import { SessionManager } from "#/member/session/session_manager";
import { useCtrl } from "#/toolkit/entry_context";
import { appNavigator } from "#/toolkit/navigator";
import { ownText } from "#/toolkit/own_text";
import { translate } from "#/toolkit/translations";
import styles from "./points_activity_card.module.css";

/** What has happened to the member's points lately, and which of them fall due. */
export const PointsActivityCard = observer(function PointsActivityCard() {
  const area = useCtrl(MyPeloraCtrl);
  const tabs = [translate("pelora_recent_activity_title"), translate("pelora_point_expiry_title")];
  return (
    <section className={styles.card}>
      <AppTabs
        selected={area.selectedTab}
        onSelect={(tab) => {
          area.selectedTab = tab;
        }}
      >
        <AppTabBar tabs={tabs} padding={0} label={tabs.join(", ")} />
        <AppTabPanel tab={0} className={styles.panel}>
          <RecentActivities />
        </AppTabPanel>
        <AppTabPanel tab={1} className={styles.panel}>
          <ExpiringPoints />
        </AppTabPanel>
      </AppTabs>
    </section>
  );
});

const RecentActivities = observer(function RecentActivities() {
  const { activities, activitiesFailure, loadMemberArea } = useCtrl(MyPeloraCtrl);
  if (!activities && activitiesFailure) {
    return (
      <div className={styles.middle}>
        <p>{activitiesFailure}</p>
        <AppSecondaryButton label={translate("alert_try_again")} onPress={loadMemberArea} />
      </div>
    );
  }
  if (!activities) {
    return (
      <div className={styles.middle} aria-busy>
        <LoadingAnimationView size={50} />
      </div>
    );
  }
  if (!activities.length)
    return <p className={styles.middle}>{translate("pelora_recent_no_activity_title")}</p>;
  return (
    <>
      {groupByMonth(activities).map((month) => (
        <div key={month.name} className={styles.month}>
          {month.name && <h3>{month.name}</h3>}
          <ul>
            {month.activities.map((activity, place) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: they can lack an id
              <ActivityRow key={place} activity={activity} />
            ))}
          </ul>
        </div>
      ))}
      <div className={styles.middle}>
        <TapArea
          onTap={() => {
            trackAreaTap("View All Activities");
            return appNavigator.open("/transaction");
          }}
        >
          <span className={styles.link}>{translate("pelora_view_all_activities_title")}</span>
        </TapArea>
      </div>
    </>
  );
});

const ActivityRow = observer(function ActivityRow({ activity }: { activity: RecentActivityItem }) {
  const { title, transactionDate, pointsType } = activity;
  const points = activity.points ?? "0";
  const isEarned = (readWholeNumber(points) ?? 0) > 0;
  return (
    <li className={styles.activity}>
      <span>
        {title}
        <small>{formatParsedDateText(transactionDate, "d MMM yyyy")}</small>
      </span>
      <span className={styles.amount} data-earned={isEarned}>
        {isEarned && "+"}
        {formatAmountText(points)}
        <small>
          {translate("pelora_points_expiring_unit", {
            points: pointsType === "elite" ? ownText`Elite` : capitalize(pointsType),
          })}
        </small>
      </span>
    </li>
  );
});

const ExpiringPoints = observer(function ExpiringPoints() {
  const area = useCtrl(MyPeloraCtrl);
  const entries = SessionManager.profile.peloraExpiryPoints ?? [];
  if (!entries.length) return <p className={styles.middle}>{translate("pelora_no_expiring_points")}</p>;
  return (
    <>
      <div className={styles.window}>
        <TapArea onTap={() => chooseExpiryWindow(area)}>
          <span className={styles.link}>
            {translate(expiringPointsLabels[area.expiryWindow])}
            <AppSvgIcon name="chevron_down" size={16} color="currentColor" />
          </span>
        </TapArea>
        <span>{translate("pelora_point_expiring")}</span>
      </div>
      <ul>
        {expiringWithin(entries, area.expiryWindow).map(({ milesExpiryDate, expiringPeloraMiles }, place) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a month is its place
          <li key={place} className={styles.expiry}>
            <span>{formatExpiryMonth(milesExpiryDate)}</span>
            <span>{formatAmountText(expiringPeloraMiles ?? "0")}</span>
          </li>
        ))}
      </ul>
    </>
  );
});

async function chooseExpiryWindow(area: MyPeloraCtrl): Promise<void> {
  trackAreaTap("Change Expiring points month");
  const chosen = await showOptionSheet({
    title: translate("pelora_point_expiry_title"),
    items: ExpiringPointsOption.values,
    optionOf: (option) => ({ id: option, label: translate(expiringPointsLabels[option]) }),
    selected: area.expiryWindow,
    handle: "Pelora Bottom Sheet",
  });
  if (chosen) area.expiryWindow = chosen;
}
