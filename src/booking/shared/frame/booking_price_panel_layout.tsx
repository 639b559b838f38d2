import { observer } from "mobx-react-lite";
import { type ReactNode, useLayoutEffect, useRef, useState } from "react";
import { flushSync } from "react-dom";
import { SlidingBottomPanel } from "#/design/cards/panels/sliding_bottom_panel";
import type { SlidingPanelController } from "#/design/cards/panels/sliding_panel_controller";
import styles from "./booking_price_panel_layout.module.css";
import { PaymentNotice } from "./payment_notice";

interface Props {
  /** The bar on top, as a rule `<AppToolbar />`. It stays while the page scrolls. */
  toolbar?: ReactNode;
  page: ReactNode;
  /** The bar that is shown while the panel is closed, as a rule `<BookingPriceBar />`. */
  collapsedBar: ReactNode;
  /** The parts of the price. Without them, the panel is only a bar. */
  details?: ReactNode;
  panelController: SlidingPanelController;
  draggable: boolean;
}

/**
 * The height of the bar in px: that of the page before, at first that of a bar with nothing but a price. Where it fits, the
 * page is laid out once.
 */
let usualHeight = 80;

/** A page of a booking that keeps the price at its bottom. */
export const BookingPricePanelLayout = observer(function BookingPricePanelLayout(layout: Props) {
  const bar = useRef<HTMLDivElement>(null);
  const [barHeight, setBarHeight] = useState(usualHeight);
  const { panelController } = layout;
  useLayoutEffect(() => {
    const { current } = bar;
    if (!current) return;
    // The observer tells the first height, too, before people see anything, and without laying the page out before its time.
    const observer = new ResizeObserver(() => {
      const { offsetHeight } = current;
      // While a page loads, its panel is empty and out of sight: the room for what comes stays as it is.
      if (!offsetHeight && !panelController.shown) return;
      usualHeight = offsetHeight || usualHeight;
      flushSync(() => setBarHeight(offsetHeight));
    });
    observer.observe(current);
    return () => observer.disconnect();
  }, [panelController]);
  return (
    <SlidingBottomPanel
      controller={panelController}
      draggable={layout.draggable}
      minHeight={barHeight}
      maxHeight="calc(100% - 56px - var(--safe-area-top) - var(--safe-area-bottom))"
      colour="neutral1.base"
      body={
        <>
          {layout.toolbar && <div className={styles.toolbar}>{layout.toolbar}</div>}
          <div className={styles.page}>
            <PaymentNotice />
            {layout.page}
          </div>
        </>
      }
      collapsedView={
        <div ref={bar} className={styles.bar}>
          {layout.collapsedBar}
        </div>
      }
      expandedView={layout.details}
    />
  );
});
