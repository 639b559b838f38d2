import type { Call } from "../../core/call";
import { fail } from "../../core/failure";
import { type Booking, bookings } from "../../trips/bookings";
import { type OpenJourney, travellersIn } from "../open_journeys";

const WITH_FORMS = [
  "Badpattern",
  "Oddkind",
  "Lockedvalue",
  "Saverefused",
  "Savebroken",
  "Saveslow",
  "Nolist",
  "Savenothing",
  "Nocontacts",
] as const;

/** Cases whose check-in itself is special have no forms to fill in before. */
const WITHOUT_FORMS = [
  "Nobodytaken",
  "Onetaken",
  "Acceptrefused",
  "Acceptsilent",
  "Noextras",
  "Cancelrefused",
  "Cancelsilent",
  "Joinslater",
  "Seattaken",
  "Keeplounge",
  "Gonelounge",
  "Noaddress",
  "Latestatus",
  "Nostatus",
] as const;

/** Last names with which the check-in of travellers has something special. The README tells what. */
const FORM_CASES = [...WITH_FORMS, ...WITHOUT_FORMS] as const;
export type FormCase = (typeof FORM_CASES)[number];

export const hasNoForms = (journey: OpenJourney): boolean =>
  WITHOUT_FORMS.some((name) => isFormCase(journey, name));

/** A booking for two people with the last name of a case. */
export function formCaseBooking(call: Call, lastName: string): Booking | undefined {
  const name = FORM_CASES.find((each) => each.toUpperCase() === lastName);
  const booking = call.memory(bookings).get("GN6H5C");
  if (!name || !booking) return undefined;
  return {
    ...booking,
    travellers: booking.travellers.slice(0, 2).map((one) => ({ ...one, lastName: name })),
  };
}

export const isFormCase = (journey: OpenJourney, name: FormCase): boolean =>
  [...travellersIn(journey).values()].some(({ lastName }) => lastName === name);

export function refuseContacts(journey: OpenJourney): void {
  if (isFormCase(journey, "Nocontacts"))
    fail(400, "600032", "Contacts are refused, as this last name asks for");
}
