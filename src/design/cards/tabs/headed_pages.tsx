import { observer } from "mobx-react-lite";
import { type DOMAttributes, type ReactNode, type RefObject, useLayoutEffect, useRef, useState } from "react";
import { AppTabBar, type TabBarStyle } from "#/design/base/bars/app_tab_bar";
import { AppTabPanel, AppTabs } from "#/design/base/bars/app_tabs";
import { scrollerOf } from "#/toolkit/scroller";
import styles from "./headed_pages.module.css";
import { useSwipedPages } from "./use_swiped_pages";

interface Props {
  /** What stands above the tabs. It scrolls away; the tabs stay. */
  header: ReactNode;
  tabs: readonly ReactNode[];
  tabBarStyle?: TabBarStyle;
  /** What a screen reader calls the tabs. */
  label?: string;
  /** The pages, one for each tab. */
  pages: readonly ReactNode[];
  onTabChanged: (page: number) => void;
}

/**
 * Swiped pages below a header. All scroll with the page that they stand in, so a finger can begin anywhere, and yet each of
 * them keeps its place.
 */
export const HeadedPages = observer(function HeadedPages(view: Props) {
  const [inSight, setInSight] = useState(0);
  const { strip, selected, select } = useSwipedPages((page) => {
    places.leave(inSight);
    setInSight(page);
    view.onTabChanged(page);
  });
  const places = usePagePlaces(strip, inSight);
  const ways = useWays({ sideways: () => places.align(inSight), upOrDown: places.setAside });
  return (
    <div>
      {view.header}
      <AppTabs
        selected={selected}
        onSelect={(page) => {
          places.align(inSight);
          select(page);
        }}
      >
        <div className={styles.bar}>
          <AppTabBar tabs={view.tabs} style={view.tabBarStyle} label={view.label} />
        </div>
        <div ref={strip} className={styles.strip} {...ways}>
          {view.pages.map((page, place) => (
            <AppTabPanel
              // biome-ignore lint/suspicious/noArrayIndexKey: a page is its place
              key={place}
              tab={place}
              keepMounted
              className={`${styles.page} ${place === inSight ? "" : styles.aside}`}
            >
              {page}
            </AppTabPanel>
          ))}
        </div>
      </AppTabs>
    </div>
  );
});

/** Listeners that tell as soon as people begin to move a strip of pages sideways, up or down. They mustn't hold it up. */
function useWays(tell: { sideways: () => void; upOrDown: () => void }): DOMAttributes<HTMLElement> {
  const start = useRef<{ clientX: number; clientY: number }>(undefined);
  return {
    onTouchStart({ touches }) {
      start.current = touches[0];
    },
    onTouchMove({ touches }) {
      const [before, now] = [start.current, touches[0]];
      start.current = undefined;
      if (!before || !now) return;
      if (Math.abs(now.clientX - before.clientX) > Math.abs(now.clientY - before.clientY)) tell.sideways();
      else tell.upOrDown();
    },
    onWheel({ deltaX }) {
      if (deltaX) tell.sideways();
      else tell.upOrDown();
    },
    // A finger may turn, and a screen reader needs none.
    onScroll({ currentTarget }) {
      if (currentTarget.dataset.alone !== undefined) tell.sideways();
    },
  };
}

/** How far each page was scrolled when people left it, counted from where its beginning touches the tabs. */
function usePagePlaces(strip: RefObject<HTMLDivElement | null>, inSight: number) {
  const places = useRef<number[]>([]);
  const before = useRef(inSight);

  useLayoutEffect(() => {
    const pages = strip.current;
    if (!pages || before.current === inSight) return;
    before.current = inSight;
    for (const page of pages.children) (page as HTMLElement).style.transform = "";
    if (isHeaderInSight(pages)) return;
    const depth = depthOf(pages);
    scrollerOf(pages).scrollBy({ top: (places.current[inSight] ?? 0) - depth, behavior: "instant" });
  }, [strip, inSight]);

  return {
    /** Puts the pages beside the one in sight at their own places. */
    align(shown: number): void {
      const pages = strip.current;
      if (!pages) return;
      delete pages.dataset.alone;
      const depth = depthOf(pages);
      const staysAtTop = isHeaderInSight(pages);
      for (const [place, page] of [...pages.children].entries()) {
        const moved = place === shown || staysAtTop ? 0 : depth - (places.current[place] ?? 0);
        (page as HTMLElement).style.transform = moved ? `translateY(${moved}px)` : "";
      }
    },
    /** Lets only the page in sight move, up or down. */
    setAside(): void {
      const pages = strip.current;
      if (!pages) return;
      const left = pages.children[inSight]?.getBoundingClientRect().left ?? 0;
      // A finger can stop the pages halfway.
      if (Math.abs(left - pages.getBoundingClientRect().left) < 1) pages.dataset.alone = "";
    },
    leave(page: number): void {
      if (strip.current) places.current[page] = depthOf(strip.current);
    },
  };
}

/** Whether the header is in sight. All pages stand at their beginning then. */
function isHeaderInSight(strip: HTMLElement): boolean {
  const scroller = scrollerOf(strip);
  const top = scroller.getBoundingClientRect().top + Number.parseFloat(getComputedStyle(scroller).paddingTop);
  return (strip.previousElementSibling?.getBoundingClientRect().top ?? 0) > top + 1;
}

/** How much of the pages lies behind the tabs. */
function depthOf(strip: HTMLElement): number {
  const end = strip.previousElementSibling?.getBoundingClientRect().bottom ?? 0;
  return Math.max(0, Math.round(end - strip.getBoundingClientRect().top));
}
