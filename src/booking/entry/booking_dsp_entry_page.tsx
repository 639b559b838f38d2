import { observer } from "mobx-react-lite";
import { resolveResourcePath } from "#/core/assets/resource_kit";
import { AppPage } from "#/design/base/page/app_page";
import { ToolbarCloseButton } from "#/design/base/page/toolbar_close_button";
import { AnimationView } from "#/design/base/pictures/animation_view";
import { useCtrl } from "#/toolkit/entry_context";
import type { Provide } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import { BookingDspEntryCtrl } from "./booking_dsp_entry_ctrl";
import styles from "./booking_dsp_entry_page.module.css";

export const provide: Provide<"/booking_dsp_entry"> = (scope, source) =>
  scope.provide(BookingDspEntryCtrl, () => new BookingDspEntryCtrl(source));

/** The page that is shown while a booking begins. It never stays on the stack. */
export default observer(function BookingDspEntryPage() {
  const entry = useCtrl(BookingDspEntryCtrl);
  const { error } = entry;
  return (
    <AppPage
      title={translate("book_flight_title")}
      leading={null}
      trailing={<ToolbarCloseButton />}
      loading={!error && <Loading />}
      failure={
        error && {
          title: error.title,
          message: error.description,
          reference: error.correlationId,
          buttonLabel: translate("booking_error_try_again"),
          onRetry: () => void entry.retry(),
        }
      }
    />
  );
});

const Loading = observer(function Loading() {
  return (
    <div className={styles.loading}>
      <img className={styles.background} src={resolveResourcePath("splash_bg.png")} alt="" />
      <div className={styles.content}>
        <div className={styles.animation}>
          <AnimationView name="sorvel-loading.json" height="100%" />
        </div>
        <p className={styles.text} role="status">
          {translate("loading_label")}
        </p>
      </div>
    </div>
  );
});
