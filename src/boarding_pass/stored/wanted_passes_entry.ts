import * as v from "valibot";
import { listOrEmpty, optionalNumber, optionalText, optionalTexts } from "#/core/records";
import { secureEntry } from "#/core/store/secure_entry";
import { sharedEntry } from "#/core/store/shared_entry";

/** The passes of a journey that the phone doesn't have yet. */
export const WantedPasses = v.object({
  journeyId: v.string(),
  // The journey is found by reference and name when the airline has forgotten its id.
  orderLocator: v.string(),
  lastName: v.string(),
  firstName: optionalText,
  /** The departure of the last flight. */
  departure: v.string(),
  /** Until when the airline may still be checking people in. */
  mayTakeUntil: optionalNumber,
  /** The ids of travellers who wait for a seat, or had a pass that is over. They may get one until the flight leaves. */
  lostSeats: optionalTexts,
});
export type WantedPasses = v.InferOutput<typeof WantedPasses>;

export const wantedPasses = sharedEntry(
  secureEntry("phone", "wanted_passes", "main", v.object({ journeys: listOrEmpty(WantedPasses) })),
  ({ journeys }) => !journeys.length,
);
