import type { CheckInFrequentFlyer, CheckInTravelerContacts } from "#/checkin/service/records/journeys";
import { type Browser, slot } from "../core/browsers";
import type { SavedSections } from "./forms/questions";

/** A seat or a service that somebody has chosen while checking in, for one flight. */
export interface ChosenExtra {
  readonly id: string;
  /** The kind of extra: "SEAT", or the code of a service such as "LOUG". */
  readonly type: string;
  readonly travelerId: string;
  readonly flightId: string;
  readonly seatNumber?: string;
  readonly quantity: number;
  /** The price of each, in dollars, as it is sold with a booking. */
  readonly price: number;
  isPaid: boolean;
}

/** What check-in has changed in a booking, by the ids that its journeys use for travellers, flights and elements. */
export interface CheckIn {
  /** How people stand, by element: one traveller on one flight. */
  readonly statuses: Map<string, "accepted" | "standBy">;
  readonly seats: Map<string, string>;
  readonly contacts: Map<string, CheckInTravelerContacts>;
  readonly cards: Map<string, CheckInFrequentFlyer>;
  /** What the authorities have been told, by traveller. */
  readonly forms: Map<string, SavedSections>;
  extras: readonly ChosenExtra[];
  /** The seat that people had before they looked for another one, by element. It costs them nothing more. */
  readonly formerSeats: Map<string, string>;
  /** Seats that somebody else has taken since, as elements with a number in the place of a traveller. */
  readonly soldSeats: Set<string>;
  /** What has failed once, for last names that ask for it. */
  readonly failures: Set<string>;
}

/** Check-ins by booking. `checkInOf` answers one that has begun. */
export const checkIns = slot(() => new Map<string, CheckIn>());

/** Whether somebody of another booking has got the seat at check-in. */
export const isSeated = (browser: Browser, flight: string, seatNumber: string, except: string): boolean =>
  [...browser.memory(checkIns)].some(
    ([reference, { seats }]) =>
      reference !== except &&
      [...seats].some(([element, seat]) => seat === seatNumber && element.endsWith(`*${flight}`)),
  );
