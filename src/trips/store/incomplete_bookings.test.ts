import { expect, test } from "vitest";
import { writeSecureValue } from "#/core/store/secure_store";
import {
  deleteIncompleteBooking,
  keepIncompleteBooking,
  readIncompleteBookings,
} from "./incomplete_bookings";

test("bookings wait until their trips have been fetched, whatever lies beside them", async () => {
  await writeSecureValue("incomplete_pnr_info", "OLD__NAME", "damaged");
  const [one, other] = [
    { pnr: "ABC123", lastName: "Marlow" },
    { pnr: "ABC123", lastName: "Byrne" },
  ];
  for (const booking of [one, other, one]) await keepIncompleteBooking(booking);
  expect(await readIncompleteBookings()).toHaveLength(2);
  await deleteIncompleteBooking(one);
  expect(await readIncompleteBookings()).toEqual([other]);
});
