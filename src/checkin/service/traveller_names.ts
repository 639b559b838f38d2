import * as v from "valibot";
import { hashOf } from "#/core/hash_of";
import { joinNames, type PersonName, shortNameOf } from "#/core/people_names";
import { followedEntry } from "#/core/store/followed_entry";
import { localEntry } from "#/core/store/local_entry";
import { numbered, numbersOfNamesakes } from "#/travel/travellers/same_names";
import type { CheckInJourney } from "./records/journeys";

/**
 * People who share their name with somebody in their booking: a number for each of them, with the place among its travellers.
 */
const namesakes = followedEntry(localEntry("phone", "check_in_namesakes", v.record(v.string(), v.number())));

interface Traveller {
  readonly id?: string | undefined;
  readonly name?: PersonName | undefined;
}

/** The key of a traveller. It fits boarding passes, too, which have the same ids. */
const keyOf = ({ id = "", name }: Traveller): string => hashOf(`${id} ${shortNameOf(name).toLowerCase()}`);

/**
 * Notes who shares their name with somebody. Only a retrieval brings everybody: whoever is left out of a check-in then still counts, so
 * that the others keep their numbers. In another booking, the same person may travel without a namesake.
 */
export async function noteNamesakes(journeys: readonly CheckInJourney[]): Promise<void> {
  const before = namesakes.read() ?? {};
  const told = journeys.flatMap(({ travelers }) => {
    const numbers = numbersOfNamesakes(travelers);
    return travelers.map((traveller) => [keyOf(traveller), numbers.get(traveller.id)] as const);
  });
  if (told.every(([key, number]) => before[key] === number)) return;
  const after = new Map(Object.entries(before));
  for (const [key] of told) after.delete(key);
  for (const [key, number] of told) if (number !== undefined) after.set(key, number);
  await namesakes.write(Object.fromEntries(after));
}

/** Whether somebody else of the booking has the same name, so that it doesn't tell who a traveller is. */
export const hasNamesake = (traveller: Traveller): boolean =>
  namesakes.read()?.[keyOf(traveller)] !== undefined;

/**
 * A traveller's name as the page writes it, with their number if somebody else of the booking has the same one: "2. Ada Marsh".
 */
export const tellingName = (traveller: Traveller, name = shortNameOf(traveller.name)): string =>
  numbered(name, namesakes.read()?.[keyOf(traveller)]);

/** A traveller's name with the title as the airline has it: "2. Ms Ada Marsh". */
export const titledName = (traveller: Traveller): string =>
  tellingName(traveller, joinNames(traveller.name?.title, shortNameOf(traveller.name)));
