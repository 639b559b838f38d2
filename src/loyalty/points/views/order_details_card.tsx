import { observer } from "mobx-react-lite";
import styles from "./order_details_card.module.css";

/** Labels and values of an order. */
export const PointServiceOrderDetailsCard = observer(function PointServiceOrderDetailsCard({
  details,
}: {
  details: readonly (readonly [label: string, value: string | undefined])[];
}) {
  return (
    <dl className={styles.card}>
      {details.map(([label, value]) => (
        <div key={label}>
          <dt>{label}</dt>
          <dd>{value}</dd>
        </div>
      ))}
    </dl>
  );
});
