import type { FareSelectionCtrl } from "#/booking/fare/fare_selection_ctrl";
import type { FareFilterSelection } from "#/booking/fare/records/fare_filter_selection";
import { effectivePrice } from "#/booking/fare/rules/fare_prices";
import { currencyDecimals } from "#/booking/model/order_facts";
import { useCtrl } from "#/toolkit/entry_context";
import { showSheet } from "#/toolkit/panels";
import { FareFilterCtrl } from "./fare_filter_ctrl";
import { FareFilterSheet } from "./fare_filter_sheet";

/** Lets people sort and filter the flights of a bound. Answers nothing when they leave all as it was. */
export function openFareFilterSheet({
  boundList,
  itineraryIndex,
}: Pick<FareSelectionCtrl, "boundList" | "itineraryIndex">): Promise<FareFilterSelection | undefined> {
  const { response, cheapestByCabin, sortAndFilter } = boundList;
  const [price] = cheapestByCabin.values();
  const currency = effectivePrice(price)?.currencyCode ?? "";
  const flights = {
    itineraryIndex,
    priceRange: response?.meta?.filters?.priceRange,
    currency,
    decimals: currencyDecimals(currency, response?.dictionaries),
  };
  return showSheet<FareFilterSelection>(() => <FareFilterSheet filter={useCtrl(FareFilterCtrl)} />, {
    provide: (scope) => scope.provide(FareFilterCtrl, () => new FareFilterCtrl(flights, sortAndFilter)),
  });
}
