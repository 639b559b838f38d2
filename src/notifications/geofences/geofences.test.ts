import { afterEach, beforeEach, expect, test } from "vitest";
import { saveAccessControl } from "#/core/config/access_control";
import { SessionManager } from "#/member/session/session_manager";
import { registerPushToken } from "#/notifications/hub/hub_service";
import { storedHubToken } from "#/notifications/hub/hub_tokens";
import { browserPermissions } from "#/platform/device_permissions";
import { readGeofences, simulateCrossing } from "#/platform/geofences";
import { browserPosition } from "#/platform/position";
import { updateTrips } from "#/trips/store/trips_store";
import { trackedEvents } from "#standin/analytics/event_log_client";
import { desk } from "#standin/core/desk_client";
import { refreshGeofences } from "./refresh_geofences";

const inHours = (hours: number) => new Date(Date.now() + hours * 3_600_000).toISOString();

/** A trip there and back, in so many hours. */
const trip = (out: number, back: number, stateType = "account") => {
  const bound = (from: string, to: string, hours: number) => ({
    departure: { airportCode: from, dateTime: inHours(hours) },
    arrival: { airportCode: to },
    segments: [{ departure: { airportCode: from, dateTime: inHours(hours) } }],
  });
  return { stateType, bounds: [bound("QVZ", "LHR", out), bound("LHR", "QVZ", back)] };
};

const airport = (airportCode: string, latitude = "51.5") => ({ airportCode, latitude, longitude: "0" });
const ids = async (group: string) => (await readGeofences(group)).map(({ id }) => id);

beforeEach(async () => {
  await storedHubToken.write((await registerPushToken(1, "push")) ?? "");
  const airportList = [airport("QVZ"), airport("LHR", "north"), "JFK", airport("CDG")];
  await saveAccessControl({
    features: {
      geofence_airport: { label: "Airports", data: { airportList } },
      adobe_places: { label: "Places" },
    },
    template: { login: { featureIds: ["geofence_airport", "adobe_places"] }, guest: { featureIds: [] } },
  });
  SessionManager.profile = { lastName: "Ashworth" };
  await updateTrips((trips) => {
    trips.clear();
    trips.set("AHEAD1", trip(5, 50)).set("HALF22", trip(-5, 5)).set("FLOWN3", trip(-50, -5));
    trips.set("GONE44", trip(5, 50, "account-delete")).set("BROKEN", { bounds: 5 });
  });
  browserPosition.current = { latitude: 51.4, longitude: -0.4 };
  browserPermissions.add("background_location");
  await refreshGeofences();
});
afterEach(() => {
  browserPermissions.clear();
  SessionManager.forget();
});

test("trips ahead have fences, and who comes to one asks for the boarding information, once", async () => {
  expect((await ids("trips")).sort()).toEqual(["AHEAD1|QVZ", "HALF22|QVZ"]);
  await desk.clearLog();
  await simulateCrossing("trips", "AHEAD1|QVZ", "enter");
  await refreshGeofences();
  await simulateCrossing("trips", "AHEAD1|QVZ", "exit");
  const asked = (await desk.log()).filter(({ path }) => path.endsWith("/boardingInfo"));
  expect(asked).toMatchObject([{ status: 200, body: { pnr: "AHEAD1", locationCode: "QVZ" } }]);
});

test("places around people are reported with the time at which they come, whatever their names are", async () => {
  expect(await ids("places")).toEqual(["ADOBEPOI|Terminal 1|poi-1", "ADOBEPOI|Lounge | East|poi-2"]);
  const before = Date.now();
  await simulateCrossing("places", "ADOBEPOI|Lounge | East|poi-2", "exit");
  const [event] = (await trackedEvents()) as { body?: { event: { xdm: Record<string, unknown> } } }[];
  expect(event?.body?.event.xdm).toMatchObject({
    eventType: "location.exit",
    placeContext: { POIinteraction: { poiDetail: { name: "Lounge | East", poiID: "poi-2" } } },
  });
  expect(Date.parse(String(event?.body?.event.xdm.timestamp))).toBeGreaterThanOrEqual(before);
});

test("each kind of fence stands for itself, and old places stay until there are others", async () => {
  await desk.switch({ places: "none" });
  await updateTrips((trips) => trips.delete("AHEAD1"));
  await refreshGeofences();
  expect(await ids("places")).toHaveLength(2);
  await desk.arrange({ path: "/airline/edge/placesedgequery", status: 500 });
  await updateTrips((trips) => trips.clear());
  await refreshGeofences();
  expect([await ids("trips"), (await ids("places")).length]).toEqual([[], 2]);
});

test("an airport whose entry can't be read keeps its fences, one that has left the list doesn't", async () => {
  const serve = (data: object | undefined) =>
    saveAccessControl({
      features: { geofence_airport: { label: "Airports", data } },
      template: { login: { featureIds: ["geofence_airport"] } },
    });
  const before = await ids("trips");
  for (const data of [undefined, {}, { airportList: "busy" }, { airportList: ["QVZ", airport("CDG")] }]) {
    await serve(data);
    await refreshGeofences();
    expect(await ids("trips")).toEqual(before);
  }
  await serve({ airportList: [airport("CDG")] });
  await refreshGeofences();
  expect(await ids("trips")).toEqual([]);
});

test("without the permission nothing changes, and nobody but members has fences", async () => {
  browserPermissions.clear();
  SessionManager.forget();
  await refreshGeofences();
  expect(await ids("trips")).toHaveLength(2);
  browserPermissions.add("background_location");
  await refreshGeofences();
  expect([await ids("trips"), await ids("places")]).toEqual([[], []]);
});
