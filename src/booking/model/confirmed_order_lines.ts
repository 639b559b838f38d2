import * as v from "valibot";
import {
  allKeys,
  optional,
  optionalFlag,
  optionalInteger,
  optionalText,
  wholeListOrEmpty,
  writtenAs,
} from "#/core/records";
import { type OrderInsurance, serviceLine } from "./order_lines";

// Travellers and extras of an order that has been paid for. They are written otherwise than those of an order before.

const ConfirmedPassport = allKeys(
  v.object({
    id: optionalText,
    documentNumber: optionalText,
    expiry: writtenAs("expiryDate", optionalText),
    issuanceCountryCode: optionalText,
    nationalityCode: optionalText,
    dateOfBirth: optionalText,
    documentType: optionalText,
  }),
);

const ConfirmedFrequentFlyerCard = allKeys(
  v.object({
    id: optionalText,
    companyCode: optionalText,
    cardNumber: optionalText,
    travelerId: optionalText,
    tierLevel: optionalText,
    priorityCode: optionalText,
    allianceTierLevel: optionalText,
    alliancePriorityCode: optionalText,
  }),
);

export const ConfirmedTraveler = allKeys(
  v.object({
    id: optionalText,
    accompanyingTravelerId: optionalText,
    name: optional(
      allKeys(
        v.object({
          firstName: optionalText,
          middleName: optionalText,
          lastName: optionalText,
          title: optionalText,
        }),
      ),
    ),
    passengerTypeCode: optionalText,
    passport: optional(ConfirmedPassport),
    frequentFlyerCard: optional(ConfirmedFrequentFlyerCard),
    gender: optionalText,
    dateOfBirth: optionalText,
    nationality: optionalText,
  }),
);
export type ConfirmedTraveler = v.InferOutput<typeof ConfirmedTraveler>;

export const ConfirmedService = allKeys(
  v.object({
    ...serviceLine(wholeListOrEmpty(v.string())),
    price: optional(
      allKeys(v.object({ base: optionalInteger, total: optionalInteger, currencyCode: optionalText })),
    ),
    descriptions: wholeListOrEmpty(allKeys(v.object({ type: optionalText, content: optionalText }))),
    details: wholeListOrEmpty(allKeys(v.object({ flightId: optionalText, quantity: optionalInteger }))),
  }),
);
export type ConfirmedService = v.InferOutput<typeof ConfirmedService>;

const confirmedPrices = <Amount extends v.ObjectEntries>(amount: Amount) =>
  optional(
    allKeys(
      v.object({
        totalPrice: optional(allKeys(v.object({ original: optional(allKeys(v.object(amount))) }))),
      }),
    ),
  );

export const ConfirmedSeat = allKeys(
  v.object({
    id: optionalText,
    flightId: optionalText,
    seatSelections: wholeListOrEmpty(
      allKeys(v.object({ seatNumber: optionalText, travelerId: optionalText, isChargeable: optionalFlag })),
    ),
    statusCode: optionalText,
    prices: confirmedPrices({ currency: optionalText, amount: optionalInteger }),
  }),
);
export type ConfirmedSeat = v.InferOutput<typeof ConfirmedSeat>;

export const ConfirmedInsurance = allKeys(
  v.object({
    countryCode: optionalText,
    id: optionalText,
    insuranceProviderCode: optionalText,
    prices: confirmedPrices({ amount: optionalInteger, currency: optionalText, taxes: optionalInteger }),
    productCode: optionalText,
    confirmationNumber: optionalText,
  }),
);
export type ConfirmedInsurance = v.InferOutput<typeof ConfirmedInsurance>;

/** The insurance of a paid order, written as in an order before. */
export function orderInsuranceOf({ prices, ...insurance }: ConfirmedInsurance): OrderInsurance {
  const { currency, amount, taxes } = prices?.totalPrice?.original ?? {};
  return { ...insurance, prices: { totalPrice: { original: { currencyCode: currency, amount, taxes } } } };
}
