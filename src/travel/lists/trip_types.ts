import { enumeration, type ValueOf } from "#/toolkit/enumeration";

/** In the order of the form's tabs. */
export const TripType = enumeration("TripType", "roundTrip", "oneWay", "multiCity");
export type TripType = ValueOf<typeof TripType>;

const codes: Readonly<Record<TripType, string>> = { roundTrip: "r", oneWay: "o", multiCity: "m" };

/** What services, links and stored searches call it. */
export const codeOfTripType = (tripType: TripType): string => codes[tripType];

export const tripTypeOfCode = (code: string | undefined): TripType | undefined =>
  TripType.values.find((tripType) => codes[tripType] === code?.trim().toLowerCase());
