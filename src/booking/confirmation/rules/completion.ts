import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { serviceCode } from "#/booking/model/service_codes";
import type { trackAbandonCart } from "#/booking/payment/abandoned_cart";
import { formatDateWithPattern, onPhoneClock } from "#/core/dates/date_texts";
import { cabinLabelForBookingClass } from "#/travel/lists/cabins";
import type { PaymentResult } from "#/web/view/calls/payment_result";

/** The last of the events of an abandoned cart: this one wasn't. */
export function completedCart(
  { orderDetails, createdOrder }: BookingStateDataProvider,
  { currencyCode = "", paymentAmount = "", voucherCodes }: PaymentResult,
  holdExpiry: Date | undefined,
): Parameters<typeof trackAbandonCart>[0] {
  const { airBounds = [], insurances, services = [], specialServiceRequests = [] } = orderDetails?.data ?? {};
  const bookingClass = airBounds[0]?.flights?.[0]?.bookingClass ?? "";
  const isHold = specialServiceRequests.some(({ code }) => code === "TIME");
  const yesOrNo = (flag: unknown) => (flag ? "Yes" : "No");
  return {
    p: 4,
    cabin: cabinLabelForBookingClass(bookingClass).toLowerCase(),
    pnr: createdOrder?.orderId ?? "",
    insurance: yesOrNo(insurances?.length),
    ancillary: services.map(serviceCode).filter(Boolean).join(","),
    isTime: yesOrNo(isHold),
    timePrice: isHold ? `${currencyCode}${paymentAmount}` : "0",
    timeExpiry: formatDateWithPattern(onPhoneClock(holdExpiry), "EEEE, dd MMM yyyy hh:mm") || "0",
    evoucher: yesOrNo(voucherCodes?.length),
  };
}
