import { getBookingApiService } from "#/booking/engine/booking_service";
import { BookingStateDataProvider } from "#/booking/engine/booking_state";
import type { KnownOrder, OrderKey } from "#/booking/engine/known_order";
import { callInSession } from "#/booking/engine/open_session";
import { confirmBookingOrder, fetchBookingOrder } from "#/booking/engine/order_calls";
import type { Money } from "#/booking/engine/order_money";
import type { ConfirmedOrder, OrderConfirmationResponse } from "#/booking/model/confirmed_order";
import { extrasCost } from "#/booking/model/extras_cost";
import { serviceCode } from "#/booking/model/service_codes";
import { type TripCost, tripCost } from "#/booking/model/trip_cost";
import { parseApiDateTime } from "#/core/dates/date_texts";
import { isApiErrorMap } from "#/core/http/api_error";
import { createServiceClient } from "#/core/http/api_services";
import { isRefused } from "#/core/http/is_refused";
import { buildEntryAirportIndex } from "#/travel/airports/airports";
import { BOOKING_GONE, fetchTripByReference } from "#/trips/store/trips_service";
import type { PaymentResult } from "#/web/view/calls/payment_result";
import { completeConfirmation, confirmationRequest, paidCurrency } from "./confirmation_request";
import { isIssuedTicket } from "./shown_order";

/** People look on while the airline is asked. After this time, whatever they do next asks again. */
const PATIENCE = 10_000;

interface Found extends Pick<Money, "payment"> {
  readonly event: "confirmed" | Unconfirmed;
}

/**
 * How an order stands that isn't confirmed: it has been paid, and its tickets can't be issued yet; nobody has paid so far; or
 * nobody can any more.
 */
type Unconfirmed = "paid" | "not yet" | "too late";

/**
 * Asks the airline about a payment whose page has closed without a word. What has been paid is confirmed by that, and its tickets are
 * issued. Rejects when the airline can't tell.
 */
export async function findArrivedPayment(order: KnownOrder): Promise<Found> {
  const booking = bookingOf(order);
  const { payment = NOTHING_KNOWN, isRest } = order.money;
  const answer = await confirmedOrder(order, booking, payment);
  if (answer === "not yet" || answer === "too late") return { event: answer };
  // People may have been choosing something else since.
  const known = booking.orderDetails?.data.id === order.orderId ? booking.orderDetails : undefined;
  const { chosenPaymentCurrency } = booking;
  if (answer === "paid") {
    const amount = paidAmount(tripCost({ orderDetails: known, chosenPaymentCurrency }));
    return { event: answer, payment: { ...payment, ...amount } };
  }
  const part = paidPart(answer.data);
  // The fee for a hold has been paid before.
  if (part === "nothing" || (isRest && part === "hold")) return { event: "not yet" };
  const confirmed = completeConfirmation(answer, known);
  const cost = tripCost({ orderDetails: confirmed, chosenPaymentCurrency: paidCurrency(answer) });
  const isTTTInitialPayment = part === "hold";
  const amount = isTTTInitialPayment ? extrasCost(answer.data).timeToThink : cost?.total;
  return { event: "confirmed", payment: { ...payment, isTTTInitialPayment, ...paidAmount(cost, amount) } };
}

/** What is left of an earlier run is enough to open a session with. */
export const bookingOf = ({ booking, entryRequest }: KnownOrder): BookingStateDataProvider =>
  booking ??
  new BookingStateDataProvider({
    entryPage: "/home",
    appTraceId: "",
    trace: false,
    entryRequest,
    entryAirports: buildEntryAirportIndex(undefined),
  });

const NOTHING_KNOWN: PaymentResult = { status: true, mopId: null, error: null, errorCode: null };

/** How the engine refuses to confirm an order without a payment. */
const saysNobodyHasPaid = (error: unknown): boolean => isApiErrorMap(error) && error.code === "700160";

async function confirmedOrder(
  order: KnownOrder,
  booking: BookingStateDataProvider,
  payment: PaymentResult,
): Promise<OrderConfirmationResponse | Unconfirmed> {
  const signal = AbortSignal.timeout(PATIENCE);
  const service = getBookingApiService(() => booking);
  const request = confirmationRequest(booking, payment);
  const confirm = async () => {
    const call = () => confirmBookingOrder(service, order, request, signal);
    const answer = await callInSession(booking, call, signal);
    if (!answer) throw new Error("The airline doesn't say whether the order has been paid");
    return answer;
  };
  try {
    return await confirm();
  } catch (error) {
    if (saysNobodyHasPaid(error)) return "not yet";
    if (hasNoNetwork(error)) throw error;
  }
  // An order that has been paid can fail for other reasons, too, and a moment later it doesn't. The trips know what is paid.
  const [again, trip] = await Promise.allSettled([confirm(), findTrip(order, signal)]);
  if (again.status === "fulfilled") return again.value;
  if (trip.status === "rejected") throw trip.reason;
  const { state } = trip.value;
  if (state === "paid") return "paid";
  // The trips may not have heard yet of what has just been booked.
  if (!isAnswer(again.reason)) throw again.reason;
  if (state === "gone") return "too late";
  if (saysNobodyHasPaid(again.reason)) return "not yet";
  if (isHeldForLonger(trip.value, order) && (await hasHold(order, booking, signal))) throw again.reason;
  return "not yet";
}

/** Whether people have wanted some time to think, be it that they have paid the fee for it or not. */
export async function hasHold(
  order: OrderKey,
  booking: BookingStateDataProvider,
  signal?: AbortSignal,
): Promise<boolean> {
  const service = getBookingApiService(() => booking);
  const { services = [] } = (await fetchBookingOrder(service, order, signal)).data;
  return services.some((line) => serviceCode(line) === "TIME");
}

interface FoundTrip {
  readonly state: "paid" | "on hold" | "gone";
  readonly heldUntil?: number | undefined;
}

/** What the trips know of an order. Rejects when they don't say whether it has been paid. */
export async function findTrip({ orderId, lastName }: KnownOrder, signal?: AbortSignal): Promise<FoundTrip> {
  try {
    const trip = await fetchTripByReference(createServiceClient("mobile"), orderId, { lastName }, signal);
    const { onHoldExpiry, flightType, bounds } = trip;
    if (onHoldExpiry) return { state: "on hold", heldUntil: parseApiDateTime(onHoldExpiry)?.getTime() };
    if (flightType || bounds?.length) return { state: "paid" };
  } catch (error) {
    if (isApiErrorMap(error) && error.code === BOOKING_GONE) return { state: "gone" };
    throw error;
  }
  throw new Error("The trips don't say whether the order has been paid");
}

/** Whether the trips hold a booking for longer than others: that is so once people have paid the fee for a hold. */
export const isHeldForLonger = (
  { state, heldUntil = Number.POSITIVE_INFINITY }: FoundTrip,
  { expirationDateTime }: KnownOrder,
): boolean => state === "on hold" && heldUntil > (parseApiDateTime(expirationDateTime)?.getTime() ?? 0);

const hasNoNetwork = (error: unknown): boolean => isApiErrorMap(error) && error.tag === "no_internet";

/** Whether the airline has refused something. Without a network or a token, nobody has been asked. */
export const isAnswer = (error: unknown): boolean =>
  isRefused(error) && !hasNoNetwork(error) && !(isApiErrorMap(error) && error.isUnsent);

function paidPart(order: ConfirmedOrder): "everything" | "hold" | "nothing" {
  const { travelDocuments, paymentRecords } = order;
  if (travelDocuments.some(isIssuedTicket)) return "everything";
  if (!paymentRecords.length) return "nothing";
  const fee = extrasCost(order).timeToThink;
  const paid = paymentRecords
    .flatMap(({ paymentTransactions }) => paymentTransactions)
    .map(({ amount, selectedCurrencyConversionProposal: converted }) => {
      // The amount in the order's currency.
      const { originalAmount } = converted?.conversionDetails ?? {};
      return (originalAmount ?? amount)?.value ?? 0;
    })
    .reduce((sum, value) => sum + value, 0);
  return fee && paid <= fee ? "hold" : "everything";
}

/** The amount as payment pages write it, in every language. */
function paidAmount(cost: TripCost | undefined, amount = cost?.total ?? 0): Partial<PaymentResult> {
  if (!cost) return {};
  const { orderDecimals, exchangeRate, decimals, currencyCode = "" } = cost;
  const text = ((amount / 10 ** orderDecimals) * exchangeRate).toFixed(decimals);
  return { currencyCode, paymentAmount: text, priceTotal: text };
}
