import type { SavedTraveller } from "#/member/travellers/saved_travellers";
import { isoDate, yearsFromToday } from "./dates";

const people = [
  ["MR", "Daniel", 43],
  ["MISS", "Freya", 9],
  ["MASTER", "Arlo", 6],
  ["MRS", "Margaret", 71],
  ["MS", "Priya", 38],
  ["MR", "Bartholomew Alexander", 35],
  ["MS", "Zoë", 29],
  ["MR", "Ian", 52],
] as const;

/** So many of a member's family. */
export const firstTravellers = (member: string, lastName: string, count: number): SavedTraveller[] =>
  people.slice(0, count).map(([title, firstName, age], place) => ({
    title,
    firstName,
    lastName,
    dateOfBirth: isoDate(yearsFromToday(-age, { month: place + 2, day: 11 })),
    id: `${member}-${place + 1}`,
    frequentFlyerAirlineCode: place === 0 ? "ZQ" : "",
    nationality: "GB",
    passportIssuingCountry: "GB",
    passportNumber: `5330${place}8812`,
    frequentFlyerNumber: place === 0 ? "800214990" : "",
    passportExpiry: isoDate(yearsFromToday(4, { month: 6, day: 30 })),
  }));
