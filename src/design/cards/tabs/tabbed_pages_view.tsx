import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { SwipedPages, type SwipedPagesProps } from "./swiped_pages";

interface Props extends Pick<SwipedPagesProps, "tabBarStyle" | "tabBarPadding" | "label"> {
  tabs: readonly { readonly label: ReactNode; readonly name: string }[];
  /** The pages, one for each tab. */
  tabPages: readonly ReactNode[];
  /** The place of the tab to begin with. That isn't a change. */
  initialTab?: number;
  onTabChanged?: (name: string, index: number) => void;
}

/** Pages side by side, chosen by their tabs or by swiping. */
export const TabbedPagesView = observer(function TabbedPagesView(view: Props) {
  const { tabs, tabPages, initialTab, onTabChanged, ...bar } = view;
  return (
    <SwipedPages
      {...bar}
      tabs={tabs.map((tab) => tab.label)}
      pages={tabPages}
      initialPage={initialTab}
      onSettled={(page) => onTabChanged?.(tabs[page]?.name ?? "", page)}
    />
  );
});
