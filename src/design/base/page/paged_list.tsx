import { observer } from "mobx-react-lite";
import { type ReactNode, useDeferredValue, useEffect, useRef } from "react";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { ErrorStateView } from "#/design/base/notices/error_state_view";
import { LoadingAnimationView } from "#/design/base/pictures/loading_animation_view";
import { buildPngAssetImage } from "#/design/base/pictures/png_asset_image";
import { scrollerOf } from "#/toolkit/scroller";
import { translate } from "#/toolkit/translations";
import type { ShownItems } from "./paged_items";
import styles from "./paged_list.module.css";

interface Props<Item> {
  list: ShownItems<Item>;
  /** The item before tells whether a new month begins. */
  drawItem: (item: Item, before: Item | undefined) => ReactNode;
  /** The key of an item, for lists whose items may go or change their places. */
  keyOf?: (item: Item) => string | number;
  /** What stands for an item that is still to come, in its shape. */
  placeholder?: ReactNode;
  /** What stands in place of a list without items. */
  emptyView?: ReactNode;
  /** What a screen reader calls the list. */
  label?: string;
  /**
   * Whether people wait for a list that begins far down on its page: then its first item comes into sight, or why there is
   * none. A failure takes little room in such a list.
   */
  isAwaited?: boolean;
  /** The class that lays the items out, such as in two columns. */
  className?: string;
}

function List<Item>(view: Props<Item>) {
  const { list, drawItem, keyOf, placeholder, isAwaited, className = "" } = view;
  const { items, isLoading, isComplete, failure } = list;
  // A new page is drawn in small steps, so that scrolling goes on. Only an emptied list is empty at once.
  const drawn = useDeferredValue(items);
  const shown = items.length ? drawn : items;
  const isBusy = isLoading || shown !== items;
  const hasMore = !isComplete && !failure;
  const isEmpty = !shown.length && !isBusy && isComplete;
  const frame = useRef<HTMLDivElement>(null);
  const isReached = isAwaited && (isEmpty || shown.length > 0);
  useEffect(() => {
    if (isReached && frame.current) bringUp(frame.current.querySelector("li") ?? frame.current);
  }, [isReached]);
  if (isEmpty) return isAwaited === undefined ? view.emptyView : <div ref={frame}>{view.emptyView}</div>;
  if (!shown.length && failure)
    return isAwaited === undefined ? (
      <FailedBeginning list={list} />
    ) : (
      <FailedPage list={list} isAwaited={isAwaited} />
    );
  return (
    <div ref={frame} className={styles.frame} aria-busy={!shown.length}>
      <ul className={`${styles.list} ${className}`} aria-label={view.label}>
        {shown.map((item, place) => (
          <Row key={keyOf?.(item) ?? place} item={item} before={shown[place - 1]} draw={drawItem} />
        ))}
        {(hasMore || !shown.length) && (
          <Coming count={placeholder && !shown.length ? 10 : 1} placeholder={placeholder} />
        )}
      </ul>
      {failure && <FailedPage list={list} />}
      {hasMore && !isBusy && <NearEnd list={list} />}
    </div>
  );
}

/**
 * Shows what a service hands out page by page. It asks for the first page when people first see it, and for more as they come
 * near its end.
 */
export const PagedList = observer(List) as typeof List;

/** Brings an element up from below the edge. Whoever has scrolled past it stays there. */
function bringUp(element: HTMLElement): void {
  const edge = scrollerOf(element).getBoundingClientRect().bottom;
  if (element.getBoundingClientRect().bottom > edge) element.scrollIntoView({ block: "nearest" });
}

function ItemRow<Item>(row: { item: Item; before: Item | undefined; draw: Props<Item>["drawItem"] }) {
  return <li>{row.draw(row.item, row.before)}</li>;
}

const Row = observer(ItemRow) as typeof ItemRow;

const Coming = observer(function Coming({ count, placeholder }: { count: number; placeholder: ReactNode }) {
  return Array.from({ length: count }, (_, place) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: one is like the other
    <li key={place} className={styles.coming} aria-hidden inert>
      {placeholder ?? <LoadingAnimationView />}
    </li>
  ));
});

type AnyList = ShownItems<unknown>;

/** Asks for the next page near the end of the list, so far up that it is there before people are. */
const NearEnd = observer(function NearEnd({ list }: { list: AnyList }) {
  const { changes } = list;
  const place = useRef<HTMLDivElement>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: after each page it may still be in sight
  useEffect(() => {
    if (!place.current) return;
    const observer = new IntersectionObserver((entries) => {
      if (entries.at(-1)?.isIntersecting) void list.loadMore();
    });
    observer.observe(place.current);
    return () => observer.disconnect();
  }, [list, changes]);
  return <div ref={place} className={styles.nearEnd} />;
});

const FailedBeginning = observer(function FailedBeginning({ list }: { list: AnyList }) {
  return (
    <ErrorStateView
      image={buildPngAssetImage("general-error", 200)}
      title={list.failure?.title}
      message={list.failure?.message}
      buttonLabel={translate("alert_try_again")}
      isLoading={list.isLoading}
      onRetry={() => list.loadMore()}
    />
  );
});

const FailedPage = observer(function FailedPage({ list, isAwaited }: { list: AnyList; isAwaited?: boolean }) {
  const { isLoading, failure } = list;
  const place = useRef<HTMLDivElement>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: people read of each failure
  useEffect(() => {
    if (isAwaited) place.current?.scrollIntoView({ block: "nearest" });
  }, [isAwaited, failure]);
  return (
    <div ref={place} className={styles.failed}>
      {/* New after each try, so that a second failure is read out, too. */}
      <p key={isLoading ? "loading" : "failed"} role={isLoading ? undefined : "alert"}>
        {failure?.line}
      </p>
      <AppSecondaryButton label={translate("alert_try_again")} onPress={() => list.loadMore()} />
    </div>
  );
});
