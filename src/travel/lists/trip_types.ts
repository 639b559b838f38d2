import { enumeration, type ValueOf } from "#/toolkit/enumeration";

/** The kinds of trips, in the order of the form's tabs. */
export const TripType = enumeration("TripType", "roundTrip", "oneWay", "multiCity");
export type TripType = ValueOf<typeof TripType>;

const codes: Readonly<Record<TripType, string>> = { roundTrip: "r", oneWay: "o", multiCity: "m" };

/** The name of a kind of trip for services, links and stored searches. */
export const codeOfTripType = (tripType: TripType): string => codes[tripType];

export const tripTypeOfCode = (code: string | undefined): TripType | undefined =>
  TripType.values.find((tripType) => codes[tripType] === code?.trim().toLowerCase());
