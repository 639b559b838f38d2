import { translate } from "#/toolkit/translations";

/** The cabins, by the letters that stored searches and the web booking use. */
export const CabinClass = { economy: "E", business: "B", businessSuite: "F" } as const;
export type CabinClass = (typeof CabinClass)[keyof typeof CabinClass];

export const cabinClasses = Object.values(CabinClass);

interface Cabin {
  /** The cabin's name in links, reports and keys. */
  readonly name: string;
  /** The commercial fare family that the cabin is searched by. */
  readonly fareFamily: string;
  /** The fare family for flights that are paid with points. */
  readonly awardFamily: string;
}

export const cabins: Readonly<Record<CabinClass, Cabin>> = {
  E: { name: "economy", fareFamily: "CFFECO", awardFamily: "CFFYMILES" },
  B: { name: "business", fareFamily: "CFFBUS", awardFamily: "CFFJMILES" },
  F: { name: "business_suite", fareFamily: "CFFFIRST", awardFamily: "CFFFMILES" },
};

export const findCabin = (by: "name" | "fareFamily", value: unknown): CabinClass | undefined =>
  cabinClasses.find((cabin) => cabins[cabin][by] === value);

/** The key of a cabin's name, as a text and as a picture. */
export const cabinKey = (cabin: CabinClass): string => `seat_${cabins[cabin].name}`;

export const cabinLabel = (cabin: CabinClass): string => translate(cabinKey(cabin));

const BOOKING_CLASSES = { E: "YBHKMLVSNQO", B: "JCDZ", F: "FAP" };

/** The cabin that a booking class belongs to. Nothing for a class that the airline doesn't have. */
export function cabinKindOfBookingClass(bookingClass = ""): CabinClass | undefined {
  const letter = bookingClass.trim().toUpperCase();
  return letter.length === 1
    ? cabinClasses.find((cabin) => BOOKING_CLASSES[cabin].includes(letter))
    : undefined;
}

/** The name of the cabin that a booking class belongs to. Unknown classes count as economy. */
export const cabinLabelForBookingClass = (bookingClass: string): string =>
  cabinLabel(cabinKindOfBookingClass(bookingClass) ?? CabinClass.economy);
