import * as v from "valibot";
import { analyticsSettings } from "#/analytics/analytics_settings";
import { buildPlacesEvent, type PlaceVisit } from "#/analytics/edge/edge_events";
import { BaseService } from "#/core/http/base_service";
import { listOrEmpty } from "#/core/records";
import { getMemberFeature } from "#/member/features/member_feature";
import { CROSSING_TIME, type Geofence } from "#/platform/geofences";
import { type DevicePosition, readPosition } from "#/platform/position";

const PlacesQueryClient = new BaseService();

const numeric = v.pipe(
  v.union([v.string(), v.number()]),
  v.transform((value) => (value === "" ? Number.NaN : Number(value))),
  v.number(),
);
const name = v.pipe(v.union([v.string(), v.number()]), v.transform(String));

/** Id, name, latitude, longitude and radius in metres. What follows them is of no use here. */
const PlacesPoi = v.object({ p: v.looseTuple([name, name, numeric, numeric, numeric]) });

const PlacesAnswer = v.object({ places: v.nullish(v.object({ pois: listOrEmpty(PlacesPoi) })) });

/**
 * The fences around places that the airline knows: its reports hear of people who come there. Nothing when there is none
 * around.
 */
export async function placeFences(): Promise<Geofence[] | undefined> {
  if (!getMemberFeature("adobe_places")) return [];
  const fences = await queryNearbyPlaces(await readPosition());
  return fences.length ? fences : undefined;
}

async function queryNearbyPlaces({ latitude, longitude }: DevicePosition): Promise<Geofence[]> {
  const { placesAddress, placesLibraryId } = analyticsSettings;
  const { body } = await PlacesQueryClient.call(placesAddress, {
    query: { latitude, longitude, limit: "15", ...(placesLibraryId && { library: placesLibraryId }) },
    decoder: PlacesAnswer,
    emptyResult: {},
  });
  return body.places?.pois.map(fenceAround) ?? [];
}

function fenceAround({ p }: v.InferOutput<typeof PlacesPoi>): Geofence {
  const [poiId, poiName, latitude, longitude, radius] = p;
  const report = (eventType: PlaceVisit["eventType"]) =>
    buildPlacesEvent({ eventType, poiName, poiId }, CROSSING_TIME);
  return {
    id: `ADOBEPOI|${poiName}|${poiId}`,
    latitude,
    longitude,
    radius,
    onEnter: report("location.entry"),
    onExit: report("location.exit"),
  };
}
