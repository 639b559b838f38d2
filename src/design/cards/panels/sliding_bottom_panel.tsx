import { observer } from "mobx-react-lite";
import { type CSSProperties, type ReactNode, useLayoutEffect, useMemo, useRef } from "react";
import { cssColor, cssSize, type Size } from "#/design/base/pictures/css_values";
import { bringFocusIntoSight } from "#/toolkit/focus_in_sight";
import { ownText } from "#/toolkit/own_text";
import { panelDrag } from "./panel_drag";
import { PanelMotion } from "./panel_motion";
import styles from "./sliding_bottom_panel.module.css";
import type { SlidingPanelController } from "./sliding_panel_controller";

interface Props {
  controller: SlidingPanelController;
  /** The page below the panel. It scrolls by itself. */
  body: ReactNode;
  /** What is shown while the panel is closed. */
  collapsedView: ReactNode;
  /** What is shown while the panel is open. Without it, the panel stays closed. */
  expandedView?: ReactNode;
  /** The height of the closed panel in px, as `measureOffscreen` tells it. */
  minHeight: number;
  /** The height of the open panel. Without it, the panel reaches up to the bar of the page. */
  maxHeight?: Size;
  /** The ground of the panel, a token. */
  colour: string;
  draggable: boolean;
}

/** A page with a panel at its bottom that people pull up, such as the price and what it is made of. */
export const SlidingBottomPanel = observer(function SlidingBottomPanel(view: Props) {
  const { controller, minHeight, maxHeight = "calc(100% - 56px - var(--safe-area-top))" } = view;
  const { collapsed, shown, isOpen } = controller;
  const draggable = view.draggable && Boolean(view.expandedView);
  const { panel, dim, collapsedPart, expandedPart, handle, drag } = usePanel(controller);
  const closedSize = { "--min-height": `${minHeight}px` } as CSSProperties;
  const body = useRef<HTMLDivElement>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: with a higher panel, there is less to be seen of the page
  useLayoutEffect(() => {
    if (shown && body.current?.contains(document.activeElement)) bringFocusIntoSight();
  }, [shown, minHeight]);
  return (
    <div className={styles.screen} style={{ "--max-height": cssSize(maxHeight) } as CSSProperties}>
      {/* biome-ignore lint/a11y/noStaticElementInteractions: it only hears where people type */}
      <div
        ref={body}
        className={styles.body}
        style={closedSize}
        data-alone={!shown}
        data-typing="false"
        // The page is shut off only once the panel has come up, since the browser looks at each of its elements for that.
        inert={isOpen}
        onFocus={({ currentTarget, target }) => {
          currentTarget.dataset.typing = `${target.matches(":read-write")}`;
        }}
        onBlur={({ currentTarget }) => {
          currentTarget.dataset.typing = "false";
        }}
      >
        {view.body}
      </div>
      {/* biome-ignore lint/a11y/noStaticElementInteractions: for the keyboard there is the handle */}
      {/* biome-ignore lint/a11y/useKeyWithClickEvents: see above */}
      <div
        ref={dim}
        className={styles.dim}
        data-open={!collapsed}
        onClick={() => controller.close()}
        {...(draggable && drag)}
      />
      <section
        ref={panel}
        className={styles.panel}
        style={closedSize}
        data-draggable={draggable}
        inert={!shown}
        {...(draggable && drag)}
      >
        {view.expandedView && (
          <button
            ref={handle}
            type="button"
            className={styles.handle}
            aria-expanded={!collapsed}
            aria-label={collapsed ? ownText`Show the details` : ownText`Hide the details`}
            onClick={() => (collapsed ? controller.open() : controller.close())}
          />
        )}
        <div className={styles.surface} style={{ backgroundColor: cssColor(view.colour) }}>
          <div
            ref={expandedPart}
            className={styles.expanded}
            inert={collapsed}
            onScroll={({ currentTarget }) => {
              currentTarget.dataset.scrolled = `${currentTarget.scrollTop > 0}`;
            }}
          >
            {view.expandedView}
          </div>
          <div
            ref={collapsedPart}
            className={styles.collapsed}
            style={{ ...closedSize, backgroundColor: cssColor(view.colour) }}
            inert={!collapsed}
          >
            {view.collapsedView}
          </div>
        </div>
      </section>
    </div>
  );
});

/** Connects what is drawn with the controller of the panel. */
function usePanel(controller: SlidingPanelController) {
  const panel = useRef<HTMLElement>(null);
  const dim = useRef<HTMLDivElement>(null);
  const collapsedPart = useRef<HTMLDivElement>(null);
  const expandedPart = useRef<HTMLDivElement>(null);
  const handle = useRef<HTMLButtonElement>(null);
  const motion = useRef<PanelMotion>(undefined);

  useLayoutEffect(() => {
    if (!panel.current || !dim.current || !collapsedPart.current || !expandedPart.current) return;
    motion.current = new PanelMotion({
      panel: panel.current,
      dim: dim.current,
      collapsed: collapsedPart.current,
      expanded: expandedPart.current,
    });
    return controller.attach(motion.current);
  }, [controller]);

  const { collapsed } = controller;
  // One part takes the focus from the other when the panel opens or closes.
  useLayoutEffect(() => {
    const { activeElement } = document;
    const isHere = panel.current?.parentElement?.contains(activeElement);
    const isOnPage = !panel.current?.contains(activeElement);
    if (isHere && (isOnPage ? !collapsed : activeElement?.closest("[inert]")))
      handle.current?.focus({ preventScroll: true });
  }, [collapsed]);

  const drag = useMemo(
    () =>
      panelDrag(
        () => motion.current,
        (opens) => controller.letGo(opens),
      ),
    [controller],
  );
  return { panel, dim, collapsedPart, expandedPart, handle, drag };
}
