import { fillPath } from "#/core/addresses";
import type { CalendarDay } from "#/core/dates/calendar_days";
import { createServiceClient } from "#/core/http/api_services";
import { settings } from "#/core/settings";
import { readChosenCountry } from "#/core/store/chosen_country";
import { localisedKey, memoryEntry } from "#/core/store/memory_entry";
import { type HolidayData, HolidayResponse, LowestFareResponse, type LowestFares } from "./calendar_records";

const LOWEST_FARE = `${settings.hosts.gateway}/api/rest/mobileservices/booking/tickets/lowest-fare`;
const HOLIDAYS = `${settings.hosts.gateway}/api/rest/mobileservices/booking/holidays/{0}`;

interface LowestFareRequest {
  readonly tripType: "oneway" | "roundtrip";
  readonly origin: string;
  readonly destination: string;
  readonly payWithPoints?: boolean | undefined;
  /** The departure of a journey there and back: the fares are then those of the way back. */
  readonly departureDate?: CalendarDay | undefined;
}

/** Fetches the lowest fare of each day. */
export async function fetchLowestFares(
  request: LowestFareRequest,
  signal?: AbortSignal,
): Promise<LowestFares> {
  const { tripType, origin, destination, payWithPoints, departureDate } = request;
  const { body } = await createServiceClient("mobile").call<LowestFareResponse>(LOWEST_FARE, {
    query: { tripType, origin, destination, payWithPoints, departureDate },
    decoder: LowestFareResponse,
    signal,
  });
  return body.data;
}

const keptHolidays = () => memoryEntry<HolidayData>("phone", localisedKey("holidays"));

type Holidays = NonNullable<HolidayData["items"]>;

/** The holidays as far as they are known. Then they stay until the app ends. */
export const knownHolidays = (): Holidays => keptHolidays().read()?.items ?? [];

/** The holidays of the country that people have chosen. */
export async function fetchHolidays(signal?: AbortSignal): Promise<Holidays> {
  const kept = keptHolidays();
  const address = fillPath(HOLIDAYS, readChosenCountry().Code ?? "");
  const { body } = await createServiceClient("mobile").call<HolidayResponse>(address, {
    decoder: HolidayResponse,
    signal,
  });
  const { data } = body;
  if (data.items) kept.write(data);
  return data.items ?? [];
}
