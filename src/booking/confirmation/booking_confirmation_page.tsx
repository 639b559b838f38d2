import { observer } from "mobx-react-lite";
import { pageBanners } from "#/booking/config/banners";
import { confirmationLoadingScreen } from "#/booking/config/loading_screens";
import { PlaceholderContentRow } from "#/booking/shared/banners/placeholder_content_row";
import type { PlaceholderPosition } from "#/booking/shared/banners/placeholder_content_view";
import { BookingBoundCard } from "#/booking/shared/cards/booking_bound_card";
import { ContactCard } from "#/booking/shared/cards/contact_card";
import { useScrollToError } from "#/booking/shared/errors/use_scroll_to_error";
import { describeBound } from "#/booking/shared/flights/bound_texts";
import { openTripDetails } from "#/booking/shared/flights/open_trip_details";
import { TapArea } from "#/design/base/buttons/tap_area";
import { NoticeBox } from "#/design/base/notices/notice_box";
import { NoticeType } from "#/design/base/notices/notice_frame";
import { AppPage } from "#/design/base/page/app_page";
import { LoadingOverlay } from "#/design/base/panels/loading_overlay";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { BookingLoadingView } from "#/design/forms/waiting/booking_loading_view";
import { useCtrl } from "#/toolkit/entry_context";
import type { Provide } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import { useFirstPicture } from "#/toolkit/use_first_picture";
import { BookingConfirmationCtrl } from "./booking_confirmation_ctrl";
import styles from "./booking_confirmation_page.module.css";
import { ConfirmationStatus } from "./views/confirmation_status";
import { HoldPaymentPanel } from "./views/hold_payment_panel";
import { PassengerList } from "./views/passenger_list";
import { PaymentSummaryCard } from "./views/payment_summary_card";
import { QuickLinksCard } from "./views/quick_links_card";
import { ServiceCards } from "./views/service_cards";
import { TripHeaderCard } from "./views/trip_header_card";

export const provide: Provide<"/booking_confirmation_page"> = (scope, { paymentStatusData }) =>
  scope.provide(BookingConfirmationCtrl, () => new BookingConfirmationCtrl(paymentStatusData));

/** People have paid: here they read that they will fly, and all of what they have booked. */
export default observer(function BookingConfirmationPage() {
  const page = useCtrl(BookingConfirmationCtrl);
  const { isBusy, failure, shown, isOnHold } = page;
  const title = translate("booking_confirmation_title");
  const isEmpty = !shown.data;
  const isFirstAnswer = isBusy && !failure && !page.confirmation;
  return (
    <AppPage
      title={title}
      leading={null}
      trailing={
        <TapArea label={`close ${title}`} onTap={() => page.leave()}>
          <AppSvgIcon name="home_icon" color="neutral1.base" />
        </TapArea>
      }
      loading={isFirstAnswer && <Waiting />}
      failure={
        isEmpty &&
        failure && {
          title: translate("booking_not_confirmed_title"),
          message: failure.description,
          reference: failure.correlationId,
          buttonLabel: translate("booking_error_try_again"),
          onRetry: () => page.retry(),
        }
      }
      footer={isOnHold && !isBusy && <HoldPaymentPanel />}
    >
      <Content />
      {isBusy && <Waiting />}
    </AppPage>
  );
});

/** The airline's own screen for this wait, with whatever it says there. */
const Waiting = observer(function Waiting() {
  const { booking } = useCtrl(BookingConfirmationCtrl);
  const { title, description, image } = confirmationLoadingScreen(booking.paymentPageConfig);
  return (
    <LoadingOverlay>
      {image && <BookingLoadingView title={title} message={description} imageUrl={image} />}
    </LoadingOverlay>
  );
});

const Content = observer(function Content() {
  const page = useCtrl(BookingConfirmationCtrl);
  const { booking, trip, paymentError } = page;
  const isFirstPicture = useFirstPicture(page);
  const notice = useScrollToError(paymentError);
  return (
    <div className={styles.content}>
      <TripHeaderCard />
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
            <PassengerList />
            {page.contacts.map((contact) => (
              <ContactCard key={contact.title} {...contact} />
            ))}
          </section>
          <ServiceCards />
          <PaymentSummaryCard />
          <QuickLinksCard />
          <Banners position="bottom" />
        </>
      )}
    </div>
  );
});

const Banners = observer(function Banners({ position }: { position: PlaceholderPosition }) {
  const { config } = useCtrl(BookingConfirmationCtrl);
  const banners = pageBanners(config.placeholderContent, position);
  return <PlaceholderContentRow banners={banners} position={position} onTap={() => {}} />;
});
