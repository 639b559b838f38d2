import { observer } from "mobx-react-lite";
import { cssSize } from "#/design/base/pictures/css_values";
import styles from "./fare_selection_skeleton.module.css";

/** What stands in the place of the date strip. */
export const DateStripSkeleton = observer(function DateStripSkeleton() {
  return (
    <div className={styles.strip} aria-hidden>
      {[1, 2, 3].map((day) => (
        <div key={day}>{bars([undefined, 24], [undefined, 24])}</div>
      ))}
    </div>
  );
});

/** What stands in the place of the flights. */
export const FareSelectionSkeleton = observer(function FareSelectionSkeleton() {
  return (
    <div className={styles.list} aria-hidden>
      {bars([65, 18], [167, 22], [121, 18])}
      <div className={styles.chips}>
        {[1, 2].map((cabin) => (
          <div key={cabin}>{bars([72, 22], [104, 16])}</div>
        ))}
      </div>
      <div className={styles.row}>
        {bars([94, 20])}
        <div>{bars([34, 20], [34, 20], [34, 20])}</div>
      </div>
      <FlightCard />
      <FlightCard hasTags />
    </div>
  );
});

const FlightCard = observer(function FlightCard({ hasTags }: { hasTags?: boolean }) {
  return (
    <div className={styles.card}>
      {hasTags && <div className={styles.tags}>{bars([71, 18], [71, 18], [71, 18])}</div>}
      <div className={styles.flight}>
        <div className={styles.stop}>{bars([100, 22], [43, 18], [71, 18], [71, 18])}</div>
        <div className={styles.way}>{bars([undefined, 18])}</div>
        <div className={styles.stop}>{bars([100, 22], [43, 18], [71, 18], [71, 18])}</div>
      </div>
      <div className={styles.price}>{bars([115, 18], [64, 20])}</div>
    </div>
  );
});

/** Plain bars: there are too many for each to shimmer by itself. */
const bars = (...sizes: readonly (readonly [width: number | undefined, height: number])[]) =>
  sizes.map(([width, height], place) => (
    <span
      // biome-ignore lint/suspicious/noArrayIndexKey: they never change
      key={place}
      className={styles.bar}
      style={{ inlineSize: cssSize(width ?? "100%"), blockSize: cssSize(height) }}
    />
  ));
