import type { SavedTraveller } from "#/member/travellers/saved_travellers";
import { chance } from "../timetable/chance";
import { isoDate, yearsFromToday } from "./dates";

/** The titles and ages of members' relatives. */
const relatives = {
  Daniel: ["MR", 43],
  Freya: ["MISS", 9],
  Arlo: ["MASTER", 6],
  Margaret: ["MRS", 71],
  Priya: ["MS", 38],
  "Bartholomew Alexander": ["MR", 35],
  Zoë: ["MS", 29],
  Ian: ["MR", 52],
} as const;
export type Relative = keyof typeof relatives;

export const everybody = Object.keys(relatives) as Relative[];

/** The saved travellers of a member's family. The first one is a member, too. */
export const firstTravellers = (
  member: string,
  lastName: string,
  nationality: string,
  names: readonly Relative[],
): SavedTraveller[] =>
  names.map((firstName, place) => {
    const [title, age] = relatives[firstName];
    const upTo = (most: number, what: string) =>
      1 + Math.floor(most * chance(`${what} ${member} ${firstName}`));
    const dayOf = (what: string) => ({ month: upTo(12, `${what} month`), day: upTo(28, `${what} day`) });
    const digits = (what: string, count: number) =>
      String(Math.floor((1 + 9 * chance(`${what} ${member} ${firstName}`)) * 10 ** (count - 1)));
    return {
      title,
      firstName,
      lastName,
      dateOfBirth: isoDate(yearsFromToday(-age, dayOf("birth"))),
      id: `${member}-${place + 1}`,
      frequentFlyerAirlineCode: place === 0 ? "ZQ" : "",
      nationality,
      passportIssuingCountry: nationality,
      passportNumber: digits("passport", 9),
      frequentFlyerNumber: place === 0 ? `8002${digits("card", 5)}` : "",
      passportExpiry: isoDate(yearsFromToday(upTo(8, "expiry"), dayOf("expiry"))),
    };
  });
