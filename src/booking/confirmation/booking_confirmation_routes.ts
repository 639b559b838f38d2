import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { routes } from "#/toolkit/routes";
import type { PaymentResult } from "#/web/view/calls/payment_result";

declare module "#/toolkit/routes" {
  interface RouteArguments {
    "/booking_confirmation_page": {
      /** Without a payment there is nothing to confirm, so no link can open this page. */
      paymentStatusData: PaymentResult;
      bookingStateDataProvider?: BookingStateDataProvider | undefined;
    };
  }
}

export const bookingConfirmationRoutes = routes({
  "/booking_confirmation_page": {
    load: () => import("./booking_confirmation_page"),
    args: { paymentStatusData: "object", bookingStateDataProvider: "object?" },
    needsBooking: "to read",
    opensByLink: false,
  },
});
