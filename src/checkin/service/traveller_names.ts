import * as v from "valibot";
import { hashOf } from "#/core/hash_of";
import { joinNames, type PersonName, shortNameOf } from "#/core/people_names";
import { followedEntry } from "#/core/store/followed_entry";
import { localEntry } from "#/core/store/local_entry";
import { numbered, numbersOfNamesakes } from "#/travel/travellers/same_names";
import type { CheckInJourney } from "./records/journeys";

/** Of each booking, a number for each of them with the place among its travellers. */
const namesakes = followedEntry(localEntry("phone", "check_in_namesakes", v.record(v.string(), v.number())));

interface Traveller {
  readonly id?: string | undefined;
  readonly name?: PersonName | undefined;
}

/** Passes have the same ids. */
const keyOf = ({ id = "", name }: Traveller): string => hashOf(`${id} ${shortNameOf(name).toLowerCase()}`);

/** Only a retrieval brings everybody. Whoever is left out of a check-in then still counts, so that the others keep their numbers. */
export async function noteNamesakes(journeys: readonly CheckInJourney[]): Promise<void> {
  const known = namesakes.read() ?? {};
  const told = journeys.flatMap(({ travelers }) => {
    const numbers = numbersOfNamesakes(travelers);
    return travelers.flatMap((traveller) => {
      const number = numbers.get(traveller.id);
      return number === undefined ? [] : [[keyOf(traveller), number] as const];
    });
  });
  if (told.some(([key, number]) => known[key] !== number))
    await namesakes.write({ ...known, ...Object.fromEntries(told) });
}

/** Their name as the page writes it, with their number if somebody else of the booking has the same one: "2. Ada Marsh". */
export const tellingName = (traveller: Traveller, name = shortNameOf(traveller.name)): string =>
  numbered(name, namesakes.read()?.[keyOf(traveller)]);

/** "2. Ms Ada Marsh", with the title as the airline has it. */
export const titledName = (traveller: Traveller): string =>
  tellingName(traveller, joinNames(traveller.name?.title, shortNameOf(traveller.name)));
