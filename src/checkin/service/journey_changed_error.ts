import type { CheckInJourney } from "./records/journeys";

/** A journey isn't any more as people have it before them. It was changed on another phone, or by the airline. */
export class JourneyChangedError extends Error {
  override readonly name = "JourneyChangedError";
  /** Of the text that says what has changed. */
  readonly descKey: string;
  /** As they are now. */
  readonly journeys: readonly CheckInJourney[];

  constructor(change: "journey_gone" | "check_in_cancelled", journeys: readonly CheckInJourney[]) {
    super(change);
    this.descKey = `check_in_journey_changed_${change}`;
    this.journeys = journeys;
  }
}
