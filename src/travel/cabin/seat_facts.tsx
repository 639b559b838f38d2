import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { TagChip } from "#/design/base/panels/tag_chip";
import { useTitleId } from "#/toolkit/entry_context";
import { ownText } from "#/toolkit/own_text";
import { translate } from "#/toolkit/translations";
import styles from "./seat_facts.module.css";
import { seatInfoOf } from "./seat_legend";

interface Props {
  /** The name of whoever is to sit there. */
  name: string;
  seatNumber: string;
  price: ReactNode;
  characteristicsCodes: readonly string[];
}

/** The head of a seat's sheet: for whom, which one, what it costs and what is special about it. */
export const SeatFacts = observer(function SeatFacts(seat: Props) {
  return (
    <header className={styles.facts}>
      <h2 id={useTitleId()} className={styles.title}>
        <span className={styles.for}>{ownText`Seat for`}</span> <span>{seat.name}</span>
      </h2>
      <div className={styles.row}>
        <p className={styles.seat}>
          <span className={styles.number}>{seat.seatNumber}</span>
          <span>{seat.price}</span>
        </p>
        <ul className={styles.chips}>
          {seatInfoOf(seat.characteristicsCodes).map(({ label }) => (
            <li key={label}>
              <TagChip
                text={translate(label).toUpperCase()}
                backgroundColor="primary1.exlight"
                textStyle={{ type: "b3b", color: "primary1.dark" }}
              />
            </li>
          ))}
        </ul>
      </div>
    </header>
  );
});
