import {
  type CSSProperties,
  memo,
  type ReactNode,
  type RefObject,
  useContext,
  useLayoutEffect,
  useRef,
} from "react";
import { cssColor } from "#/design/base/pictures/css_values";
import { bringFocusIntoSight } from "#/toolkit/focus_in_sight";
import styles from "./app_tab_bar.module.css";
import { TabChoice } from "./app_tabs";
import { TabButton, TabList } from "./tab_list";

/** How the tabs look. Colours are token names, label styles typography keys. */
export interface TabBarStyle {
  indicatorColor?: string;
  selectedLabelColor: string;
  unselectedLabelColor: string;
  selectedLabelStyle: string;
  unselectedLabelStyle: string;
  /** Whether a line below the selected tab takes the place of the filled shape behind it. */
  underline?: boolean;
  /** Whether a thick round bar marks the selected tab. It goes before `underline`. */
  barIndicator?: boolean;
}

const usualStyle: TabBarStyle = {
  indicatorColor: "primary1.exlight",
  selectedLabelColor: "primary1.base",
  unselectedLabelColor: "primary2.base",
  selectedLabelStyle: "b2",
  unselectedLabelStyle: "b2",
};

interface Props {
  tabs: readonly ReactNode[];
  style?: TabBarStyle;
  /** Whether the row of tabs scrolls. Otherwise the tabs share the width. */
  scrollable?: boolean;
  /** The room around the row of tabs. */
  padding?: CSSProperties["padding"];
  /** What a screen reader calls the tabs. */
  label?: string;
}

/** A row of tabs. Stands in an `AppTabs`, which knows the selected one. */
export const AppTabBar = memo(function AppTabBar(bar: Props) {
  const { tabs, style = usualStyle, scrollable = true, padding = "0 35px", label } = bar;
  const { selected, select, idOf } = useContext(TabChoice);
  const strip = useSelectedInSight(selected);
  return (
    <div
      ref={strip}
      className={styles.strip}
      data-scrollable={scrollable}
      data-shape={indicatorShape(style)}
      style={{ padding, ...labelLooks(style) }}
    >
      <TabList
        className={styles.list}
        aria-label={label}
        onFocus={({ target }) => bringFocusIntoSight(target)}
      >
        {tabs.map((tab, place) => (
          <TabButton
            // biome-ignore lint/suspicious/noArrayIndexKey: a tab is its place
            key={place}
            id={idOf(place)}
            className={styles.tab}
            isSelected={place === selected}
            onClick={() => select(place)}
          >
            {tab}
          </TabButton>
        ))}
      </TabList>
    </div>
  );
});

/** Keeps the selected tab in the middle of the strip, as far as that can be scrolled, and moves its mark there. */
function useSelectedInSight(selected: number): RefObject<HTMLDivElement | null> {
  const strip = useRef<HTMLDivElement>(null);
  const earlier = useRef<number>(undefined);
  useLayoutEffect(() => {
    const before = earlier.current;
    earlier.current = selected;
    // At first the first tab is in sight anyway. Measuring would lay the new page out before its time.
    if (selected === (before ?? 0)) return;
    const tabs = strip.current?.querySelectorAll("[role=tab]");
    const [from, to] = [tabs?.[before ?? selected], tabs?.[selected]];
    if (!strip.current || !from || !to) return;
    const way = middleOf(from) - middleOf(to);
    strip.current.scrollBy({ left: middleOf(to) - middleOf(strip.current) });
    if (before === undefined || matchMedia("(prefers-reduced-motion: reduce)").matches) return;
    const mark = { duration: 200, easing: "cubic-bezier(0.2, 0, 0, 1)", pseudoElement: "::before" };
    to.animate({ transform: [`translateX(${way}px)`, "none"] }, mark);
  }, [selected]);
  return strip;
}

function middleOf(element: Element): number {
  const { left, width } = element.getBoundingClientRect();
  return left + width / 2;
}

function indicatorShape({ barIndicator, underline }: TabBarStyle): string {
  if (barIndicator) return "bar";
  return underline ? "underline" : "fill";
}

function labelLooks(style: TabBarStyle): CSSProperties {
  const lines = style.barIndicator || style.underline;
  const { indicatorColor = lines ? "#2196F3" : "transparent" } = style;
  return {
    "--indicator": cssColor(indicatorColor),
    "--selected": cssColor(style.selectedLabelColor),
    "--unselected": cssColor(style.unselectedLabelColor),
    "--selected-type": `var(--type-${style.selectedLabelStyle})`,
    "--unselected-type": `var(--type-${style.unselectedLabelStyle})`,
  } as CSSProperties;
}
