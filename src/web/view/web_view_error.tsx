import { observer } from "mobx-react-lite";
import { ErrorStateView } from "#/design/base/notices/error_state_view";
import { buildPngAssetImage } from "#/design/base/pictures/png_asset_image";
import { RefreshableView } from "#/design/base/refresh/refreshable_view";
import { useCtrl } from "#/toolkit/entry_context";
import { translate } from "#/toolkit/translations";
import { WebViewCtrl } from "./web_view_ctrl";
import styles from "./web_view_page.module.css";

/** What lies over a hosted page that couldn't be reached. Pulled down, it tries again. */
export const WebViewError = observer(function WebViewError() {
  const page = useCtrl(WebViewCtrl);
  const isPayment = page.isBookingFlow;
  return (
    <div className={styles.error}>
      <RefreshableView onRefresh={() => page.retry()}>
        <ErrorStateView
          image={buildPngAssetImage("no-internet", 200)}
          title={translate(isPayment ? "booking_not_confirmed_title" : "webview_unreachable_title")}
          message={translate(isPayment ? "booking_not_confirmed_desc" : "webview_unreachable_desc")}
          buttonLabel={translate(isPayment ? "booking_retry_payment" : "alert_try_again")}
          isLoading={page.isRetrying}
          onRetry={() => page.retry()}
        />
      </RefreshableView>
    </div>
  );
});
