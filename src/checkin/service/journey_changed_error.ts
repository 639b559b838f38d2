import { addBuiltInTexts, translate } from "#/toolkit/translations";
import texts from "./journey_changed_built_in_texts";
import type { CheckInJourney } from "./records/journeys";

addBuiltInTexts(texts);

type JourneyChange = "journey_gone" | "check_in_cancelled";

const keyOf = (change: JourneyChange) => `check_in_journey_changed_${change}`;

/** What has changed, for those who have it before them. */
export const journeyChangeText = (change: JourneyChange): string => translate(keyOf(change));

/** Says that a journey isn't any more as people have it before them. It was changed on another phone, or by the airline. */
export class JourneyChangedError extends Error {
  override readonly name = "JourneyChangedError";
  /** The key of the text that says what has changed. */
  readonly descKey: string;
  /** The journeys as they are now. */
  readonly journeys: readonly CheckInJourney[];

  constructor(change: JourneyChange, journeys: readonly CheckInJourney[]) {
    super(change);
    this.descKey = keyOf(change);
    this.journeys = journeys;
  }
}
