import { createContext, memo, type ReactNode, useContext, useId } from "react";
import { useAfterPicture } from "#/toolkit/use_first_picture";

interface TabChoice {
  readonly selected: number;
  readonly select: (tab: number) => void;
  readonly idOf: (tab: number) => string;
}

export const TabChoice = createContext<TabChoice>({ selected: 0, select: () => {}, idOf: String });

/** The tab whose content people can reach. */
const ReachedTab = createContext(0);

interface Props {
  /** The position of the selected tab. */
  selected: number;
  onSelect: (tab: number) => void;
  /** Answers a tap on the selected tab. */
  onSelectAgain?: (() => void) | undefined;
  children: ReactNode;
}

/** Holds an `AppTabBar` together with the contents of its tabs. */
export const AppTabs = memo(function AppTabs({ selected, onSelect, onSelectAgain, children }: Props) {
  const id = useId();
  const select = (tab: number) => {
    if (tab !== selected) onSelect(tab);
    else onSelectAgain?.();
  };
  return (
    <TabChoice value={{ selected, select, idOf: (tab) => `${id}${tab}` }}>
      <Panels selected={selected}>{children}</Panels>
    </TabChoice>
  );
});

/** First people see which tab they have chosen. Only then its content changes places with the one before, which takes longer. */
const Panels = memo(function Panels({ selected, children }: { selected: number; children: ReactNode }) {
  return (
    <ReachedTab value={useAfterPicture(selected)}>
      <div>{children}</div>
    </ReachedTab>
  );
});

/** The content of one tab. It is drawn while its tab is selected, or always with `keepMounted`. */
export const AppTabPanel = memo(function AppTabPanel(panel: {
  tab: number;
  keepMounted?: boolean;
  className?: string;
  children: ReactNode;
}) {
  const { tab, keepMounted = false, ...others } = panel;
  const { selected, idOf } = useContext(TabChoice);
  const reached = useContext(ReachedTab);
  const isOpen = tab === (keepMounted ? reached : selected);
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
