import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { GroupedVirtuoso } from "react-virtuoso";
import { groupSizes, type LetterEntry } from "./letter_groups";
import styles from "./letter_rows.module.css";

interface Props<Item> {
  entries: readonly LetterEntry<Item>[];
  /** The place of the entry to begin at, or -1. */
  current: number;
  drawRow: (entry: LetterEntry<Item>) => ReactNode;
}

function Rows<Item>({ entries, current, drawRow }: Props<Item>) {
  const sizes = groupSizes(entries);
  const letterOf = (group: number) => {
    const before = sizes.slice(0, group).reduce((sum, size) => sum + size, 0);
    return entries[before]?.letter;
  };
  return (
    <GroupedVirtuoso
      className={styles.rows}
      data-picker-rows
      tabIndex={-1}
      groupCounts={sizes}
      groupContent={(group) => <div className={styles.heading}>{letterOf(group)}</div>}
      itemContent={(place) => {
        const entry = entries[place];
        const isLast = place < entries.length - 1 && entry?.letter !== entries[place + 1]?.letter;
        return (
          <div className={styles.row} data-last={isLast}>
            {entry && drawRow(entry)}
          </div>
        );
      }}
      initialTopMostItemIndex={current > 0 ? { index: current, align: "center" } : 0}
      increaseViewportBy={200}
    />
  );
}

/** The rows of a long list. Only those in sight are drawn, and their heading stays above them. */
export const LetterRows = observer(Rows) as typeof Rows;
