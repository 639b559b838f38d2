import { observer } from "mobx-react-lite";
import { useEffect } from "react";
import { globalActions } from "#/core/global_actions";
import { AppToolbar } from "#/design/base/bars/app_toolbar";
import { releaseLaunchScreen } from "#/platform/launch_screen";
import { TitleContext, titleId, useCtrl, useEntry } from "#/toolkit/entry_context";
import type { Provide } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import { AppUpkeepCtrl } from "./app_upkeep_ctrl";
import { MainNavigationBar } from "./main_navigation_bar";
import { MainNavigationCtrl } from "./main_navigation_ctrl";
import styles from "./main_navigation_page.module.css";
import { selectTabInFront } from "./navigation_in_front";
import { ShortcutsCtrl } from "./shortcuts_ctrl";
import { tabs as allTabs, CHECK_IN_TAB } from "./tab_page";

declare module "#/core/global_actions" {
  interface GlobalActions {
    /** Brings the check-in tab to the front. */
    "check_in:navigateToTabs": () => void;
  }
}

export const provide: Provide<"/home"> = (scope, { index, data, query = data ? { data } : undefined }) => {
  scope.provide(MainNavigationCtrl, () => new MainNavigationCtrl(scope, index, query));
  scope.provide(AppUpkeepCtrl, () => new AppUpkeepCtrl());
  scope.provide(ShortcutsCtrl, () => new ShortcutsCtrl(() => scope.find(AppUpkeepCtrl)));
  globalActions["check_in:navigateToTabs"] ??= () => selectTabInFront(CHECK_IN_TAB);
};

/** The frame around the five tabs. Each keeps what was typed and scrolled while another one is in front. */
export default observer(function MainNavigationPage() {
  const entry = useEntry();
  const { tabs } = useCtrl(MainNavigationCtrl);
  useCtrl(AppUpkeepCtrl);
  useCtrl(ShortcutsCtrl);
  useEffect(() => {
    if (tabs.hasBegun) void releaseLaunchScreen();
  }, [tabs.hasBegun]);
  useFocusInFront(tabs.currentIndex);
  return (
    <div className={styles.page}>
      <div className={styles.tabs}>
        {[...tabs.shown].map(([index, { default: Page }]) => {
          const isInFront = index === tabs.currentIndex;
          return (
            <TitleContext key={index} value={isInFront ? undefined : `${titleId(entry)}_${index}`}>
              <div className={styles.tab} data-hidden={!isInFront}>
                <Page index={index} />
              </div>
            </TitleContext>
          );
        })}
        {tabs.hasBegun && !tabs.shown.has(tabs.currentIndex) && (
          <div className={styles.tab} aria-busy>
            <AppToolbar title={translate(allTabs[tabs.currentIndex]?.label ?? "")} />
          </div>
        )}
      </div>
      <MainNavigationBar />
    </div>
  );
});

/**
 * Leads the focus to the tab in front. Whoever comes to it by a control on another one, or back from there, goes on at the
 * page, which has the name of the tab.
 */
function useFocusInFront(currentIndex: number): void {
  const { focus } = useEntry();
  // biome-ignore lint/correctness/useExhaustiveDependencies: it's about the change
  useEffect(() => {
    const { last } = focus;
    if (last?.closest(`.${styles.tab}[data-hidden=true]`)) focus.goOnAt(last.closest("main") ?? undefined);
  }, [focus, currentIndex]);
}
