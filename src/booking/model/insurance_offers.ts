import * as v from "valibot";
import {
  allKeys,
  listOrEmpty,
  optional,
  optionalFlag,
  optionalInteger,
  optionalList,
  optionalText,
  plainKeys,
} from "#/core/records";
import { answerData } from "./answer_data";
import { BookingDictionaries } from "./dictionaries";
import { readableMap } from "./readable_map";

/** An insurance that an order can take. */
export const InsuranceOffer = plainKeys(
  v.object({
    id: optionalText,
    insuranceProviderCode: optionalText,
    countryCode: optionalText,
    productCode: optionalText,
    prices: optional(
      v.object({
        totalPrice: optional(
          v.object({
            original: optional(allKeys(v.object({ currencyCode: optionalText, amount: optionalInteger }))),
          }),
        ),
      }),
    ),
  }),
);
export type InsuranceOffer = v.InferOutput<typeof InsuranceOffer>;

/**
 * The choice of people who have been asked, and want no insurance. Before that, nothing is chosen, and an order keeps what it
 * holds.
 */
export const NO_INSURANCE: InsuranceOffer = { id: "" };

/** The insurances that people pay for: the one that they have chosen takes the place of those that the order holds. */
export const insurancesToPay = <Held>(
  chosen: InsuranceOffer | undefined,
  held: readonly Held[] = [],
): readonly (InsuranceOffer | Held)[] => {
  if (!chosen) return held;
  return chosen.id === NO_INSURANCE.id ? [] : [chosen];
};

/** An offer with its price. Nobody takes an insurance whose price the airline doesn't tell. */
const PricedOffer = v.pipe(
  InsuranceOffer,
  v.check(({ prices }) => prices?.totalPrice?.original?.amount !== undefined),
);

export const InsuranceOffersResponse = v.object({
  data: answerData(v.object({ items: optionalList(PricedOffer) })),
  dictionaries: optional(BookingDictionaries),
});
export type InsuranceOffersResponse = v.InferOutput<typeof InsuranceOffersResponse>;

const InsuranceLink = allKeys(v.object({ link: optionalText, linkLabel: optionalText }));

/** How the app shows an insurance product; names and lines are keys of texts. */
export const InsurancePresentation = allKeys(
  v.object({
    id: optionalText,
    nameKey: optionalText,
    links: listOrEmpty(InsuranceLink),
    descriptionItemKeys: listOrEmpty(v.string()),
    recommended: optionalFlag,
  }),
);

/** The looks of insurances by product. */
export const InsuranceConfigResponse = v.object({ data: answerData(readableMap(InsurancePresentation)) });
export type InsuranceConfigResponse = v.InferOutput<typeof InsuranceConfigResponse>;
