import { Tabs } from "@base-ui/react/tabs";
import { observer } from "mobx-react-lite";
import {
  type CSSProperties,
  type ReactNode,
  type RefObject,
  useContext,
  useLayoutEffect,
  useRef,
} from "react";
import { cssColor } from "#/design/base/pictures/css_values";
import { bringFocusIntoSight } from "#/toolkit/focus_in_sight";
import styles from "./app_tab_bar.module.css";
import { SelectedTab } from "./app_tabs";

/** Colours are token names, label styles typography keys. */
export interface TabBarStyle {
  indicatorColor?: string;
  selectedLabelColor: string;
  unselectedLabelColor: string;
  selectedLabelStyle: string;
  unselectedLabelStyle: string;
  /** A line below the selected tab in place of the filled shape behind it. */
  underline?: boolean;
  /** A thick round bar; goes before `underline`. */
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
  /** Off, the tabs share the width. */
  scrollable?: boolean;
  /** Around the row of tabs. */
  padding?: CSSProperties["padding"];
  /** What a screen reader calls the tabs. */
  label?: string;
}

/** A row of tabs. Stands in an `AppTabs`, which knows the selected one. */
export const AppTabBar = observer(function AppTabBar(bar: Props) {
  const { tabs, style = usualStyle, scrollable = true, padding = "0 35px", label } = bar;
  const strip = useSelectedInSight();
  return (
    <div
      ref={strip}
      className={styles.strip}
      data-scrollable={scrollable}
      style={{ padding, ...labelLooks(style) }}
    >
      <Tabs.List
        className={styles.list}
        aria-label={label}
        onFocus={({ target }) => bringFocusIntoSight(target)}
      >
        {tabs.map((tab, place) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a tab is its place
          <Tabs.Tab key={place} value={place} className={styles.tab}>
            {tab}
          </Tabs.Tab>
        ))}
        <Tabs.Indicator className={styles.indicator} data-shape={indicatorShape(style)} />
      </Tabs.List>
    </div>
  );
});

/** Keeps the selected tab in the middle of the strip, as far as that can be scrolled. */
function useSelectedInSight(): RefObject<HTMLDivElement | null> {
  const strip = useRef<HTMLDivElement>(null);
  const selected = useContext(SelectedTab);
  useLayoutEffect(() => {
    const tab = strip.current?.querySelectorAll("[role=tab]")[selected];
    if (!tab) return;
    const middle = (element: Element) => {
      const { left, width } = element.getBoundingClientRect();
      return left + width / 2;
    };
    strip.current?.scrollBy({ left: middle(tab) - middle(strip.current) });
  }, [selected]);
  return strip;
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
