import * as v from "valibot";
import { memberTokens } from "#/core/http/member_tokens";
import { secureBox } from "#/core/store/secure_entry";

/** A booking that a web flow has named, until its trip has been fetched. */
export interface IncompleteBooking {
  readonly pnr: string;
  readonly lastName: string;
}

const NotedBooking = v.object({
  pnr: v.string(),
  lastName: v.string(),
  /** When the booking was named first, in milliseconds. Earlier versions didn't note it. */
  namedAt: v.optional(v.number()),
});

const BOX = "incomplete_pnr_info";
/** What a member books goes with the member. What was added by hand stays with the phone, and so does all that guests do. */
const ofMember = secureBox("member", BOX, NotedBooking);
const ofPhone = secureBox("phone", BOX, NotedBooking);

const keyOf = ({ pnr, lastName }: IncompleteBooking): string => `${pnr}__${lastName}`;

/**
 * Notes a booking before its trip is fetched for the first time, so that a failure can be made good later. What is the member's
 * already stays so.
 */
export async function keepIncompleteBooking(
  { pnr, lastName }: IncompleteBooking,
  { isAddedByHand = false } = {},
): Promise<void> {
  const booking = { pnr, lastName, namedAt: Date.now() };
  const entryOf = (box: typeof ofMember) => box.entry(keyOf(booking));
  if (await entryOf(ofMember).isStored()) return;
  const entry = entryOf(memberTokens.auth && !isAddedByHand ? ofMember : ofPhone);
  if (!(await entry.isStored())) await entry.write(booking);
}

/** Forgets a booking once its trip has been fetched. */
export async function deleteIncompleteBooking(booking: IncompleteBooking): Promise<void> {
  for (const box of [ofMember, ofPhone]) await box.entry(keyOf(booking)).remove();
}

const A_DAY = 86_400_000;

/**
 * Forgets a booking that the airline doesn't know. What has just been paid for may take a while until the trips service hears
 * of it, and guests have nothing else that would bring their trip.
 */
export async function giveUpIncompleteBooking(booking: IncompleteBooking): Promise<void> {
  const key = keyOf(booking);
  const { namedAt = 0 } = (await ofMember.entry(key).read()) ?? (await ofPhone.entry(key).read()) ?? {};
  if (Math.abs(Date.now() - namedAt) > A_DAY) await deleteIncompleteBooking(booking);
}

export async function readIncompleteBookings(): Promise<(IncompleteBooking & { isOfMember?: true })[]> {
  const [members, others] = [await ofMember.readAll(), await ofPhone.readAll()];
  return [
    ...members.map(({ pnr, lastName }) => ({ pnr, lastName, isOfMember: true as const })),
    ...others.map(({ pnr, lastName }) => ({ pnr, lastName })),
  ];
}
