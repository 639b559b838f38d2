import { confirmationRequest } from "#/booking/confirmation/rules/confirmation_request";
import { isIssuedTicket } from "#/booking/confirmation/rules/shown_order";
import { getBookingApiService } from "#/booking/engine/booking_service";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { confirmBookingOrder } from "#/booking/engine/order_calls";
import { extrasCost } from "#/booking/model/extras_cost";
import type { CreatedOrder } from "#/booking/model/order";
import { type TripCost, tripCost } from "#/booking/model/trip_cost";
import { isApiErrorMap } from "#/core/http/api_error";
import { isRefused } from "#/core/http/is_refused";
import type { PaymentResult } from "#/web/view/calls/payment_result";

/** People look on while the airline is asked. After this time, whatever they do next asks again. */
const PATIENCE = 10_000;

interface Options {
  /** The rest of a booking on hold: its fee has been paid, so only tickets tell of more. */
  readonly isOnHold?: boolean | undefined;
}

/**
 * Asks the airline about a payment whose page has closed without a word: only what has been paid is confirmed. Nothing if nobody
 * has paid. Rejects when the airline doesn't answer, and `mayBePaid` stays.
 */
export async function findUnreportedPayment(
  order: Pick<CreatedOrder, "orderId" | "lastName">,
  booking: BookingStateDataProvider,
  { isOnHold = false }: Options = {},
): Promise<PaymentResult | undefined> {
  const service = getBookingApiService(() => booking);
  const cost = tripCost(booking);
  const request = confirmationRequest(booking, NOTHING_KNOWN);
  try {
    const answer = await confirmBookingOrder(service, order, request, AbortSignal.timeout(PATIENCE));
    const data = answer?.data;
    // Nobody who may have paid loses the order, or pays again.
    if (!data) throw new Error("The airline doesn't say whether the order has been paid");
    booking.mayBePaid = false;
    const hasTickets = data.travelDocuments.some(isIssuedTicket);
    if (!hasTickets && (isOnHold || !data.paymentRecords.length)) return undefined;
    const { timeToThink: holdFee } = extrasCost(data);
    const isTTTInitialPayment = !isOnHold && !hasTickets && holdFee > 0;
    const amount = isTTTInitialPayment ? holdFee : cost?.total;
    return { ...NOTHING_KNOWN, isTTTInitialPayment, ...paidAmount(cost, amount) };
  } catch (error) {
    // Without a network, nobody has been asked.
    if (!isRefused(error) || (isApiErrorMap(error) && error.tag === "no_internet")) throw error;
    // It stays possible: an order that has been paid can be refused for other reasons, too.
    return undefined;
  }
}

const NOTHING_KNOWN: PaymentResult = { status: true, mopId: null, error: null, errorCode: null };

/** As payment pages write it, in every language. */
function paidAmount(cost: TripCost | undefined, amount = 0): Partial<PaymentResult> {
  if (!cost) return {};
  const { orderDecimals, exchangeRate, decimals, currencyCode = "" } = cost;
  const text = ((amount / 10 ** orderDecimals) * exchangeRate).toFixed(decimals);
  return { currencyCode, paymentAmount: text, priceTotal: text };
}
