import { observer } from "mobx-react-lite";
import { resolveResourcePath } from "#/core/assets/resource_kit";
import { AppToolbar } from "#/design/base/bars/app_toolbar";
import { ErrorStateView } from "#/design/base/notices/error_state_view";
import { AnimationView } from "#/design/base/pictures/animation_view";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { buildPngAssetImage } from "#/design/base/pictures/png_asset_image";
import { useCtrl } from "#/toolkit/entry_context";
import { appNavigator } from "#/toolkit/navigator";
import type { Provide } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import { BookingDspEntryCtrl } from "./booking_dsp_entry_ctrl";
import styles from "./booking_dsp_entry_page.module.css";

export const provide: Provide<"/booking_dsp_entry"> = (scope, source) =>
  scope.provide(BookingDspEntryCtrl, () => new BookingDspEntryCtrl(source));

/** Shown while a booking begins. It never stays on the stack. */
export default observer(function BookingDspEntryPage() {
  const entry = useCtrl(BookingDspEntryCtrl);
  return (
    <div className={styles.page}>
      <AppToolbar
        title={translate("book_flight_title")}
        trailing={<AppSvgIcon name="icon_close" color="neutral1.base" />}
        trailingLabel="close"
        onTrailingTap={() => appNavigator.back()}
      />
      {entry.error ? (
        <main className={styles.content}>
          <ErrorStateView
            image={buildPngAssetImage("general-error", 200)}
            title={entry.error.title}
            message={entry.error.description}
            reference={entry.error.correlationId}
            buttonLabel={translate("booking_error_try_again")}
            onRetry={() => void entry.retry()}
          />
        </main>
      ) : (
        <Loading />
      )}
    </div>
  );
});

const Loading = observer(function Loading() {
  return (
    <main className={styles.content} aria-busy>
      <img className={styles.background} src={resolveResourcePath("splash_bg.png")} alt="" />
      <div className={styles.loading}>
        <div className={styles.animation}>
          <AnimationView name="sorvel-loading.json" height="100%" />
        </div>
        <p className={styles.text} role="status">
          {translate("loading_label")}
        </p>
      </div>
    </main>
  );
});
