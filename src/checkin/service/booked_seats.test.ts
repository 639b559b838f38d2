import { expect, test } from "vitest";
import { startPaidBooking } from "#/booking/confirmation/paid_booking_example";
import { currentBookingState } from "#/booking/engine/current_booking";
import { addDays, today } from "#/core/dates/calendar_days";
import { desk } from "#standin/core/desk_client";
import { acceptCheckIn, getJourneyDetails, retrieveJourneys } from "./journey_calls";

test("people sit in the seats that they have bought with their booking", async () => {
  await desk.switch({ formsNeeded: false });
  await startPaidBooking({
    travelers: ["ADT", "INF", "ADT"],
    destination: "LHR",
    offers: () => [`ZQ10-${addDays(today(), 1)}*ECOFLEX`],
  });
  const orderLocator = currentBookingState().createdOrder?.orderId;
  const [journey] = (await retrieveJourneys({ orderLocator, lastName: "Marsh" })).body.data;
  const seatsOf = async () =>
    (await getJourneyDetails(journey?.id ?? "")).data.journeyElements.map(({ seat }) => seat?.seatNumber);
  const bought = await seatsOf();
  expect(bought).toEqual([expect.any(String), undefined, expect.any(String)]);
  await acceptCheckIn(journey?.id ?? "");
  expect(await seatsOf()).toEqual(bought);
});
