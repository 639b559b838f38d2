import { observer } from "mobx-react-lite";
import { isValidElement, memo, type ReactNode } from "react";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { LoadingAnimationView } from "#/design/base/pictures/loading_animation_view";
import { RefreshableView } from "#/design/base/refresh/refreshable_view";
import type { TextLook } from "#/design/base/tokens/text_look";
import { SwipedPages, type SwipedPagesProps } from "./swiped_pages";
import styles from "./trip_tabs_view.module.css";

interface Props extends SwipedPagesProps {
  firstTabEntries: readonly ReactNode[];
  /** The entries of the second tab. Nothing as long as people don't see the first one yet: this one is out of sight then. */
  secondTabEntries: readonly ReactNode[] | undefined;
  /** What stands in place of an empty list. */
  emptyView: ReactNode;
  /** The same for the second list, where `emptyView` speaks of what is to come. */
  secondEmptyView?: ReactNode;
  /** Whether each list begins with its heading: alone, that is no entry. */
  hasHeadings?: boolean;
  onTabChanged?: (index: number) => void;
  /** Loads the lists anew. Without it, they can't be pulled. */
  onRefresh?: () => Promise<unknown>;
  /** Loads more entries of the first list. Without it, nothing follows that list. */
  onLoadMore?: () => unknown;
  loadMoreLabel?: string;
  loadMoreLabelStyle?: TextLook;
  loadMoreColour?: string;
  loadMoreIcon?: ReactNode;
  isLoadingMore?: boolean;
  /** What stands for the next entry while it loads. */
  loadingPlaceholder?: ReactNode;
  hasNoMore?: boolean;
}

/** Two lists side by side, such as coming and past trips. */
export const TripTabsView = memo(function TripTabsView(view: Props) {
  const { tabs, tabBarStyle, tabBarPadding, label, onTabChanged, secondEmptyView = view.emptyView } = view;
  return (
    <SwipedPages
      tabs={tabs}
      tabBarStyle={tabBarStyle}
      tabBarPadding={tabBarPadding}
      label={label}
      onSettled={(page) => onTabChanged?.(page)}
      pages={[
        <TabList
          key="first"
          view={view}
          entries={view.firstTabEntries}
          emptyView={view.emptyView}
          footer={<LoadMore {...view} />}
        />,
        <TabList key="second" view={view} entries={view.secondTabEntries} emptyView={secondEmptyView} />,
      ]}
    />
  );
});

const TabList = memo(function TabList(list: {
  view: Props;
  entries: readonly ReactNode[] | undefined;
  emptyView: ReactNode;
  footer?: ReactNode;
}) {
  const { entries, emptyView, footer, view } = list;
  const { hasHeadings, onRefresh } = view;
  if (!entries) return null;
  const isEmpty = entries.length <= (hasHeadings ? 1 : 0);
  const content = isEmpty ? (
    <div className={styles.empty}>{emptyView}</div>
  ) : (
    <>
      <ul className={styles.list}>
        {entries.map((entry, place) => entry && <li key={keyOf(entry) ?? place}>{entry}</li>)}
      </ul>
      {footer}
    </>
  );
  return onRefresh ? <RefreshableView onRefresh={onRefresh}>{content}</RefreshableView> : content;
});

const keyOf = (entry: ReactNode) => (isValidElement(entry) ? entry.key : undefined);

const LoadMore = observer(function LoadMore(view: Props) {
  const { onLoadMore, loadMoreLabel = "" } = view;
  if (view.isLoadingMore) return view.loadingPlaceholder ?? <LoadingAnimationView />;
  if (view.hasNoMore || !onLoadMore) return null;
  return (
    <div className={styles.more}>
      <AppSecondaryButton
        label={loadMoreLabel}
        labelStyle={view.loadMoreLabelStyle}
        fillColor={view.loadMoreColour}
        trailing={view.loadMoreIcon}
        onPress={onLoadMore}
      />
    </div>
  );
});
