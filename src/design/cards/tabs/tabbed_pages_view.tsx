import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import type { TabBarStyle } from "#/design/base/bars/app_tab_bar";
import { SwipedPages } from "./swiped_pages";

interface Props {
  tabs: readonly { readonly label: ReactNode; readonly name: string }[];
  /** One for each tab. */
  tabPages: readonly ReactNode[];
  tabBarStyle?: TabBarStyle;
  /** What a screen reader calls the tabs. */
  label?: string;
  /** The place of the tab to begin with. That isn't a change. */
  initialTab?: number;
  onTabChanged?: (name: string, index: number) => void;
}

/** Pages side by side, chosen by their tabs or by swiping. */
export const TabbedPagesView = observer(function TabbedPagesView(view: Props) {
  const { tabs, tabPages, tabBarStyle, label, initialTab, onTabChanged } = view;
  return (
    <SwipedPages
      tabs={tabs.map((tab) => tab.label)}
      tabBarStyle={tabBarStyle}
      label={label}
      pages={tabPages}
      initialPage={initialTab}
      onSettled={(page) => onTabChanged?.(tabs[page]?.name ?? "", page)}
    />
  );
});
