import { expect, test } from "vitest";
import { createServiceClient } from "#/core/http/api_services";
import { BaseService } from "#/core/http/base_service";
import { desk } from "#standin/core/desk_client";
import { type FlightStatusQuery, fetchGateAndBaggageDetails } from "./flight_status";
import { flightStatuses, refreshFlightStatuses } from "./flight_statuses";

const dayFromToday = (days: number) => new Date(Date.now() + days * 86_400_000).toISOString().slice(0, 10);

const askForDays = async (flight: FlightStatusQuery) => {
  const queries = [-1, 0, 1, 2, 3].map((days) => ({
    id: String(days + 2),
    stad: dayFromToday(days),
    carrierCode: "ZQ",
    ...flight,
  }));
  const { response } = await fetchGateAndBaggageDetails(createServiceClient("mobile"), queries);
  expect(response?.map(({ id }) => id)).toEqual(["1", "2", "3", "4", "5"]);
  return response?.map(({ results }) => results ?? []) ?? [];
};

test("a flight's status answers by number and by route, from yesterday to three days ahead", async () => {
  for (const flightNo of ["52", "052", "0052"])
    for (const [index, legs] of (await askForDays({ flightNo })).entries())
      expect(legs).toMatchObject([
        { origin: "QVZ", destination: "FRA", fltDateLocal: dayFromToday(index - 1), flightNumber: "ZQ52" },
      ]);
  for (const legs of await askForDays({ origin: "QVZ", destination: "FRA" }))
    expect(legs.map(({ flightNumber }) => flightNumber)).toContain("ZQ52");
});

test("an unknown flight gives empty lists, and no query an empty answer", async () => {
  expect(await askForDays({ flightNo: "3999" })).toEqual([[], [], [], [], []]);
  expect(await askForDays({ origin: "QVZ", destination: "QQZ" })).toEqual([[], [], [], [], []]);
  expect(await fetchGateAndBaggageDetails(createServiceClient("mobile"), [])).toEqual({ response: [] });
  expect((await desk.log())[0]?.body).toEqual({ request: [] });
});

test("an empty time counts as none", async () => {
  const leg = { flightNumber: 52, flightAtdLocal: "", flightEtdLocal: "2027-03-01T09:40:00" };
  await desk.arrange({ path: "/api/rest/flights/*", body: { response: [{ id: "1", results: [leg] }] } });
  const { response } = await fetchGateAndBaggageDetails(createServiceClient("mobile"), [{ id: "1" }]);
  expect(response?.[0]?.results).toEqual([{ flightNumber: "52", flightEtdLocal: leg.flightEtdLocal }]);
});

test.each([
  ["2027-03-01T09:40:00", undefined],
  ["2027-03-02T09:10:00", "DEPART"],
])("of a flight of 2 March, an answer about that of %s tells %s", async (flightStdLocal, status) => {
  const leg = { overallStatus: "DEPART", flightStdLocal, flightAtdLocal: flightStdLocal };
  await desk.arrange({ path: "/api/rest/flights/*", body: { response: [{ id: "24", results: [leg] }] } });
  const flightDesignator = { marketing: { airlineCode: "ZQ", flightNumber: "24" } };
  await refreshFlightStatuses([{ flightDesignator, departure: { dateTime: "2027-03-02T09:40:00+00:00" } }]);
  expect([...flightStatuses.values()][0]?.overallStatus).toBe(status);
});

test("a service that doesn't answer in time gives the error of a time-out", async () => {
  await desk.arrange({ path: "/api/rest/flights/*", noAnswer: "silent" });
  const hasty = new BaseService({ timeout: 200 });
  await expect(fetchGateAndBaggageDetails(hasty, [{ id: "1" }])).rejects.toMatchObject({ tag: "timeout" });
});

test("in mock mode the packaged answer comes", async () => {
  const mock = createServiceClient("mobile", { mockEnabled: true });
  const { response } = await fetchGateAndBaggageDetails(mock, [{ flightNo: "1" }]);
  expect(response?.[0]?.results).toMatchObject([{ overallStatus: "DELAYED" }]);
});
