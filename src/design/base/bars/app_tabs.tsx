import { Tabs } from "@base-ui/react/tabs";
import { observer } from "mobx-react-lite";
import { createContext, type ReactNode } from "react";

export const SelectedTab = createContext(0);

interface Props {
  /** The position of the selected tab. */
  selected: number;
  onSelect: (tab: number) => void;
  children: ReactNode;
}

/** Holds an `AppTabBar` together with the contents of its tabs. */
export const AppTabs = observer(function AppTabs({ selected, onSelect, children }: Props) {
  return (
    <Tabs.Root value={selected} onValueChange={(tab: number) => onSelect(tab)}>
      <SelectedTab value={selected}>{children}</SelectedTab>
    </Tabs.Root>
  );
});

/** The content of one tab. It is drawn while its tab is selected, or always with `keepMounted`. */
export const AppTabPanel = observer(function AppTabPanel(panel: {
  tab: number;
  keepMounted?: boolean;
  className?: string;
  children: ReactNode;
}) {
  const { tab, ...others } = panel;
  return <Tabs.Panel value={tab} {...others} />;
});
