import * as v from "valibot";
import { logDebug } from "#/core/report/app_log";
import {
  deleteSecureValue,
  openEncryptedBox,
  readStoreEncryptionKey,
  secureStoreContainsKey,
  writeSecureValue,
} from "#/core/store/secure_store";
import { decryptStoredValue } from "#/core/store/stored_value";

const BOX = "incomplete_pnr_info";

const IncompleteBooking = v.object({ pnr: v.string(), lastName: v.string() });
/** A booking that a web flow has named, until its trip has been fetched. */
export type IncompleteBooking = v.InferOutput<typeof IncompleteBooking>;

const keyOf = ({ pnr, lastName }: IncompleteBooking): string => `${pnr}__${lastName}`;

/** Before its trip is fetched for the first time, so that a failure can be made good later. */
export async function keepIncompleteBooking(booking: IncompleteBooking): Promise<void> {
  if (await secureStoreContainsKey(BOX, keyOf(booking))) return;
  const { pnr, lastName } = booking;
  await writeSecureValue(BOX, keyOf(booking), JSON.stringify({ pnr, lastName }));
}

/** Once its trip has been fetched. */
export const deleteIncompleteBooking = (booking: IncompleteBooking): Promise<void> =>
  deleteSecureValue(BOX, keyOf(booking));

export async function readIncompleteBookings(): Promise<IncompleteBooking[]> {
  const stored = await (await openEncryptedBox(BOX)).readAll();
  const key = await readStoreEncryptionKey();
  const bookings = await Promise.all(
    stored.map(async (value) => {
      try {
        return v.parse(IncompleteBooking, JSON.parse(await decryptStoredValue(key, value)));
      } catch (error) {
        logDebug("incomplete info", error);
        return undefined;
      }
    }),
  );
  return bookings.filter((booking) => booking !== undefined);
}
