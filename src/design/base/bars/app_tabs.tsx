import { observer } from "mobx-react-lite";
import { createContext, type ReactNode, useContext, useId } from "react";

interface TabChoice {
  readonly selected: number;
  readonly select: (tab: number) => void;
  readonly idOf: (tab: number) => string;
}

export const TabChoice = createContext<TabChoice>({ selected: 0, select: () => {}, idOf: String });

interface Props {
  /** The position of the selected tab. */
  selected: number;
  onSelect: (tab: number) => void;
  children: ReactNode;
}

/** Holds an `AppTabBar` together with the contents of its tabs. */
export const AppTabs = observer(function AppTabs({ selected, onSelect, children }: Props) {
  const id = useId();
  const select = (tab: number) => {
    if (tab !== selected) onSelect(tab);
  };
  return (
    <TabChoice value={{ selected, select, idOf: (tab) => `${id}${tab}` }}>
      <div>{children}</div>
    </TabChoice>
  );
});

/** The content of one tab. It is drawn while its tab is selected, or always with `keepMounted`. */
export const AppTabPanel = observer(function AppTabPanel(panel: {
  tab: number;
  keepMounted?: boolean;
  className?: string;
  children: ReactNode;
}) {
  const { tab, keepMounted = false, ...others } = panel;
  const { selected, idOf } = useContext(TabChoice);
  const isOpen = tab === selected;
  if (!isOpen && !keepMounted) return null;
  return (
    <div
      role="tabpanel"
      aria-labelledby={idOf(tab)}
      tabIndex={isOpen ? 0 : -1}
      hidden={!isOpen}
      inert={!isOpen}
      {...others}
    />
  );
});
