import { translate } from "#/toolkit/translations";

/** By the letters that stored searches use. */
export const CabinClass = { economy: "E", business: "B", businessSuite: "F" } as const;
export type CabinClass = (typeof CabinClass)[keyof typeof CabinClass];

export const cabinClasses = Object.values(CabinClass);

const names: Readonly<Record<CabinClass, string>> = { E: "economy", B: "business", F: "business_suite" };

const fareFamilies: Readonly<Record<CabinClass, string>> = { E: "CFFECO", B: "CFFBUS", F: "CFFFIRST" };

/** The commercial fare family that it is searched by. */
export const fareFamilyOf = (cabin: CabinClass): string => fareFamilies[cabin];

/** The key of its name, as a text and as a picture. */
export const cabinKey = (cabin: CabinClass): string => `seat_${names[cabin]}`;

export const cabinLabel = (cabin: CabinClass): string => translate(cabinKey(cabin));

export const cabinOfName = (name: unknown): CabinClass =>
  cabinClasses.find((cabin) => names[cabin] === name) ?? CabinClass.economy;
