import { observer } from "mobx-react-lite";
import { pageBanners } from "#/booking/config/banners";
import { BookingConfirmationCtrl } from "#/booking/confirmation/booking_confirmation_ctrl";
import { PlaceholderContentRow } from "#/booking/shared/banners/placeholder_content_row";
import type { PlaceholderPosition } from "#/booking/shared/banners/placeholder_content_view";
import { BookingBoundCard } from "#/booking/shared/cards/booking_bound_card";
import { ContactCard } from "#/booking/shared/cards/contact_card";
import { describeBound } from "#/booking/shared/flights/bound_texts";
import { openTripDetails } from "#/booking/shared/flights/open_trip_details";
import { NoticeBox } from "#/design/base/notices/notice_box";
import { NoticeType } from "#/design/base/notices/notice_frame";
import { useScrollToError } from "#/design/forms/use_scroll_to_error";
import { useCtrl } from "#/toolkit/entry_context";
import { translate } from "#/toolkit/translations";
import { useFirstPicture } from "#/toolkit/use_first_picture";
import styles from "./confirmation_content.module.css";
import { ConfirmationHeaderCard } from "./confirmation_header_card";
import { ConfirmationPassengersCard } from "./confirmation_passengers_card";
import { ConfirmationQuickLinksCard } from "./confirmation_quick_links_card";
import { ConfirmationServicesList } from "./confirmation_services_list";
import { ConfirmationStatus } from "./confirmation_status";
import { PaymentSummaryCard } from "./payment_summary_card";

/** The content of the confirmation: all of a booking, the most important first. */
export const BookingConfirmationContent = observer(function BookingConfirmationContent() {
  const page = useCtrl(BookingConfirmationCtrl);
  const { booking, trip, paymentError } = page;
  const isFirstPicture = useFirstPicture(page);
  const notice = useScrollToError(paymentError);
  return (
    <div className={styles.content}>
      <ConfirmationHeaderCard />
      {paymentError && (
        <div ref={notice}>
          <NoticeBox
            type={NoticeType.error}
            title={paymentError.title}
            message={paymentError.description}
            code={paymentError.correlationId}
          />
        </div>
      )}
      <ConfirmationStatus />
      {!isFirstPicture && (
        <>
          <Banners position="top" />
          <section className={styles.section}>
            <h2>{translate("booking_confirmation_your_flight")}</h2>
            {trip.bounds.map((bound, place) => (
              <BookingBoundCard
                key={bound.airBoundId ?? place}
                texts={describeBound(bound, place, trip.dictionaries, booking)}
                onDetails={() => openTripDetails(trip)}
              />
            ))}
          </section>
          <section className={styles.section}>
            <h2>{translate("booking_confirmation_passenger")}</h2>
            <ConfirmationPassengersCard />
            {page.contacts.map((contact) => (
              <ContactCard key={contact.title} {...contact} />
            ))}
          </section>
          <ConfirmationServicesList />
          <PaymentSummaryCard />
          <ConfirmationQuickLinksCard />
          <Banners position="bottom" />
        </>
      )}
    </div>
  );
});

const Banners = observer(function Banners({ position }: { position: PlaceholderPosition }) {
  const { config } = useCtrl(BookingConfirmationCtrl);
  const banners = pageBanners(config?.placeholderContent, position);
  return (
    <div className={styles.banners}>
      {/* Always as at the bottom: what prices don't include is no news to who has paid. */}
      <PlaceholderContentRow banners={banners} position="bottom" onTap={() => {}} />
    </div>
  );
});
