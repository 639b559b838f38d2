import type * as v from "valibot";
import type { OrderConfirmationResponse } from "#/booking/model/confirmed_order";
import { fail } from "../core/failure";
import { Service } from "../core/service";
import { type Booking, bookings } from "../trips/bookings";
import { servicesOf } from "./bundles";
import { decimalsOf, exchangeRate } from "./fares";
import { isOnHold, type Order, orderOf, type Payment, pricesOf } from "./orders";
import { currencyOfSale, dictionariesOf } from "./served_bounds";
import { needsSession } from "./sessions";
import { threeLetterCodes } from "./three_letter_codes";

type Confirmation = v.InferInput<typeof OrderConfirmationResponse>;

export const service = new Service();

/** Last names with which the first confirmation of a payment fails. */
const FAILURES: Readonly<Record<string, string>> = { DELAYED: "700170", STUCK: "600040" };

service.engine.post("/booking/orders/:id/confirmation", async (call): Promise<Confirmation | Response> => {
  needsSession(call);
  const order = await orderOf(call, call.param("id"));
  const payment = order.payments.at(-1) ?? fail(400, "700160", "Nobody has paid for this order");
  const booking = call.memory(bookings).get(order.id) ?? fail(404, "700120", "There is no such booking");
  const isFirst = ++order.confirmations === 1;
  const name = order.lastName.toUpperCase();
  const failure = isFirst && FAILURES[name];
  if (failure) fail(400, failure, "The first confirmation fails, as this last name asks for");
  if (!isOnHold(order)) delete booking.heldUntil;
  if (isFirst && name === "UNANSWERED") return call.connection.breakOff();
  if (name === "WORDLESS") return call.context.json({});
  return {
    data: confirmed(order, payment, booking),
    dictionaries: {
      ...dictionariesOf(order.offers, call.language),
      currency: Object.fromEntries(
        [currencyOfSale(order.offers), payment.currency ?? []].flat().map((code) => [
          code,
          {
            name: new Intl.DisplayNames(call.language, { type: "currency" }).of(code),
            decimalPlaces: decimalsOf(code),
          },
        ]),
      ),
    },
  };
});

function confirmed(order: Order, payment: Payment, { travellers }: Booking): Confirmation["data"] {
  const { id, lastName, travelers, offers, contacts, seats, insurances } = order;
  const status = lastName.toUpperCase() === "UNTICKETED" ? "PENDING" : "ISSUED";
  const tickets = travelers.map((traveler, place) => ({
    id: travellers[place]?.ticket,
    documentType: "eticket",
    status,
    flightIds: offers.flatMap(({ journey }) => journey.flights.map((flight) => flight.id)),
    travelerIds: traveler.id ? [traveler.id] : [],
  }));
  return {
    id,
    lastName,
    contacts,
    prices: pricesOf(order),
    insurances: insurances.map((line) => ({ ...line, prices: paidPrices(line) })),
    seats: seats.map((line) => ({ ...line, prices: paidPrices(line) })),
    services: servicesOf(order),
    travelers: travelers.map(({ passport, ...traveler }) => ({
      ...traveler,
      passport: passport && {
        ...passport,
        expiry: passport.expiryDate,
        nationalityCode: threeLetterCodes.get(passport.nationalityCode ?? ""),
        issuanceCountryCode: threeLetterCodes.get(passport.issuanceCountryCode ?? ""),
      },
    })),
    travelDocuments: isOnHold(order) ? [] : tickets,
    paymentRecords: [{ id: "PAY-1", paymentTransactions: [transactionOf(payment, currencyOfSale(offers))] }],
  };
}

/** Once they are paid, amounts have another name for their currency. */
function paidPrices({ prices }: Order["seats"][number] | Order["insurances"][number]) {
  const { original, discount } = prices?.totalPrice ?? {};
  const { amount, taxes, currencyCode: currency } = discount ?? original ?? {};
  return { totalPrice: { original: { amount, taxes, currency } } };
}

function transactionOf({ amount, currency }: Payment, orderCurrency: string) {
  const originalAmount = { value: amount, currencyCode: orderCurrency };
  if (!currency) return { amount: originalAmount };
  const conversionRate = exchangeRate(orderCurrency, currency);
  const paid = (amount / 10 ** decimalsOf(orderCurrency)) * conversionRate;
  const convertedAmount = { value: Math.round(paid * 10 ** decimalsOf(currency)), currencyCode: currency };
  return {
    amount: convertedAmount,
    selectedCurrencyConversionProposal: {
      conversionDetails: { convertedAmount, conversionRate, originalAmount },
    },
  };
}
