import { observer } from "mobx-react-lite";
import { resolveResourcePath } from "#/core/assets/resource_kit";
import styles from "./animation_view.module.css";
import { pictureSize, type Size } from "./css_values";

interface Props {
  /** Its extension doesn't matter: "sorvel-loading.json" is the drawing of that name. */
  name: string;
  width?: Size;
  height: Size;
}

/**
 * A packaged drawing that moves by itself, without end. The wish for less motion doesn't reach into an `<img>`, so
 * each such drawing stands still when it is addressed as "#still".
 */
export const AnimationView = observer(function AnimationView({ name, width = "100%", height }: Props) {
  const address = resolveResourcePath(name, { anyExtension: true });
  return (
    <picture className={styles.animation}>
      <source media="(prefers-reduced-motion: reduce)" srcSet={`${address}#still`} />
      <img
        src={address}
        alt=""
        draggable={false}
        style={{ inlineSize: pictureSize(width), blockSize: pictureSize(height) }}
      />
    </picture>
  );
});
