import { observer } from "mobx-react-lite";
import { type UIEvent, useRef } from "react";
import { maintenanceActive } from "#/core/config/maintenance";
import { formatParsedDateText } from "#/core/dates/date_texts";
import { RefreshableView } from "#/design/base/refresh/refreshable_view";
import { isMember } from "#/member/session/signed_in";
import { MainNavigationCtrl } from "#/pages/navigation/main_navigation_ctrl";
import { useCtrl } from "#/toolkit/entry_context";
import type { Scope } from "#/toolkit/scope";
import { useFirstPicture } from "#/toolkit/use_first_picture";
import styles from "./member_area_page.module.css";
import { MyPeloraCtrl } from "./my_pelora_ctrl";
import { formatPoints } from "./rules/point_texts";
import { DigitalMemberCard } from "./views/digital_member_card";
import { ElitePointsSection } from "./views/elite_points_section";
import { MaintenanceNotice } from "./views/maintenance_notice";
import { MemberBar } from "./views/member_bar";
import { MemberConfetti, MemberGreeting } from "./views/member_greeting";
import { PersonalisedOffersBlock } from "./views/personalised_offers_block";
import { PointsActivityCard } from "./views/points_activity_card";
import { QuilloBlock } from "./views/quillo_block";
import { TierCard } from "./views/tier_card";

export function provide(scope: Scope): void {
  scope.provide(MyPeloraCtrl, () => new MyPeloraCtrl(scope.find(MainNavigationCtrl)));
  requestIdleCallback(prepareFormats);
}

/**
 * Writes a number and a date ahead: the first ones of a run take the browser far longer than all others, and nobody should wait
 * for them.
 */
function prepareFormats(): void {
  formatPoints("0");
  formatParsedDateText("2000-01-01", "MM/yyyy");
}

/** How far down the page the bar comes in a look of its own, in pixels. */
const COLLAPSED_FROM = 28;

/** The last tab: what members are to the airline, and what they have there. */
export default observer(function MemberAreaPage() {
  const area = useCtrl(MyPeloraCtrl);
  const bar = useRef<HTMLDivElement>(null);
  // Scrolling draws nothing of the page again.
  const followScrolling = ({ currentTarget }: UIEvent<HTMLElement>) => {
    if (bar.current) bar.current.dataset.collapsed = String(currentTarget.scrollTop >= COLLAPSED_FROM);
  };
  return (
    <div className={styles.page}>
      <div className={styles.scroller} onScroll={followScrolling}>
        {isMember() && (
          <RefreshableView onRefresh={area.loadMemberArea}>
            <MemberBar ref={bar} />
            <div className={styles.header}>
              <MemberConfetti />
              <MemberGreeting />
              <DigitalMemberCard />
            </div>
            {maintenanceActive() ? <MaintenanceNotice /> : <MemberBlocks />}
          </RefreshableView>
        )}
      </div>
    </div>
  );
});

const MemberBlocks = observer(function MemberBlocks() {
  const isFirstPicture = useFirstPicture(MemberBlocks);
  return (
    <div className={styles.blocks}>
      <TierCard />
      {!isFirstPicture && (
        <>
          <QuilloBlock />
          <ElitePointsSection />
          <PointsActivityCard />
          <PersonalisedOffersBlock />
        </>
      )}
    </div>
  );
});
