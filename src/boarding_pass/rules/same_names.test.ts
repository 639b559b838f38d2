import { expect, test } from "vitest";
import { buildCancelPassengerRows } from "#/checkin/confirmation/cancel/cancel_rows";
import { getBoardingPasses } from "#/checkin/service/boarding_pass_calls";
import { getJourneyDetails, removePassengers, retrieveJourneys } from "#/checkin/service/journey_calls";
import { tellingName } from "#/checkin/service/traveller_names";
import { desk } from "#standin/core/desk_client";
import { buildGroupsFromResponse } from "./flight_pass_groups";

const booking = { orderLocator: "GK9N4T", lastName: "Marlow" };

test("people of one name keep their numbers when somebody is left out, and on their passes", async () => {
  const [journey = expect.fail()] = (await retrieveJourneys(booking)).body.data;
  const { id = "", travelers } = journey;
  const [, second, third] = travelers;
  /** The first three of nine are called Ada. */
  const withNamesakes = <Answer>(answer: Answer): Answer =>
    JSON.parse(
      [second, third].reduce(
        (text, traveller) => text.replaceAll(`"${traveller?.name?.firstName}"`, '"Ada"'),
        JSON.stringify(answer),
      ),
    );
  const passes = withNamesakes((await getBoardingPasses(id)).data);
  await desk.arrange({ path: "/check-in/journey", body: withNamesakes({ data: [journey] }), once: true });
  await retrieveJourneys(booking);
  await removePassengers(id, [second?.id ?? ""]);
  const rows = buildCancelPassengerRows(withNamesakes((await getJourneyDetails(id)).data));
  expect(rows.slice(0, 2).map(({ name }) => name)).toEqual(["1. Ada Marlow", "3. Ada Marlow"]);
  const [flight] = buildGroupsFromResponse(passes);
  expect(flight?.passengers.slice(0, 4).map(({ card }) => card.fullName)).toEqual([
    "1. Ada Marlow",
    "2. Ada Marlow",
    "3. Ada Marlow",
    expect.not.stringMatching(/^\d/),
  ]);
  // The same person travels alone another time.
  const [own = expect.fail()] = (await retrieveJourneys({ ...booking, orderLocator: "GU5E8T" })).body.data;
  expect(own.travelers.map((traveller) => tellingName(traveller))[0]).toBe("Ada Marlow");
});
