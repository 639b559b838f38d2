import type { McpOffersResponse } from "#/booking/model/currency_offers";
import type { BookingDictionaries } from "#/booking/model/dictionaries";
import type { DisplayCurrency } from "#/booking/model/payment_choices";

/** The currencies in which an order can be paid beside its own, by their codes. One without a rate can't be paid in. */
export function paymentCurrencies(
  answer: McpOffersResponse | undefined,
  orderCurrency: string | undefined,
  orderDictionaries: BookingDictionaries | undefined,
): readonly DisplayCurrency[] {
  const { data, dictionaries } = answer ?? {};
  return (data?.offers ?? [])
    .flatMap(({ currencyCode, conversionRate: rate }) => {
      if (!currencyCode || !rate || currencyCode === orderCurrency) return [];
      const known = {
        ...orderDictionaries?.currency?.[currencyCode],
        ...dictionaries?.currency?.[currencyCode],
      };
      return [{ rate, currencyCode, currencyName: known.name, decimalPlaces: known.decimalPlaces }];
    })
    .sort((one, other) => (one.currencyCode < other.currencyCode ? -1 : 1));
}
