import { observer } from "mobx-react-lite";
import type { CSSProperties, ReactNode } from "react";
import styles from "./bottom_nav_bar.module.css";

export interface NavBarItem {
  readonly label: string;
  readonly icon?: ReactNode;
  readonly activeIcon?: ReactNode;
  /** The name by which the introduction to the app finds the tab. */
  readonly anchor?: string | undefined;
}

interface Props {
  readonly selectedIndex: number;
  readonly onTap: (previousIndex: number, tappedIndex: number) => void;
  readonly items: readonly NavBarItem[];
}

/** The tabs along the lower edge. The bar shows what its owner says is selected, and reports taps. */
export const BottomNavBar = observer(function BottomNavBar({ selectedIndex, onTap, items }: Props) {
  return (
    <nav
      className={styles.bar}
      style={{ "--count": items.length, "--selected": selectedIndex } as CSSProperties}
    >
      <span className={styles.indicator} data-hidden={!items[selectedIndex]?.icon} />
      {items.map(({ label, icon, activeIcon, anchor }, index) => {
        const isSelected = index === selectedIndex;
        return (
          <button
            key={label}
            type="button"
            className={styles.tab}
            aria-current={isSelected ? "page" : undefined}
            data-anchor={anchor}
            onClick={() => onTap(selectedIndex, index)}
          >
            <span className={styles.icon}>{isSelected ? activeIcon : icon}</span>
            <span className={styles.label}>{label}</span>
          </button>
        );
      })}
    </nav>
  );
});
