import { observer } from "mobx-react-lite";
import type { ComponentProps, ReactNode } from "react";
import { ExtraServiceTerms } from "#/booking/shared/extras/extra_service_terms";
import texts from "#/booking/shared/extras/total_built_in_texts";
import { AppButton } from "#/design/base/buttons/app_button";
import { NoticeBox } from "#/design/base/notices/notice_box";
import { NoticeType } from "#/design/base/notices/notice_frame";
import { AppPage } from "#/design/base/page/app_page";
import { LoadingOverlay } from "#/design/base/panels/loading_overlay";
import { useScrollToError } from "#/design/forms/use_scroll_to_error";
import { useSpoken } from "#/toolkit/spoken";
import { addBuiltInTexts, translate } from "#/toolkit/translations";
import { useFirstPicture } from "#/toolkit/use_first_picture";
import { FlightTabs } from "#/travel/flights/flight_tabs";
import type { ServicePageCtrl } from "./service_page_ctrl";
import styles from "./service_page_frame.module.css";

addBuiltInTexts(texts);

interface Props extends Pick<ComponentProps<typeof AppPage>, "loading" | "failure"> {
  page: ServicePageCtrl;
  /** The label of the button that changes the order. */
  confirmLabel?: string;
  /** The label above the total. */
  totalLabel?: string;
  /** Whether the button also works without a change, and then only closes the page. */
  confirmsAnyway?: boolean;
  /** The choices. With tabs, they stand below the selected one. */
  children: ReactNode;
}

/**
 * The frame of every page for extras: its tabs, why a change has failed, the choices, their terms, the total and the way on.
 */
export const ServicePageFrame = observer(function ServicePageFrame(frame: Props) {
  const { page, loading, failure } = frame;
  return (
    <AppPage
      title={page.facts.title}
      loading={loading || page.work.current === "reading the order"}
      failure={failure}
      footer={<Footer {...frame} />}
    >
      {page.tabs.length ? (
        <Tabs page={page}>
          <Content {...frame} />
        </Tabs>
      ) : (
        <Content {...frame} />
      )}
      {page.work.current === "changing the order" && <LoadingOverlay />}
    </AppPage>
  );
});

const Content = observer(function Content({ page, children }: Props) {
  const { category, route } = page.facts;
  const notice = useScrollToError(page.work.failure);
  const isFirstPicture = useFirstPicture(page);
  return (
    <div className={styles.content}>
      {page.work.failure && (
        <div ref={notice}>
          <NoticeBox
            type={NoticeType.error}
            title={page.work.failure.title}
            message={page.work.failure.description}
            code={page.work.failure.correlationId}
          />
        </div>
      )}
      {children}
      {!isFirstPicture && <ExtraServiceTerms category={category} route={route} />}
    </div>
  );
});

const Tabs = observer(function Tabs({ page, children }: Pick<Props, "page" | "children">) {
  const { tabs, selectedTab } = page;
  return (
    <div className={styles.tabs}>
      <FlightTabs flights={tabs} selected={selectedTab} onSelect={(tab) => page.selectTab(tab)}>
        {children}
      </FlightTabs>
    </div>
  );
});

const Footer = observer(function Footer(footer: Props) {
  const { page, confirmLabel, totalLabel, confirmsAnyway } = footer;
  const { total, originalTotal, currencyCode } = page.total;
  const isOpen = confirmsAnyway || page.hasChanges;
  const label =
    totalLabel ?? translate(page.tabs.length > 1 ? "booking_total_all_flights" : "booking_total_price");
  const amount = page.isFree ? translate("booking_free_charge") : page.amountText(total, currencyCode);
  useSpoken(`${label} ${amount}`);
  const showNext = () => {
    page.trackTap("Next");
    page.selectTab(page.selectedTab + 1);
  };
  return (
    <div className={styles.footer}>
      <p className={styles.total}>
        <span className={styles.label}>{label}</span>
        {originalTotal !== undefined && <s>{page.amountText(originalTotal, currencyCode)}</s>}
        <span className={styles.amount}>{amount}</span>
      </p>
      {/* A new button for each tab: a second quick tap on "Next" isn't meant for what comes in its place. */}
      <div key={page.selectedTab} className={styles.button}>
        {page.hasNextTab ? (
          <AppButton label={translate("check_in_lounge_access_next")} width="100%" onPress={showNext} />
        ) : (
          <AppButton
            label={confirmLabel ?? translate("check_in_lounge_access_confirm")}
            width="100%"
            onPress={isOpen ? () => page.confirm() : undefined}
          />
        )}
      </div>
    </div>
  );
});
