import { observable, observableRef } from "mobx";
import { logDebug } from "#/core/report/app_log";
import { storedHubToken } from "#/notifications/hub/hub_tokens";
import { copyText } from "#/platform/clipboard";
import { hasPermission, requestPermission } from "#/platform/device_permissions";
import {
  type Crossing,
  type Geofence,
  readGeofenceLog,
  readGeofences,
  replaceGeofences,
  simulateCrossing,
} from "#/platform/geofences";
import { type DevicePosition, readPosition } from "#/platform/position";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { AROUND_AIRPORT, hubAirport, isWithinHubRadius } from "./hub_airport";
import { boardingInfoFence } from "./trip_fences";

/** The group of the fences that testers set here. Those of trips and places come and go by themselves. */
const TEST = "test";
const NOWHERE: DevicePosition = { latitude: 0, longitude: 0 };

/** A visit to the page on which testers try out the fences. */
export class GeofenceDebugCtrl extends BaseCtrl {
  @observableRef accessor registered: readonly string[] = [];
  @observableRef accessor logs: readonly string[] = ["-->>"];
  @observableRef accessor position: DevicePosition | undefined;
  @observable accessor isUserAtHub = false;
  @observable accessor bookingReference = "";
  @observable accessor airportCode = hubAirport.code;
  @observable accessor latitude = 37.419851;
  @observable accessor longitude = -122.078818;
  @observable accessor radius = AROUND_AIRPORT;

  override onStart(): void {
    void this.refreshGeofenceList();
    void this.#findPosition();
  }

  async refreshGeofenceList(): Promise<void> {
    const [fences, logs] = await Promise.all([readAll(), readGeofenceLog()]);
    this.registered = fences.map(({ id }) => id);
    this.logs = logs;
  }

  async copyCurrentPosition(): Promise<void> {
    const { latitude, longitude } = await this.#findPosition();
    this.latitude = latitude;
    this.longitude = longitude;
  }

  copyLogs(): Promise<void> {
    return copyText(`[${this.logs.join(", ")}]`);
  }

  /** Does as if people came to the first place that the airline knows around them, or left it. */
  async cross(crossing: Crossing): Promise<void> {
    const [place] = await readGeofences("places");
    if (place) await simulateCrossing("places", place.id, crossing);
    await this.refreshGeofenceList();
  }

  async registerHubTestGeofence(): Promise<void> {
    if (!(await this.#mayWatch())) return;
    await this.#register("TEST", hubAirport.code, { ...hubAirport, radius: AROUND_AIRPORT });
    await this.checkUserAtHub();
  }

  async registerEnteredGeofence(): Promise<void> {
    this.bookingReference ||= "ENTER_PNR";
    if (await this.#mayWatch()) await this.#register(this.bookingReference, this.airportCode, this);
  }

  async checkUserAtHub(): Promise<void> {
    this.isUserAtHub = isWithinHubRadius(await this.#findPosition());
  }

  async unregisterFirst(): Promise<void> {
    const [first] = await readAll();
    if (!first) return;
    const fences = await readGeofences(first.group);
    await replaceGeofences(
      first.group,
      fences.filter(({ id }) => id !== first.id),
    );
    await this.refreshGeofenceList();
  }

  async #mayWatch(): Promise<boolean> {
    if (await hasPermission("background_location")) return true;
    await requestPermission("background_location");
    return false;
  }

  async #register(
    bookingReference: string,
    airportCode: string,
    { latitude, longitude, radius }: DevicePosition & { radius: number },
  ): Promise<void> {
    const airport = { airportCode, latitude, longitude };
    const fence = boardingInfoFence(bookingReference, airport, await storedHubToken.read(), radius);
    const others = (await readGeofences(TEST)).filter(({ id }) => id !== fence.id);
    await replaceGeofences(TEST, [...others, fence]);
    await this.refreshGeofenceList();
  }

  async #findPosition(): Promise<DevicePosition> {
    try {
      if (!(await hasPermission("location"))) return NOWHERE;
      this.position = await readPosition();
      return this.position;
    } catch (error) {
      logDebug("GeoUtils", error);
      return NOWHERE;
    }
  }
}

async function readAll(): Promise<readonly (Geofence & { group: string })[]> {
  const groups = await Promise.all(
    [TEST, "trips", "places"].map(async (group) =>
      (await readGeofences(group)).map((fence) => ({ ...fence, group })),
    ),
  );
  return groups.flat();
}
