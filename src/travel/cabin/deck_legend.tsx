import { observer } from "mobx-react-lite";
import styles from "./deck_legend.module.css";
import { SeatSymbol } from "./seat_symbols";

export interface LegendItem {
  readonly symbol: string;
  readonly label: string;
}

/** What the symbols of a deck stand for. */
export const DeckLegend = observer(function DeckLegend({ items }: { items: readonly LegendItem[] }) {
  return (
    // biome-ignore lint/a11y/noNoninteractiveTabindex: keys have to scroll it
    <ul className={styles.legend} tabIndex={0}>
      {items.map(({ symbol, label }) => (
        <li key={symbol}>
          <SeatSymbol name={symbol} />
          {label}
        </li>
      ))}
    </ul>
  );
});
