import { beforeAll, expect, test } from "vitest";
import { OrderDetailsResponse } from "#/booking/model/order";
import { seatTravellers } from "#/booking/seatmap/rules/seat_flights";
import { buildServiceWays } from "#/booking/services/rules/service_ways";
import { missingSeatText } from "#/booking/shared/extras/missing_seat_text";
import { parseRecord } from "#/core/http/decoding";
import { setTranslations } from "#/toolkit/translations";

beforeAll(() =>
  setTranslations("app", {
    en_GB: {
      booking_select_seat_to_continue_alert_msg: "Everybody",
      check_in_pax_selection_name_infant: "@name with @infant",
    },
  }),
);

const traveller = (id: string, firstName: string, more = {}) => ({
  id,
  name: { firstName, lastName: "Holt" },
  ...more,
});
const orderWith = (...holders: readonly string[]) =>
  parseRecord(OrderDetailsResponse, {
    data: {
      travelers: [
        traveller("1", "Sam"),
        traveller("2", "Ada"),
        traveller("3", "Sam"),
        traveller("4", "Sam", { passengerTypeCode: "INF", accompanyingTravelerId: "3" }),
      ],
      airBounds: [{ flights: [{ id: "A" }] }],
      services: holders.map((travelerId) => ({ travelerId, packDetails: { isIncomplete: true } })),
    },
  });

test("two travellers of the same name can be told apart where people choose for them", () => {
  const order = orderWith();
  const service = { flightIds: ["A"], travelerIds: ["1", "2", "3"] };
  const [way] = buildServiceWays({ order, services: [service as never], codes: new Set(), per: "flight" });
  expect(way?.passengers.map(({ name }) => name)).toEqual([
    "1. Sam Holt",
    "Ada Holt",
    "3. Sam Holt with Sam Holt",
  ]);
  expect(seatTravellers(order.data.travelers).map(({ number }) => number)).toEqual([1, undefined, 3]);
});

test.each([
  ["nobody", [], undefined],
  ["one of them", ["3"], "Choose a seat for 3. Sam Holt to continue."],
  ["everybody", ["1", "2", "3"], "Everybody"],
])("when %s lacks the seat of a bundle, people read who it is", (_, holders, text) => {
  expect(missingSeatText(orderWith(...holders).data)).toBe(text);
});
