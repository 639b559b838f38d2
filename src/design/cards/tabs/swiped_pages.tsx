import { type CSSProperties, memo, type ReactNode, useEffect } from "react";
import { AppTabBar, type TabBarStyle } from "#/design/base/bars/app_tab_bar";
import { AppTabPanel, AppTabs } from "#/design/base/bars/app_tabs";
import styles from "./swiped_pages.module.css";
import { useSwipedPages } from "./use_swiped_pages";

export interface SwipedPagesProps {
  tabs: readonly ReactNode[];
  tabBarStyle?: TabBarStyle;
  /** The room around the row of tabs. */
  tabBarPadding?: CSSProperties["padding"];
  /** What a screen reader calls the tabs. */
  label?: string;
}

interface Props extends SwipedPagesProps {
  pages: readonly ReactNode[];
  initialPage?: number | undefined;
  onSettled: (page: number) => void;
  /** The place of a page that comes into sight when this changes. */
  shown?: number;
}

/** A tab bar above pages that are also swiped. Each page scrolls by itself and keeps its place. */
export const SwipedPages = memo(function SwipedPages(view: Props) {
  const { shown, initialPage, onSettled } = view;
  const { strip, selected, select } = useSwipedPages(onSettled, initialPage);
  // It doesn't slide: below a page that comes over it, it would stop halfway.
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new page is the only reason
  useEffect(() => {
    if (shown !== undefined && shown !== selected) select(shown, "instant");
  }, [shown]);
  return (
    <div className={styles.view}>
      <AppTabs selected={selected} onSelect={select}>
        <AppTabBar
          tabs={view.tabs}
          style={view.tabBarStyle}
          padding={view.tabBarPadding}
          label={view.label}
        />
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
