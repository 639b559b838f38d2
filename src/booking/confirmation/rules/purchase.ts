import type { trackPurchase } from "#/analytics/commerce_events";
import { BOOKING_SITE_SECTION } from "#/analytics/experience_event";
import { productAnalytics, type XdmProductListItem } from "#/analytics/xdm_event";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import type { AirBound } from "#/booking/model/air_bound";
import { bundledLineIds } from "#/booking/model/bundled_lines";
import { currencyDecimals, findDictionaryFlight } from "#/booking/model/order_facts";
import { buildBookingAnalyticsContext } from "#/booking/shared/tracking/booking_analytics_context";
import {
  type ChosenFare,
  flightLine,
  insuranceLines,
  seatLines,
  serviceLines,
} from "#/booking/shared/tracking/product_items";
import { formatDateWithPattern, parseApiDateTime } from "#/core/dates/date_texts";
import { translate } from "#/toolkit/translations";
import { cabinLabelForBookingClass } from "#/travel/lists/cabins";
import type { PaymentResult } from "#/web/view/calls/payment_result";

type Purchase = Parameters<typeof trackPurchase>[0];

/** What the airline's reports learn of a payment: what was bought, and how it was paid. */
export function buildPurchase(state: BookingStateDataProvider, payment: PaymentResult): Purchase {
  const { flightInfo = {} } = buildBookingAnalyticsContext(state);
  const { mopLabel = "", cardVendor = "", cardBin = "", ppId = "" } = payment;
  const isCard = mopLabel === "label_mop_creditcard" || mopLabel === "label_mop_creditcardtok";
  const hyphenated = (text: string) => text.toLowerCase().replaceAll(" ", "-");
  // Not every payment page tells how people have paid.
  const method = mopLabel && hyphenated(translate(`booking_${mopLabel}`));
  const other = mopLabel === "label_voucher" ? "voucher-payment" : `alternative-payment:${method}`;
  const paymentType = isCard ? `credit-card:${hyphenated(cardVendor)}` : other;
  const { airBounds: bounds = [], services } = state.orderDetails?.data ?? {};
  const bundled = bundledLineIds({ services });
  return {
    pageName: "/booking_confirmation_page",
    siteSection: BOOKING_SITE_SECTION,
    flightInfo,
    productListItems: [
      ...insuranceLines(state),
      ...seatLines(state),
      ...serviceLines(state, ({ id = "" }) => !bundled.has(id)),
      ...bounds.map((bound, place) =>
        ticketLine(bound, place, state, { ppId, officeId: flightInfo.officeID }),
      ),
    ],
    order: {
      currencyCode: payment.currencyCode ?? "",
      priceTotal: decimalOf(payment.priceTotal),
      payments: [
        { paymentAmount: decimalOf(payment.paymentAmount), paymentType, binRange: isCard ? cardBin : "" },
      ],
      purchaseID: ppId,
      mcpCurrency: state.chosenPaymentCurrency?.currencyCode ?? "Not Selected",
    },
  };
}

/** An amount such as "1,234.50" as a number. Nothing for what is no number. */
function decimalOf(amount = "0"): number | undefined {
  const value = Number(amount.replaceAll(",", ""));
  return Number.isFinite(value) ? value : undefined;
}

interface Reference {
  readonly ppId: string;
  readonly officeId: string | null | undefined;
}

function ticketLine(
  bound: AirBound,
  place: number,
  state: BookingStateDataProvider,
  { ppId, officeId }: Reference,
): XdmProductListItem {
  const { data, dictionaries } = state.orderDetails ?? {};
  const { originLocationCode: origin = "", destinationLocationCode: destination = "", flights = [] } = bound;
  const travelers = data?.travelers ?? [];
  const chosen: ChosenFare | undefined = state.selectedAirBounds.get(place);
  const line = flightLine(chosen, [origin, destination], travelers.length);
  const decimals = currencyDecimals(line.currencyCode ?? undefined, chosen?.dictionaries);
  const base = (chosen?.airBound?.prices?.totalPrice?.base ?? 0) / 10 ** decimals;
  const countOf = (type: string) =>
    travelers.filter(({ passengerTypeCode }) => passengerTypeCode === type).length;
  const countryOf = (airport: string) => dictionaries?.location?.[airport]?.countryCode ?? "";
  const flightOf = (id = "") => findDictionaryFlight({ dictionaries }, id);
  const departure = utcDay(flightOf(flights[0]?.id)?.departure?.dateTime);
  const arrival = utcDay(flightOf(flights.at(-1)?.id)?.arrival?.dateTime);
  const { fareFamilyCode = "", bookingClass = "" } = flights[0] ?? {};
  return {
    ...line,
    _experience: productAnalytics(
      {
        eVar36: data?.id,
        eVar37: departure,
        eVar38: arrival,
        eVar39: `ddte:${departure}/dapc:${origin}/dcoc:${countryOf(origin)}/dcic:${destination}`,
        eVar40: `adte:${arrival}/aapc:${destination}/acoc:${countryOf(destination)}/acic:${origin}`,
        eVar41: `${fareFamilyCode}:${cabinLabelForBookingClass(bookingClass)}`,
        eVar42: officeId ?? "",
        eVar43: `tot:${travelers.length}/adt:${countOf("ADT")}/c15:${countOf("C15")}/chd:${countOf("CHD")}/inf:${countOf("INF")}`,
      },
      {
        event7: { id: ppId, value: Math.trunc((line.priceTotal ?? 0) - base) },
        event8: { id: ppId, value: Math.trunc(base) },
      },
    ),
  };
}

const utcDay = (dateTime: string | undefined): string =>
  formatDateWithPattern(parseApiDateTime(dateTime) ?? new Date(), "dd-MM-yyyy");
