import { memo } from "react";
import { resolveResourcePath } from "#/core/assets/resource_kit";
import styles from "./animation_view.module.css";
import { pictureSize, type Size } from "./css_values";
import { drawMoving } from "./packaged_icons";

interface Props {
  /** The name of the drawing. Its extension doesn't matter: "sorvel-loading.json" is the drawing of that name. */
  name: string;
  width?: Size;
  height: Size;
}

/**
 * A packaged drawing that moves by itself. It lies in the page and not in an `<img>`, which a slow phone paints anew
 * for each picture: people would wait the longer for what it stands for.
 */
export const AnimationView = memo(function AnimationView({ name, width = "100%", height }: Props) {
  const address = resolveResourcePath(name, { anyExtension: true });
  return (
    <span
      key={address}
      ref={(frame) => void drawMoving(frame, address)}
      className={styles.animation}
      style={{ inlineSize: pictureSize(width), blockSize: pictureSize(height) }}
      aria-hidden
    />
  );
});
