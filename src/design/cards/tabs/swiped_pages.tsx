import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { AppTabBar, type TabBarStyle } from "../../base/bars/app_tab_bar";
import { AppTabPanel, AppTabs } from "../../base/bars/app_tabs";
import styles from "./swiped_pages.module.css";
import { useSwipedPages } from "./use_swiped_pages";

export interface SwipedPagesProps {
  tabs: readonly ReactNode[];
  tabBarStyle?: TabBarStyle;
  /** What a screen reader calls the tabs. */
  label?: string;
}

interface Props extends SwipedPagesProps {
  pages: readonly ReactNode[];
  onSettled: (page: number) => void;
}

/** A tab bar above pages that are also swiped. Each page scrolls by itself and keeps its place. */
export const SwipedPages = observer(function SwipedPages(view: Props) {
  const { strip, selected, select } = useSwipedPages(view.onSettled);
  return (
    <div className={styles.view}>
      <AppTabs selected={selected} onSelect={select}>
        <AppTabBar tabs={view.tabs} style={view.tabBarStyle} label={view.label} />
        <div ref={strip} className={styles.strip}>
          {view.pages.map((page, place) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: a page is its place
            <AppTabPanel key={place} tab={place} keepMounted className={styles.page}>
              {page}
            </AppTabPanel>
          ))}
        </div>
      </AppTabs>
    </div>
  );
});
