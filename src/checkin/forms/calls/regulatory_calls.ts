import {
  type RegulatoryDetailsConfig,
  RegulatoryDetailsConfigResponse,
} from "#/checkin/forms/records/regulatory_config";
import { RegulatoryDetailsResponse } from "#/checkin/forms/records/regulatory_details";
import { CHECK_IN, callCheckIn, recordOf } from "#/checkin/service/check_in_call";
import { fillPath } from "#/core/addresses";
import type { ApiResponse } from "#/core/http/api_response";
import { requireId } from "#/core/http/require_id";
import { Standing } from "#/core/http/standing";

const addressOf = (part: string, journeyId: string, travelerId: string): string =>
  fillPath(`${CHECK_IN}/journey/{0}/${part}/{1}`, requireId(journeyId), requireId(travelerId));

const standings = new Map<string, Standing>();

/** What a traveller has told the authorities. Journeys don't tell how that stands: only the details of this traveller do. */
function toldBy(journeyId: string, travelerId: string): Standing {
  const name = `regulatory-details/${journeyId}/${travelerId}`;
  const standing = standings.get(name) ?? new Standing("phone", name);
  standings.set(name, standing);
  return standing;
}

/** What the airline knows of a traveller and still wants to. The answer's headers name it for reports. */
export const getRegulatoryDetails = async (
  journeyId: string,
  travelerId: string,
  signal?: AbortSignal,
): Promise<ApiResponse<RegulatoryDetailsResponse>> =>
  callCheckIn(addressOf("regulatory-details", journeyId, travelerId), {
    decoder: RegulatoryDetailsResponse,
    reads: toldBy(journeyId, travelerId),
    signal,
  });

/** How the airline wants its questions asked. */
export const getRegulatoryDetailsConfig = async (
  journeyId: string,
  travelerId: string,
  signal?: AbortSignal,
): Promise<RegulatoryDetailsConfig> => {
  const address = addressOf("regulatory-details-config", journeyId, travelerId);
  return (await recordOf(callCheckIn(address, { decoder: RegulatoryDetailsConfigResponse, signal }))).data;
};

/** The values of a section by its name, or the sections that a traveller declines. */
export type RegulatoryDetailsUpdate =
  Readonly<Record<string, object>> | { readonly detailsToDecline: readonly string[] };

/** Saves or declines sections. The call runs to its end, whatever becomes of the page. */
export const updateRegulatoryDetails = async (
  journeyId: string,
  travelerId: string,
  body: RegulatoryDetailsUpdate,
): Promise<ApiResponse<RegulatoryDetailsResponse>> =>
  callCheckIn(addressOf("regulatory-details", journeyId, travelerId), {
    method: "put",
    replaces: "everything",
    changes: toldBy(journeyId, travelerId),
    body,
    decoder: RegulatoryDetailsResponse,
  });
