import { observer } from "mobx-react-lite";
import type { ComponentProps, ReactNode } from "react";
import { useScrollToError } from "#/booking/shared/errors/use_scroll_to_error";
import { ExtraServiceTerms } from "#/booking/shared/extras/extra_service_terms";
import { AppButton } from "#/design/base/buttons/app_button";
import { NoticeBox } from "#/design/base/notices/notice_box";
import { NoticeType } from "#/design/base/notices/notice_frame";
import { AppPage } from "#/design/base/page/app_page";
import { LoadingOverlay } from "#/design/base/panels/loading_overlay";
import { translate } from "#/toolkit/translations";
import type { ServicePageCtrl } from "./service_page_ctrl";
import styles from "./service_page_frame.module.css";

interface Props extends Pick<ComponentProps<typeof AppPage>, "loading" | "failure"> {
  page: ServicePageCtrl;
  /** Of the button that changes the order. */
  confirmLabel?: string;
  /** The button also works without a change, and then only closes the page. */
  confirmsAnyway?: boolean;
  children: ReactNode;
}

/** What every page for extras stands in: why a change has failed, the choices, their terms, the total and the way on. */
export const ServicePageFrame = observer(function ServicePageFrame(frame: Props) {
  const { page, loading, failure, children } = frame;
  const { title, category, route } = page.facts;
  const notice = useScrollToError(page.error);
  return (
    <AppPage title={title} loading={loading} failure={failure} footer={<Footer {...frame} />}>
      <div className={styles.content}>
        {page.error && (
          <div ref={notice}>
            <NoticeBox
              type={NoticeType.error}
              title={page.error.title}
              message={page.error.description}
              code={page.error.correlationId}
            />
          </div>
        )}
        {children}
        <ExtraServiceTerms category={category} route={route} />
      </div>
      {page.isBusy && <LoadingOverlay />}
    </AppPage>
  );
});

const Footer = observer(function Footer({ page, confirmLabel, confirmsAnyway }: Props) {
  const { total, originalTotal, currencyCode } = page.total;
  const isOpen = confirmsAnyway || page.hasChanges;
  return (
    <div className={styles.footer}>
      <p className={styles.total}>
        <span className={styles.label}>{translate("booking_total_price")}</span>
        {originalTotal !== undefined && <s>{page.amountText(originalTotal, currencyCode)}</s>}
        <span className={styles.amount} aria-live="polite">
          {page.amountText(total, currencyCode)}
        </span>
      </p>
      <div className={styles.button}>
        <AppButton
          label={confirmLabel ?? translate("check_in_lounge_access_confirm")}
          width="100%"
          onPress={isOpen ? () => page.confirm() : undefined}
        />
      </div>
    </div>
  );
});
