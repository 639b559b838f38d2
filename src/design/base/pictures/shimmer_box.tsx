import { memo } from "react";
import { cssSize, type Size } from "./css_values";
import styles from "./shimmer_box.module.css";

interface Props {
  width?: Size;
  height: Size;
  /** The radius of the corners in pixels, at the usual type size. */
  radius?: number;
  shape?: "rectangle" | "circle";
}

/** A box that stands where something is still loading. */
export const ShimmerBox = memo(function ShimmerBox(box: Props) {
  const { width = "100%", height, radius = 8, shape } = box;
  const borderRadius = shape === "circle" ? "50%" : cssSize(radius);
  return (
    <span
      className={styles.box}
      style={{ inlineSize: cssSize(width), blockSize: cssSize(height), borderRadius }}
      aria-hidden
      aria-busy
    />
  );
});

/**
 * Several shimmering boxes below each other. One light passes over all: each light of its own costs a slow phone a millisecond.
 */
export const ShimmerList = memo(function ShimmerList(list: {
  boxes: readonly Pick<Props, "width" | "height">[];
}) {
  return (
    <div className={styles.list} aria-hidden aria-busy>
      {list.boxes.map(({ width, height }, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: they have nothing else, and never change places
        <span key={place} style={{ inlineSize: width && cssSize(width), blockSize: cssSize(height) }} />
      ))}
    </div>
  );
});
