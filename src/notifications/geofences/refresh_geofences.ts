import { reportFailure } from "#/core/http/api_error";
import { hasPermission } from "#/platform/device_permissions";
import { type Geofence, replaceGeofences } from "#/platform/geofences";
import { placeFences } from "./place_fences";
import { tripFences } from "./trip_fences";

/** The groups of fences, each with what finds them. Nothing leaves a group as it is. */
const groups: Readonly<Record<string, () => Promise<readonly Geofence[] | undefined>>> = {
  trips: tripFences,
  places: placeFences,
};

let running: Promise<void> | undefined;
let isOutdated = false;

/**
 * Has the phone watch what there is to watch now: call it whenever that may have changed. It never rejects and asks for no
 * permission. What changes while it runs is taken up before it ends.
 */
export function refreshGeofences(): Promise<void> {
  isOutdated = true;
  running ??= refreshAll().finally(() => {
    running = undefined;
  });
  return running;
}

async function refreshAll(): Promise<void> {
  while (isOutdated) {
    isOutdated = false;
    if (!(await hasPermission("background_location"))) return;
    await Promise.all(Object.keys(groups).map(refreshGroup));
  }
}

async function refreshGroup(group: string): Promise<void> {
  try {
    const fences = await groups[group]?.();
    if (fences && !isOutdated) await replaceGeofences(group, fences);
  } catch (error) {
    reportFailure(error);
  }
}
