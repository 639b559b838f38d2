import * as v from "valibot";
import { fillPath } from "#/core/addresses";
import { isApiErrorMap } from "#/core/http/api_error";
import type { BaseService } from "#/core/http/base_service";
import { saying } from "#/core/records";
import { settings } from "#/core/settings";
import { completeTrip, Trip, type TripDefaults } from "./trip";
import { UpcomingTripsEnvelope, type UpcomingTripsResponse } from "./upcoming_trip";

const UPCOMING_TRIPS = `${settings.hosts.gateway}/api/rest/pelora/booking/v1/upcoming-trips`;
const TRIP = `${settings.hosts.gateway}/api/rest/mobileservices/booking/trips/{0}`;

/** The coming bookings of the signed-in member, through a client of the member services. */
export async function fetchMemberUpcomingTrips(
  service: BaseService,
  lastName: string,
): Promise<UpcomingTripsResponse> {
  const { body } = await service.call(UPCOMING_TRIPS, {
    query: { lastName },
    decoder: UpcomingTripsEnvelope,
  });
  const { upcomingTrips } = body.data;
  return { upcomingTrips: upcomingTrips?.map((trip) => ({ ...trip, lastName: trip.lastName ?? lastName })) };
}

/** How the trips service says that a booking is gone: the "code" of the failure. */
export const BOOKING_GONE = "404001";

export const isBookingGone = (failure: unknown): boolean =>
  isApiErrorMap(failure) && failure.code === BOOKING_GONE;

const TripEnvelope = v.object({ data: saying(Trip) });

/** One booking with all that the airline knows of it, for anybody who knows reference and last name. */
export async function fetchTripByReference(
  service: BaseService,
  bookingReference: string,
  { lastName, stateType }: TripDefaults & { readonly lastName: string },
  signal?: AbortSignal,
): Promise<Trip> {
  const { body } = await service.call(fillPath(TRIP, bookingReference), {
    query: { lastName },
    decoder: TripEnvelope,
    signal,
  });
  return completeTrip(body.data, { lastName, stateType });
}
