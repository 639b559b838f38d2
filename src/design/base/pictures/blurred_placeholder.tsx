import { observer } from "mobx-react-lite";
import { resolveResourcePath } from "#/core/assets/resource_kit";
import styles from "./blurred_placeholder.module.css";

/** Something like a picture out of focus, for the box of one that is on its way. */
export const BlurredPlaceholder = observer(function BlurredPlaceholder() {
  return (
    <img className={styles.blurred} src={resolveResourcePath("picture_blur.webp")} alt="" draggable={false} />
  );
});
