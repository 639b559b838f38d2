import { expect, test } from "vitest";
import { isOnBooking } from "./bookings";

test.each([
  ["O Sullivan", "O'Sullivan"],
  ["Obrien", "O'Brien"],
  ["Okonkwo Hughes", "Okonkwo-Hughes"],
  ["Gross", "Groß"],
  ["Vidal-Lefèvre", "vidal lefevre"],
])("whose ticket says %s is found as %s", (onTicket, lastName) => {
  const ticket = { firstName: "Ada", lastName: onTicket, type: "ADT", ticket: "7004368329401" } as const;
  const booking = { reference: "MC4T7N", bookedAt: 0, bounds: [], travellers: [ticket] };
  expect(isOnBooking(booking, lastName)).toBe(true);
  // A blank tells names apart.
  expect(isOnBooking(booking, `${lastName} Smith`)).toBe(false);
});
