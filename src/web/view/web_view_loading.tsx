import { observer } from "mobx-react-lite";
import { resolveResourcePath } from "#/core/assets/resource_kit";
import { AnimationView } from "#/design/base/pictures/animation_view";
import { translate } from "#/toolkit/translations";
import styles from "./web_view_loading.module.css";

/** What covers a hosted page until it is there. */
export const WebViewLoading = observer(function WebViewLoading({
  isBookingFlow,
}: {
  isBookingFlow: boolean;
}) {
  return (
    <div className={styles.view} role="status">
      <img className={styles.background} src={resolveResourcePath("splash_bg.png")} alt="" decoding="async" />
      <div className={styles.loader}>
        <AnimationView name="sorvel-loading.json" height={275} />
      </div>
      <p>{translate("loading_label")}</p>
      {isBookingFlow && <p>{translate("booking_payment_loader_label")}</p>}
    </div>
  );
});
