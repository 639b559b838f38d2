import { observer } from "mobx-react-lite";
import { type FocusEvent, type MouseEvent, useLayoutEffect, useMemo, useState } from "react";
import { EntryContext, partId, titleId } from "./entry_context";
import styles from "./entry_view.module.css";
import { FailureBoundary } from "./failure_boundary";
import { appNavigator } from "./navigator";
import { sheetSize } from "./sheet_size";
import { isPage } from "./stack";
import type { PanelEntry, StackEntry } from "./stack_entry";
import { afterPicture } from "./use_first_picture";

/** One page, sheet or dialog in its place on the stack. */
export const EntryView = observer(function EntryView({ entry }: { entry: StackEntry }) {
  // The frame is a state and no reference: that of a sheet may come a little later than the rest.
  const [frame, setFrame] = useState<HTMLElement | null>(null);
  const { stack } = appNavigator;
  const isTop = entry === stack.top;
  const isHidden = stack.isHidden(entry);
  const isCovered = !isTop && !isHidden && entry.phase === "shown" && stack.top?.phase === "shown";
  const isOutOfReach = useReach(isCovered, isTop, entry === stack.drawn.at(-1));
  useMovement(entry, frame);
  const isInReach = isTop && !isOutOfReach;
  // The focus goes into an entry that comes to lie on top: to where it was, else to the entry itself.
  useLayoutEffect(() => {
    if (frame) entry.focus.reach(frame, isInReach);
  }, [entry, frame, isInReach]);
  useSheetPull(entry, frame);
  // The element is the same each time, so that opening and closing entries above doesn't draw this one again.
  const content = useMemo(
    () => (
      <EntryContext value={entry}>
        <FailureBoundary>{entry.content}</FailureBoundary>
      </EntryContext>
    ),
    [entry],
  );
  const common = {
    ref: setFrame,
    "data-phase": entry.phase,
    "aria-labelledby": `${titleId(entry)} ${partId(entry)}`,
    tabIndex: -1,
    onFocus: ({ target }: FocusEvent<HTMLElement>) => entry.focus.keep(target),
    onBlur: ({ target, relatedTarget }: FocusEvent<HTMLElement>) =>
      relatedTarget || !document.hasFocus() || entry.focus.drop(target),
    onClickCapture: ({ target }: MouseEvent) => entry.focus.press(target as Element),
    onTouchMove: () => entry.focus.leave(),
  };
  if (isPage(entry)) {
    return (
      <main
        {...common}
        className={styles.page}
        data-route={entry.name}
        data-transition={entry.route.transition}
        data-hidden={isHidden}
        data-covered={!isTop}
        inert={isOutOfReach}
        aria-hidden={isHidden || undefined}
      >
        {content}
      </main>
    );
  }
  const { kind, options } = entry as PanelEntry;
  return (
    <div
      className={styles.layer}
      data-phase={entry.phase}
      data-hidden={isHidden}
      data-covered={!isTop}
      data-clear={options.isClear}
      data-fills-screen={options.fillsScreen}
      inert={isOutOfReach}
    >
      <div
        className={styles.backdrop}
        aria-hidden
        onClick={() => options.isClear || options.ignoresTapsBeside || appNavigator.back()}
      />
      <dialog
        {...common}
        open
        className={styles[kind]}
        style={kind === "sheet" ? sheetSize(options) : undefined}
        aria-modal
        aria-label={options.label}
      >
        {content}
      </dialog>
    </div>
  );
});

/**
 * Whether nobody gets into the entry, since something lies above it. To begin or to end that, the browser looks at each element
 * in it: what comes to lie above has arrived by then, and what leaves begins to move first. Taps are kept out all the while
 * that something lies above.
 */
function useReach(isCovered: boolean, isTop: boolean, isUppermost: boolean): boolean {
  const [wasCovered, keep] = useState(false);
  useLayoutEffect(() => {
    if (isCovered) keep(true);
    return isTop && wasCovered ? afterPicture(() => keep(false)) : undefined;
  }, [isCovered, isTop, wasCovered]);
  return isCovered || (wasCovered && !isUppermost);
}

/** Tells the stack when the entry has moved in or out. Without a movement that is at once. */
function useMovement(entry: StackEntry, frame: HTMLElement | null): void {
  const { phase } = entry;
  useLayoutEffect(() => {
    if (!frame || (phase !== "arriving" && phase !== "leaving")) return;
    const arrive = () => {
      if (entry.phase === phase) appNavigator.stack.arrived(entry);
    };
    const movements = document.hidden ? [] : frame.getAnimations();
    if (movements.length) void Promise.allSettled(movements.map(({ finished }) => finished)).then(arrive);
    else arrive();
  }, [entry, phase, frame]);
}

/** Lets a sheet follow a finger. No start shows a sheet, so none waits for the code of this. */
function useSheetPull(entry: StackEntry, frame: HTMLElement | null): void {
  useLayoutEffect(() => {
    if (!frame || isPage(entry) || (entry as PanelEntry).kind !== "sheet") return;
    const shown = new AbortController();
    import("./sheet_pull")
      .then(({ followFinger }) => followFinger(entry as PanelEntry, frame, shown.signal))
      .catch(reportError);
    return () => shown.abort();
  }, [entry, frame]);
}
