import { observer } from "mobx-react-lite";
import type { LoadingScreen } from "#/booking/config/loading_screens";
import { LoadingOverlay } from "#/design/base/panels/loading_overlay";
import { AppImage } from "#/design/base/pictures/app_image";
import { LoadingAnimationView } from "#/design/base/pictures/loading_animation_view";
import { ownText } from "#/toolkit/own_text";
import styles from "./booking_loading_overlay_entry.module.css";

/**
 * The loading screen that covers everything between two pages of a booking, for as long as it is drawn: `{isLoading &&
 * <BookingLoadingOverlayEntry {...loadingScreen(config?.passengerPage)} />}`
 */
export const BookingLoadingOverlayEntry = observer(function BookingLoadingOverlayEntry({
  title,
  description,
  image,
}: Partial<LoadingScreen>) {
  return (
    <LoadingOverlay>
      <div className={styles.screen}>
        {image ? (
          <div className={styles.picture}>
            <AppImage
              source={image}
              width="100%"
              height="100%"
              fit="contain"
              fallbackView={<span className={styles.missing}>{ownText`Failed to load image`}</span>}
            />
          </div>
        ) : (
          <LoadingAnimationView />
        )}
        {title && <p className={styles.title}>{title}</p>}
        {description && <p className={styles.description}>{description}</p>}
      </div>
    </LoadingOverlay>
  );
});
