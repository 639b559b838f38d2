import * as v from "valibot";
import { memberTokens } from "#/core/http/member_tokens";
import { secureBox } from "#/core/store/secure_entry";

const IncompleteBooking = v.object({ pnr: v.string(), lastName: v.string() });
/** A booking that a web flow has named, until its trip has been fetched. */
export type IncompleteBooking = v.InferOutput<typeof IncompleteBooking>;

const BOX = "incomplete_pnr_info";
/** What a member books goes with the member. What was added by hand stays with the phone, and so does all that guests do. */
const ofMember = secureBox("member", BOX, IncompleteBooking);
const ofPhone = secureBox("phone", BOX, IncompleteBooking);

const keyOf = ({ pnr, lastName }: IncompleteBooking): string => `${pnr}__${lastName}`;

/** Before its trip is fetched for the first time, so that a failure can be made good later. What is the member's already stays so. */
export async function keepIncompleteBooking(
  { pnr, lastName }: IncompleteBooking,
  { isAddedByHand = false } = {},
): Promise<void> {
  const booking = { pnr, lastName };
  const entryOf = (box: typeof ofMember) => box.entry(keyOf(booking));
  if (await entryOf(ofMember).isStored()) return;
  const entry = entryOf(memberTokens.auth && !isAddedByHand ? ofMember : ofPhone);
  if (!(await entry.isStored())) await entry.write(booking);
}

/** Once its trip has been fetched. */
export async function deleteIncompleteBooking(booking: IncompleteBooking): Promise<void> {
  for (const box of [ofMember, ofPhone]) await box.entry(keyOf(booking)).remove();
}

export async function readIncompleteBookings(): Promise<(IncompleteBooking & { isOfMember?: true })[]> {
  const members = await ofMember.readAll();
  return [
    ...members.map((booking) => ({ ...booking, isOfMember: true as const })),
    ...(await ofPhone.readAll()),
  ];
}
