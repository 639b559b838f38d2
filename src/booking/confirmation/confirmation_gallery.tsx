import { observer } from "mobx-react-lite";
import { useEffect, useState } from "react";
import { LARGE_TRIP } from "#/booking/pricedetails/extras_example";
import { describeFailure } from "#/core/http/describe_failure";
import { isAborted } from "#/core/report/app_errors";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { LoadingAnimationView } from "#/design/base/pictures/loading_animation_view";
import { useEntry } from "#/toolkit/entry_context";
import { appNavigator } from "#/toolkit/navigator";
import type { PaymentResult } from "#/web/view/calls/payment_result";
import { provide } from "./booking_confirmation_page";
import { startPaidBooking } from "./paid_booking_example";
import { BookingConfirmationContent } from "./views/confirmation_content";

const openPage = (paymentStatusData: PaymentResult) =>
  void appNavigator.open("/booking_confirmation_page", { paymentStatusData });

/** What people read once they have paid. Its page has no way back but the home page. */
export default observer(function ConfirmationGallery() {
  const { scope } = useEntry();
  const [state, setState] = useState("loading");
  useEffect(() => {
    const visit = new AbortController();
    startPaidBooking(undefined, { signal: visit.signal }).then(
      (paymentStatusData) => {
        if (visit.signal.aborted) return;
        provide(scope, { paymentStatusData });
        setState("ready");
      },
      (error) => !isAborted(error) && setState(describeFailure(error).line),
    );
    return () => visit.abort();
  }, [scope]);
  if (state === "loading") return <LoadingAnimationView size={60} />;
  if (state !== "ready") return <p role="alert">{state}</p>;
  return (
    <>
      <AppSecondaryButton
        label="A booking on hold"
        onPress={() => startPaidBooking(undefined, { by: "Pay only to hold the booking" }).then(openPage)}
      />
      <AppSecondaryButton
        label="Nine people on four flights"
        onPress={() => startPaidBooking(LARGE_TRIP).then(openPage)}
      />
      <BookingConfirmationContent />
    </>
  );
});
