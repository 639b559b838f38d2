import { observer } from "mobx-react-lite";
import styles from "./sitter_card.module.css";

interface Props {
  name: string;
  /** The number of their seat. Without one, they have none yet. */
  seatNumber: string | undefined;
  /** The kind of their seat, or what it costs. */
  details: string;
}

/** One of the people who need a seat, with the seat that they have. */
export const SitterCard = observer(function SitterCard({ name, seatNumber, details }: Props) {
  return (
    <span className={styles.card}>
      <span className={styles.seat} data-chosen={Boolean(seatNumber)}>
        {seatNumber ?? "--"}
      </span>
      <span className={styles.lines}>
        <span className={styles.name}>{name}</span>
        {details && <span className={styles.kind}>{details}</span>}
      </span>
    </span>
  );
});
