import { html } from "hono/html";
import { accept } from "../checkin/acceptance";
import { checkInOf } from "../checkin/check_ins";
import { travelerId } from "../checkin/open_journeys";
import type { Call } from "../core/call";
import { forTests, inScript } from "../web/hosted_page";
import type { Booking } from "./bookings";
import { flyByElsewhere, flyDirectly, moveFirstFlight } from "./move_flight";

/** What the airline, or people elsewhere, do to a booking. Tests post the names; testers find them on the page of the booking. */
export const CHANGES: Readonly<
  Record<string, readonly [label: string, make: (call: Call, booking: Booking) => void]>
> = {
  move: ["Move the first flight by a day", ({ browser }, booking) => moveFirstFlight(browser, booking)],
  direct: ["Fly there without a change", ({ browser }, booking) => flyDirectly(browser, booking)],
  elsewhere: ["Fly there by way of another city", ({ browser }, booking) => flyByElsewhere(browser, booking)],
  standby: [
    "Put all who are checked in on standby",
    ({ browser }, { reference }) => {
      const { statuses, seats } = checkInOf(browser, reference);
      for (const element of statuses.keys()) statuses.set(element, "standBy");
      seats.clear();
    },
  ],
  seats: [
    "Check everybody in, with a seat",
    ({ browser }, { reference, bounds, travellers }) => {
      // Staff, too: there are seats left for them.
      const all = travellers.map(
        (traveller, place) => [travelerId(place), { ...traveller, staffCategory: undefined }] as const,
      );
      accept(browser, checkInOf(browser, reference), reference, all, bounds.flat());
    },
  ],
  cancel: [
    "Cancel the booking",
    (_, { bounds }) => {
      for (const booked of bounds.flat()) booked.change = "cancelled";
    },
  ],
};

const changeForm = ({
  reference,
  lastName,
}: Named) => html`<form action="/manage-booking/change" method="post">
  <input type="hidden" name="reference" value="${reference}" />
  <input type="hidden" name="lastName" value="${lastName}" />
  ${Object.entries(CHANGES).map(([name, [label]]) => html`<p><button name="change" value="${name}">${label}</button></p>`)}
</form>`;

interface Named {
  readonly reference: string;
  readonly lastName: string;
}

/** What the page can tell the app: the handler, and what it gets. */
type HandOvers = Readonly<Record<string, readonly [handler: string, message: unknown]>>;

function handOversOf({ reference, lastName }: Named): HandOvers {
  const named = { data: { pnr: reference, pax: [{ lastName }] } };
  const order = { id: reference, travelers: [{ names: [{ lastName }] }] };
  return {
    "Add this trip to the app": ["sendPNRAndLastName", named],
    "Tell the app of this booking": ["preCapturePNRAndLastName", named],
    "Hand the order over": ["sendRefxTripData", { pageTripData: order }],
    "Hand over no boarding passes": ["boardingPassesTabList", { boardingPassesTabList: [] }],
    "Name no passengers": ["sendPNRAndLastName", { data: { pnr: reference } }],
    "Name no reference": ["sendPNRAndLastName", { data: { pax: [{ lastName }] } }],
    "Hand over an order of a wrong type": [
      "sendRefxTripData",
      { pageTripData: { ...order, isGroupBooking: "no" } },
    ],
    "Name a booking that nobody knows": [
      "sendPNRAndLastName",
      { data: { pnr: "NOBODY", pax: [{ lastName }] } },
    ],
  };
}

/** All of this page that only testers want, and what hands the booking over. */
export function testersPart(call: Call, named: Named, isKnown: boolean) {
  const all = handOversOf(named);
  return html`${forTests(
    call,
    html`${isKnown && changeForm(named)}
      ${Object.keys(all).map((label) => html`<p><button onclick="handOver(this.textContent)">${label}</button></p>`)}`,
  )}
    <script>
      const handOvers = ${inScript(all)};
      const handOver = (label) => callApp(handOvers[label][0], JSON.stringify(handOvers[label][1]));
    </script>`;
}
