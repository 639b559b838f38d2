import { observer } from "mobx-react-lite";
import { cssSize, type Size } from "./css_values";
import styles from "./shimmer_box.module.css";

interface Props {
  width?: Size;
  height: Size;
  /** In designed pixels. */
  radius?: number;
  shape?: "rectangle" | "circle";
}

/** Stands where something is still loading. */
export const ShimmerBox = observer(function ShimmerBox(box: Props) {
  const { width = "100%", height, radius = 8, shape } = box;
  const borderRadius = shape === "circle" ? "50%" : cssSize(radius);
  return (
    <span
      className={styles.box}
      style={{ inlineSize: cssSize(width), blockSize: cssSize(height), borderRadius }}
      aria-hidden
    />
  );
});
