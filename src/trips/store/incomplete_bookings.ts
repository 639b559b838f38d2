import * as v from "valibot";
import { secureBox } from "#/core/store/secure_entry";

const IncompleteBooking = v.object({ pnr: v.string(), lastName: v.string() });
/** A booking that a web flow has named, until its trip has been fetched. */
export type IncompleteBooking = v.InferOutput<typeof IncompleteBooking>;

const storedBookings = secureBox("phone", "incomplete_pnr_info", IncompleteBooking);

const keyOf = ({ pnr, lastName }: IncompleteBooking): string => `${pnr}__${lastName}`;

/** Before its trip is fetched for the first time, so that a failure can be made good later. */
export async function keepIncompleteBooking(booking: IncompleteBooking): Promise<void> {
  const entry = storedBookings.entry(keyOf(booking));
  if (!(await entry.isStored())) await entry.write(booking);
}

/** Once its trip has been fetched. */
export const deleteIncompleteBooking = (booking: IncompleteBooking): Promise<void> =>
  storedBookings.entry(keyOf(booking)).remove();

export const readIncompleteBookings = (): Promise<IncompleteBooking[]> => storedBookings.readAll();
