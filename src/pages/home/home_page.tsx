import { observer } from "mobx-react-lite";
import { useState } from "react";
import { computeGriefMode } from "#/core/config/main_config_rules";
import { RefreshableView } from "#/design/base/refresh/refreshable_view";
import { GreyscaleView } from "#/design/cards/content/greyscale_view";
import { QuickMenu } from "#/pages/menu/shortcuts/quick_menu";
import { useCtrl } from "#/toolkit/entry_context";
import type { Scope } from "#/toolkit/scope";
import { ChatButton } from "./chat_button";
import { HomeBar } from "./home_bar";
import { HomeGreeting } from "./home_greeting";
import styles from "./home_page.module.css";
import { HomePageCtrl } from "./home_page_ctrl";
import type { HomePart } from "./home_part";
import { UpcomingTripRoom } from "./trip/upcoming_trip_room";

export function provide(scope: Scope): void {
  scope.provide(HomePageCtrl, () => new HomePageCtrl(scope));
}

/** How far down the bar comes in a look of its own, in px. */
const COLLAPSED_FROM = 28;

/** The first tab: a greeting, what is new, and the ways to all that people do often. */
export default observer(function HomePage() {
  const home = useCtrl(HomePageCtrl);
  const [isCollapsed, setCollapsed] = useState(false);
  const isGrey = computeGriefMode();
  const { firstSections, otherSections, HomeBanners, HomeNotices } = home.parts ?? {};
  return (
    <div className={styles.page}>
      <div
        className={styles.scroller}
        onScroll={({ currentTarget }) => setCollapsed(currentTarget.scrollTop >= COLLAPSED_FROM)}
      >
        <RefreshableView onRefresh={() => home.refreshHome()}>
          <div className={styles.whole}>
            <HomeBar isCollapsed={isCollapsed} />
            <div className={styles.header}>
              <div className={styles.welcome}>
                <HomeGreeting isBirthday={home.isBirthday} onTap={() => home.openAccount()} />
                <ChatButton />
              </div>
              <GreyscaleView greyscale={isGrey}>
                <div className={styles.banners}>{HomeBanners && <HomeBanners />}</div>
              </GreyscaleView>
            </div>
            <GreyscaleView greyscale={isGrey}>
              <div className={styles.sections}>
                {firstSections ? <Sections parts={firstSections} /> : <UpcomingTripRoom />}
                <QuickMenu />
                {otherSections && <Sections parts={otherSections} />}
              </div>
            </GreyscaleView>
          </div>
        </RefreshableView>
      </div>
      {HomeNotices && <HomeNotices />}
    </div>
  );
});

const Sections = observer(function Sections({ parts }: { parts: readonly HomePart[] }) {
  // biome-ignore lint/suspicious/noArrayIndexKey: their order never changes
  return parts.map(({ default: Section }, place) => <Section key={place} />);
});
