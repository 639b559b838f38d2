import { observer } from "mobx-react-lite";
import { resolveImageSource } from "#/core/assets/resource_kit";
import { LoadingAnimationView } from "#/design/base/pictures/loading_animation_view";
import { Picture } from "#/design/base/pictures/picture";
import { ownText } from "#/toolkit/own_text";
import styles from "./booking_loading_view.module.css";

interface Props {
  title?: string;
  message?: string;
  imageUrl?: string;
}

/** What people see while the booking engine works. It is the content of a `LoadingOverlay`. */
export const BookingLoadingView = observer(function BookingLoadingView(loading: Props) {
  const { title = "", message = "", imageUrl = "" } = loading;
  return (
    <div className={styles.view}>
      <img className={styles.flower} src={resolveImageSource("flower")} alt="" />
      <img className={styles.airline} src={resolveImageSource("talvora_air")} alt="Talvora" />
      {imageUrl && (
        <div className={styles.picture}>
          <Picture
            address={imageUrl}
            width="100%"
            height="100%"
            fit="contain"
            fallbackView={<span className={styles.failed}>{ownText`Failed to load image`}</span>}
          />
        </div>
      )}
      <div className={styles.texts} role="status">
        <p className={styles.title}>{title}</p>
        <p className={styles.message}>{message}</p>
      </div>
      <div className={styles.foot}>
        <img src={resolveImageSource("footer")} alt="" />
        <LoadingAnimationView />
      </div>
    </div>
  );
});
