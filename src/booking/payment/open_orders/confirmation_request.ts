import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import type { OrderConfirmationRequest, OrderConfirmationResponse } from "#/booking/model/confirmed_order";
import { orderInsuranceOf } from "#/booking/model/confirmed_order_lines";
import type { OrderDetailsResponse } from "#/booking/model/order";
import { orderPrice } from "#/booking/model/order_facts";
import type { DisplayCurrency } from "#/booking/model/payment_choices";
import { AppInfo } from "#/core/app_info";
import { storedLanguage } from "#/core/config/languages";
import { withKnown } from "#/core/records";
import { settings } from "#/core/settings";
import type { PaymentResult } from "#/web/view/calls/payment_result";

export const confirmationRequest = (
  { chosenPaymentCurrency, entryRequest }: BookingStateDataProvider,
  payment: PaymentResult,
): OrderConfirmationRequest => ({
  channel: settings.bookingChannel,
  sessionId: AppInfo.installationId,
  mcpCurrency: payment.mcpCurrency ?? chosenPaymentCurrency?.currencyCode ?? "",
  "3dsAuthenticationPerformed": payment.authentication3dsPerformed ?? false,
  quoteId: "",
  cardBin: payment.cardBin ?? "",
  userIpAddress: payment.userIpAddress ?? "",
  tokenizedCardNumber: payment.concealedCardNumber ?? "",
  promoCode: entryRequest.search.promotionCode ?? "",
  userLanguage: storedLanguage.read() ?? null,
});

/**
 * A confirmation with what the order says where it is silent itself: without the decimal places of its currency, a total would be a
 * hundred times too high.
 */
export function completeConfirmation(
  { data, dictionaries }: OrderConfirmationResponse,
  order: OrderDetailsResponse | undefined,
): OrderConfirmationResponse {
  const { prices, contacts, travelers = [] } = order?.data ?? {};
  const own = Object.entries(dictionaries ?? {}).filter(([, entries]) => entries);
  return {
    data: {
      ...data,
      prices: completePrices(data.prices, prices),
      contacts: withKnown(data.contacts ?? {}, contacts),
      travelers: data.travelers.length ? data.travelers : travelers,
    },
    dictionaries: { ...order?.dictionaries, ...Object.fromEntries(own) },
  };
}

type OrderPrices = OrderConfirmationResponse["data"]["prices"];

function completePrices(confirmed: OrderPrices, ordered: OrderPrices): OrderPrices {
  const [price, known] = [orderPrice({ prices: confirmed }), orderPrice({ prices: ordered })];
  if (price?.total === undefined) return ordered ?? confirmed;
  const total = { ...price, currencyCode: price.currencyCode ?? known?.currencyCode };
  return { unitPrice: confirmed?.unitPrice ?? ordered?.unitPrice, totalPrice: [{ default: total }] };
}

/** The order of a booking with what has been confirmed of it, so that the price details say the same. */
export function withConfirmedPrices(
  { data, dictionaries }: OrderDetailsResponse,
  { data: confirmed }: OrderConfirmationResponse,
): OrderDetailsResponse {
  const { prices, insurances } = confirmed;
  return { data: { ...data, prices, insurances: insurances.map(orderInsuranceOf) }, dictionaries };
}

/** The currency in which people have paid. Nothing when it is that of their order. */
export function paidCurrency({ data, dictionaries }: OrderConfirmationResponse): DisplayCurrency | undefined {
  const [transaction] = data.paymentRecords[0]?.paymentTransactions ?? [];
  const { conversionRate: rate, convertedAmount } =
    transaction?.selectedCurrencyConversionProposal?.conversionDetails ?? {};
  const { currencyCode } = convertedAmount ?? {};
  if (rate === undefined || !currencyCode) return undefined;
  const { name: currencyName, decimalPlaces } = dictionaries?.currency?.[currencyCode] ?? {};
  return { rate, currencyCode, currencyName, decimalPlaces };
}
