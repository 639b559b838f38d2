import { observer } from "mobx-react-lite";
import { ShimmerBox } from "#/design/base/pictures/shimmer_box";
import styles from "./trip_summary_skeleton.module.css";

/** What stands in the place of the trip while it loads. */
export const TripSummarySkeleton = observer(function TripSummarySkeleton() {
  return (
    <div className={styles.skeleton} aria-hidden>
      <Bar width={121} height={18} />
      <Bar width={167} height={20} />
      <Row widths={[94, 25]} />
      <div className={styles.card}>
        {["out", "back"].map((bound) => (
          <div key={bound}>
            <Row widths={[71, 150]} />
            <Bar width={200} height={18} />
          </div>
        ))}
      </div>
      {["passengers", "extras"].map((row) => (
        <div key={row} className={styles.card}>
          <div>
            <Row widths={[180, 25]} />
            <Bar width={103} height={18} />
          </div>
        </div>
      ))}
      <div className={styles.card}>
        <Bar height={18} />
        <Bar height={54} />
        <div className={styles.option}>
          <Bar width={20} height={20} />
          <Bar height={80} />
        </div>
      </div>
    </div>
  );
});

const Bar = observer(function Bar(bar: { width?: number; height: number }) {
  return <ShimmerBox {...bar} />;
});

const Row = observer(function Row({ widths }: { widths: readonly number[] }) {
  return (
    <div className={styles.row}>
      {widths.map((width) => (
        <Bar key={width} width={width} height={20} />
      ))}
    </div>
  );
});
