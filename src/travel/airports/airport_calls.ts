import { createServiceClient } from "#/core/http/api_services";
import { settings } from "#/core/settings";
import { OndAirportsResponse } from "./airports";

const AIRPORTS = `${settings.hosts.gateway}/api/zq/mobile-app/ond/revamp/airports`;

interface RouteEnds {
  readonly origin?: string | undefined;
  readonly destination?: string | undefined;
}

/** The airports to choose from. With one end of the route given, those that fly there or from there. */
export async function fetchOndAirports(
  { origin, destination }: RouteEnds = {},
  signal?: AbortSignal,
): Promise<OndAirportsResponse> {
  const { body } = await createServiceClient("mobile").call<OndAirportsResponse>(AIRPORTS, {
    query: { ori: origin, des: destination },
    decoder: OndAirportsResponse,
    signal,
  });
  return body;
}

/** Fetches all airports, for their names alone. An empty answer is none: a booking can do with their codes. */
export async function fetchAirportNames(signal?: AbortSignal): Promise<OndAirportsResponse | undefined> {
  const call = { decoder: OndAirportsResponse, emptyResult: undefined, signal };
  const { body } = await createServiceClient("mobile").call<OndAirportsResponse | undefined>(AIRPORTS, call);
  return body;
}
