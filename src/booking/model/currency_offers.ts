import * as v from "valibot";
import { allKeys, optional, optionalList, optionalNumber, optionalText } from "#/core/records";
import { answerData } from "./answer_data";
import { BookingCurrency } from "./dictionaries";

/** A currency in which an order can be paid. */
export const McpOffer = allKeys(v.object({ currencyCode: optionalText, conversionRate: optionalNumber }));

/** The currencies by their codes. An empty list counts as absent. */
const currencies = v.pipe(
  v.record(v.string(), allKeys(BookingCurrency)),
  v.transform((entries) => (Object.keys(entries).length ? entries : undefined)),
);

export const McpOffersResponse = v.object({
  data: answerData(v.object({ offers: optionalList(McpOffer) })),
  dictionaries: optional(v.object({ currency: optional(currencies) })),
});
export type McpOffersResponse = v.InferOutput<typeof McpOffersResponse>;
