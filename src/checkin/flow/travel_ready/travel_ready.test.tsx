import { expect, test, vi } from "vitest";
import { flowRoutes } from "#/checkin/flow/flow_routes";
import type { CheckInJourney } from "#/checkin/service/records/journeys";
import { settings } from "#/core/settings";
import { appNavigator } from "#/toolkit/navigator";
import type { Route } from "#/toolkit/routes";
import { arrivedAt, emptyPages, startAt } from "#/toolkit/testing";
import { bridgeHandlers } from "#/web/view/bridge/bridges";
import { mayCall } from "#/web/view/bridge/who_may_call";
import { travelReadyResults } from "#standin/checkin/flow/travel_ready_results";
import { encodeFormBody } from "./encode_form_body";
import { buildTravelReadyRequest, buildTravelReadyVisaRequest } from "./travel_ready_requests";
import { readTravelReadyResult } from "./travel_ready_results";

test("an object becomes a form whose names have brackets", () => {
  const fields = { a: { b: [1, { c: 'x "y" & é' }] }, none: null, empty: "", it: true };
  expect(encodeFormBody(fields)).toBe(
    "a[b][0]=1&a[b][1][c]=x%20%5C%22y%5C%22%20%26%20%C3%A9&none=null&empty=&it=true",
  );
});

test("a passport is checked for each flight, a visa for the last one", () => {
  const place = (cityName: string) => ({ cityName, countryCode: cityName.slice(0, 2), dateTime: "T" });
  const element = (id: string, flightId: string, travelerId: string) => ({
    journeyElementId: id,
    flightId,
    travelerId,
    orderId: "ABC123",
  });
  const journey = {
    flights: [
      { id: "F1", departure: place("LONDON"), arrival: place("KELVARA") },
      { id: "F2", departure: place("KELVARA"), arrival: place("DELHI") },
    ],
    travelers: [{ id: "1" }, { id: "2", name: { firstName: "Ada" }, passengerTypeCode: "ADT" }],
    journeyElements: [element("E1", "F1", "1"), element("E2", "F1", "2"), element("E3", "F2", "2")],
  } as unknown as CheckInJourney;
  const passport = JSON.parse(buildTravelReadyRequest(journey, "2"));
  expect(passport).toMatchObject({
    products: [{ productId: "E2" }, { productId: "E3" }],
    traveler: { travelerId: "2", firstName: "Ada" },
    segments: [{ segmentId: "F1" }, { segmentId: "F2", departureCountryName: "KELVARA" }],
    booking: { reference: "ABC123" },
  });
  const visa = JSON.parse(buildTravelReadyVisaRequest(journey, "2"));
  expect(visa).toMatchObject({
    product: { productId: "E3", segmentId: "F2" },
    segment: { segmentId: "F2", departureCityName: "LONDON", arrivalCityName: "DELHI" },
  });
  expect(JSON.parse(buildTravelReadyVisaRequest(journey, "1"))).toMatchObject({
    product: { travelerId: "1" },
    booking: {},
  });
});

const refused = { status: "NOT_OK", errorType: "" };

test.each([
  ["passport", "Start the check", { docType: "PASSPORT", status: "SUCCESS" }],
  [
    "passport",
    "It isn't accepted",
    {
      docType: "PASSPORT",
      status: "ERROR",
      errorType: "DOCUMENT",
      message: "The passport has expired, The photo is blurred",
    },
  ],
  ["passport", "It can't be read", { ...refused, docType: "PASSPORT", message: "UNREADABLE" }],
  ["passport", "Leave without a result", undefined],
  ["visa", "Start the check", { docType: "VISA", status: "OK" }],
  [
    "visa",
    "It isn't accepted",
    { ...refused, docType: "VISA", errorType: "VISA", message: "WRONG_COUNTRY, EXPIRED" },
  ],
  ["visa", "Leave without a result", undefined],
] as const)("the check of a %s that ends with “%s” is over", (document, label, data) => {
  const message = JSON.parse(travelReadyResults(document)[label] ?? "");
  expect(readTravelReadyResult(message)).toEqual({ status: "close_trh", ...(data && { data }) });
});

test.each(["passport", "visa"] as const)("a check of a %s that goes on stays open", (document) => {
  const message = JSON.parse(travelReadyResults(document)["A step in between"] ?? "");
  expect(readTravelReadyResult(message).status).toBe("ignore");
});

test("only whoever checks the documents is heard, and only on a page that was opened for it", () => {
  const callers = bridgeHandlers.find(({ name }) => name === "trhCallback")?.callers ?? "everybody";
  const [provider = ""] = settings.origins.travelDocuments;
  const opened = { origin: settings.paymentSite, service: "travelDocuments" } as const;
  const isHeard = (origin: string, by = opened as Parameters<typeof mayCall>[2]) =>
    mayCall(callers, { origin, isTopDocument: true }, by);
  expect(isHeard(provider)).toBe(true);
  expect(isHeard(settings.webSite)).toBe(false);
  expect(isHeard(provider, { ...opened, service: "payment" })).toBe(false);
});

test("the web view takes the place of the page that leads to it, and gets the fields as a form", async () => {
  const opened = vi.fn();
  const webView: Route = {
    name: "/webview",
    load: async () => ({ default: () => null, provide: (_, args) => opened(args) }),
  };
  await startAt("/home", [...emptyPages("/home"), ...flowRoutes, webView]);
  void appNavigator.open("/travel_ready", { requestBody: '{"traveler":{"firstName":"Ada"}}' });
  await arrivedAt("/home", "/webview");
  expect(opened).toHaveBeenCalledExactlyOnceWith(
    expect.objectContaining({
      url: `${settings.paymentSite}/api/check-in/travel-ready`,
      method: "POST",
      requestBody: "traveler[firstName]=Ada",
      bridgeScripts: [expect.stringContaining("travelReadyBridge.js")],
    }),
  );
});
