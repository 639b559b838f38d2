import { type PersonName, shortNameOf } from "#/core/people_names";

/** A traveller as bookings and check-in have them. */
interface Traveller {
  readonly id?: string | undefined;
  readonly name?: PersonName | undefined;
  readonly passengerTypeCode?: string | undefined;
}

/** The numbers of travellers who share their name with somebody, by their ids. Infants have none: they are named with their adult. */
export function numbersOfNamesakes(
  travelers: readonly Traveller[] = [],
): ReadonlyMap<string | undefined, number> {
  const sitters = travelers.filter(({ passengerTypeCode }) => passengerTypeCode !== "INF");
  const names = sitters.map(({ name }) => shortNameOf(name).toLowerCase());
  return new Map(
    sitters.flatMap(({ id }, place) => {
      const name = names[place] ?? "";
      const isShared = names.indexOf(name) !== names.lastIndexOf(name);
      return name && isShared ? [[id, place + 1]] : [];
    }),
  );
}

/**
 * A name with its number, as in "2. Ada Marsh", as on the pages on which everybody has a number. Without one, only the name.
 */
export const numbered = (name: string, number: number | undefined): string =>
  number === undefined ? name : `${number}. ${name}`;
