import * as v from "valibot";
import {
  allKeys,
  optional,
  optionalInteger,
  optionalText,
  plainKeys,
  wholeList,
  wholeListOrEmpty,
} from "#/core/records";
import { settings } from "#/core/settings";
import { answerData } from "./answer_data";
import { BookingCurrency } from "./dictionaries";

/** An insurance that an order holds. Its price says "currency" where an offer's says "currencyCode". */
export const PurchasedInsurance = plainKeys(
  v.object({
    confirmationNumber: optionalText,
    countryCode: optionalText,
    /** The id by which the insurance can be removed. */
    id: optionalText,
    insuranceProviderCode: optionalText,
    productCode: optionalText,
    statusCode: optionalText,
    prices: optional(
      v.object({
        totalPrice: optional(
          v.object({
            original: optional(allKeys(v.object({ currency: optionalText, amount: optionalInteger }))),
          }),
        ),
      }),
    ),
    travelerIds: wholeListOrEmpty(v.string()),
  }),
);

/** Dictionaries of which only the entry of the home market is read. */
const HomeDictionaries = v.object({
  country: optional(allKeys(v.object({ [settings.homeCountry.toUpperCase()]: optionalText }))),
  bookingStatus: optional(v.object({ HN: optional(allKeys(v.object({ name: optionalText }))) })),
  currency: optional(v.object({ [settings.homeCurrency]: optional(allKeys(BookingCurrency)) })),
});

export const AddInsuranceResponse = v.object({
  data: answerData(v.object({ insurances: wholeList(PurchasedInsurance) })),
  dictionaries: optional(HomeDictionaries),
});
export type AddInsuranceResponse = v.InferOutput<typeof AddInsuranceResponse>;
