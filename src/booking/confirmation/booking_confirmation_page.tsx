import { observer } from "mobx-react-lite";
import { confirmationLoadingScreen } from "#/booking/config/loading_screens";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppPage } from "#/design/base/page/app_page";
import { LoadingOverlay } from "#/design/base/panels/loading_overlay";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { BookingLoadingView } from "#/design/forms/waiting/booking_loading_view";
import { useCtrl } from "#/toolkit/entry_context";
import { ownText } from "#/toolkit/own_text";
import type { Provide } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import { BookingConfirmationCtrl } from "./booking_confirmation_ctrl";
import { BookingConfirmationContent } from "./views/confirmation_content";
import { HoldPaymentPanel } from "./views/hold_payment_panel";

export const provide: Provide<"/booking_confirmation_page"> = (scope, { paymentStatusData }) =>
  scope.provide(BookingConfirmationCtrl, () => new BookingConfirmationCtrl(paymentStatusData));

/** People have paid: here they read that they will fly, and all of what they have booked. */
export default observer(function BookingConfirmationPage() {
  const page = useCtrl(BookingConfirmationCtrl);
  const { isBusy, failure, shown, canPayRest } = page;
  const title = translate("booking_confirmation_title");
  const isEmpty = !shown.data;
  const isFirstAnswer = isBusy && !failure && !page.confirmation;
  return (
    <AppPage
      title={title}
      leading={null}
      trailing={
        <TapArea label={ownText`close ${title}`} onTap={() => page.closeConfirmation()}>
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
          onRetry: () => page.retryConfirmation(),
        }
      }
      footer={canPayRest && !isBusy && <HoldPaymentPanel />}
    >
      <BookingConfirmationContent />
      {isBusy && <Waiting />}
    </AppPage>
  );
});

/** The screen during the wait for the confirmation: the airline's own, with whatever it says there. */
const Waiting = observer(function Waiting() {
  const { booking } = useCtrl(BookingConfirmationCtrl);
  const { title, description, image } = confirmationLoadingScreen(booking.paymentPageConfig);
  return (
    <LoadingOverlay>
      {(title || description || image) && (
        <BookingLoadingView title={title} message={description} imageUrl={image} />
      )}
    </LoadingOverlay>
  );
});
