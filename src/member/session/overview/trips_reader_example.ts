import { observable, observableRef } from "mobx";
import { createServiceClient } from "#/core/http/api_services";
import { describeFailure } from "#/core/http/describe_failure";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { type Trip, writeTrip } from "#/trips/store/trip";
import { latestTripsChange, TripsChange } from "#/trips/store/trips_change";
import { fetchTripByReference } from "#/trips/store/trips_service";
import { onTripsStored, readTrips, updateTrips } from "#/trips/store/trips_store";

export class StoredTripsCtrl extends BaseCtrl {
  @observableRef accessor trips: ReadonlyMap<string, Trip> = new Map();
  @observable accessor failure = "";

  override onStart(): void {
    void this.#load();
    this.own(onTripsStored(() => void this.#load()));
  }

  async #load(): Promise<void> {
    this.trips = await readTrips();
  }

  async fetch(bookingReference: string, lastName: string): Promise<void> {
    this.failure = "";
    try {
      const service = createServiceClient("mobile", { page: "login" });
      const who = { lastName, stateType: "manual" };
      const trip = await fetchTripByReference(service, bookingReference, who, this.signal);
      if (!trip) throw new Error("No such trip");
      await updateTrips((trips) => trips.set(trip.bookingReference ?? bookingReference, writeTrip(trip)));
      latestTripsChange.set(new TripsChange());
    } catch (error) {
      this.failure = describeFailure(error, { inOwnWords: true }).line;
    }
  }
}
