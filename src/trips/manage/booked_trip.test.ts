import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { payAtOnce } from "#/booking/confirmation/paid_booking_example";
import { getBookingApiService } from "#/booking/engine/booking_service";
import { addBookingOrderServices } from "#/booking/engine/order_extras_calls";
import { fetchOrderBaggagePolicies } from "#/booking/engine/policy_calls";
import { startBookingWithCart } from "#/booking/entry/booking_example";
import { saveTraveller } from "#/booking/passengers/forms/calls/save_traveller";
import { makeOrder } from "#/booking/payment/make_order";
import { addTrialContacts, startOrderWithSeats } from "#/booking/seatmap/seats_example";
import { getBaggagePolicies } from "#/checkin/confirmation/calls/confirmation_calls";
import { assignSeats } from "#/checkin/extras/seats/calls/seat_calls";
import { acceptCheckIn, getUnpaidItems, retrieveJourneys } from "#/checkin/service/journey_calls";
import { addDays, today } from "#/core/dates/calendar_days";
import { settings } from "#/core/settings";
import { appNavigator } from "#/toolkit/navigator";
import { emptyPages, startAt } from "#/toolkit/testing";
import { webViewRoutes } from "#/web/view/web_view_routes";
import { desk } from "#standin/core/desk_client";

/** Somebody flies to London at a fare, in so many days, with a lounge before that. */
async function buyTrip(fare: string, days: number) {
  const flight = `ZQ10-${addDays(today(), days)}`;
  const booking = await startOrderWithSeats({
    travelers: ["ADT"],
    destination: "LHR",
    offers: () => [`${flight}*${fare}`],
  });
  const order = booking.createdOrder ?? {};
  const lounge = { serviceId: `LOUG:${flight}`, travelerId: "TRV-1" };
  await addBookingOrderServices(
    getBookingApiService(() => booking),
    order,
    { services: [lounge] },
  );
  await payAtOnce();
  return { orderLocator: order.orderId ?? "", lastName: order.lastName ?? "" };
}

/** A page of the airline or of a partner, as people see it. */
async function openSite(url: string) {
  await startAt("/first", [...emptyPages("/first"), ...webViewRoutes]);
  void appNavigator.open("/webview", { url, title: "Trips" });
  await vi.waitFor(() => expect(document.querySelector("iframe")).not.toBeNull());
  return page.frameLocator(page.elementLocator(document.querySelector("iframe") as HTMLElement));
}

test("people find what they have bought with their booking, and have it on another flight, too", async () => {
  const { orderLocator, lastName } = await buyTrip("ECOVALUE", 20);
  const query = new URLSearchParams({ reference: orderLocator, lastName });
  const site = await openSite(`${settings.webSite}/manage-booking/booking?${query}`);
  await site.getByText("Choose another flight").click();
  await site.getByText("Take this one").first().click();
  await site.getByRole("button", { name: "Pay and change" }).click();
  await site.getByText("Lounge access").click();
  const [journey] = (await retrieveJourneys({ orderLocator, lastName })).body.data;
  const [[flight = "", services] = []] = Object.entries(journey?.services?.byFlights ?? {});
  expect([flight.startsWith("ZQ10-"), services?.length]).toEqual([false, 1]);
});

test("check-in sells nobody what they have: a lounge, or the seat that they had before they looked at another", async () => {
  await desk.switch({ formsNeeded: false });
  const trip = await buyTrip("ECOLIGHT", 1);
  const find = async () => (await retrieveJourneys(trip)).body.data[0] ?? expect.fail();
  const { id = "", flights, services } = await find();
  const flightId = flights[0]?.id ?? "";
  expect(services?.byFlights[flightId]).toMatchObject([{ type: "LOUG", travelerId: "TRV-1" }]);
  await acceptCheckIn(id);
  const own = (await find()).journeyElements[0]?.seat?.seatNumber ?? "";
  const dueWith = async (seatNumber: string) => {
    await assignSeats(id, { flightId, seatSelections: [{ travelerId: "TRV-1", seatNumber }] });
    const { total } = (await getUnpaidItems(id)).data;
    return `${total?.currency} ${total?.amount}`;
  };
  expect([await dueWith("31F"), await dueWith(own)]).toEqual(["USD 56.00", "USD 0.00"]);
  const [allowance] = (await getBaggagePolicies(id)).data.items;
  expect(allowance?.totalAllowance).toMatchObject({ weightAmount: "0" });
});

test("a gold member has one bag more and the lounge, while booking and at check-in", async () => {
  const booking = await startBookingWithCart(undefined, {
    travelers: ["ADT"],
    destination: "LHR",
    offers: () => [`ZQ10-${addDays(today(), 1)}*ECOVALUE`],
  });
  await saveTraveller(booking, 0, {
    travellerId: "TRV-1",
    passengerType: "ADT",
    firstName: "Imogen",
    lastName: "Hale",
    programme: { airlineCode: "ZQ" },
    frequentFlyerNumber: "800214776",
  });
  await addTrialContacts(booking);
  await makeOrder(booking);
  const order = booking.createdOrder ?? {};
  const { data } = await fetchOrderBaggagePolicies(
    getBookingApiService(() => booking),
    order,
  );
  expect(data.freeCheckedBaggageAllowance?.map(({ details }) => details?.quantity)).toEqual([2]);
  await payAtOnce();
  const [journey] = (await retrieveJourneys({ orderLocator: order.orderId ?? "", lastName: "Hale" })).body
    .data;
  expect(Object.values(journey?.services?.byFlights ?? {})).toMatchObject([[{ type: "LOUG" }]]);
  const [allowance] = (await getBaggagePolicies(journey?.id ?? "")).data.items;
  expect(allowance?.totalAllowance).toMatchObject({ quantity: 2 });
});

test("who flies with a partner checks in on the partner's page, which doesn't get the airline's cookies", async () => {
  const find = async () =>
    (await retrieveJourneys({ orderLocator: "GV6T9C", lastName: "Marlow" })).body.data[0];
  const address = (await find())?.deeplinkRedirectionUrl ?? "";
  // This is what the button of the partner's page does.
  await fetch(address, { method: "POST", mode: "no-cors", credentials: "omit" });
  expect((await find())?.acceptance?.isAccepted).toBe(true);
});
