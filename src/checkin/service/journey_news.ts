import type { CheckInJourney } from "./records/journeys";

/** What the airline has said of journeys of one booking. */
export interface JourneyNews {
  readonly journeys: readonly CheckInJourney[];
  /** These are all journeys that the booking has now. */
  readonly isWhole: boolean;
}

/**
 * Each answer about journeys comes here by itself, whichever page has asked, with the time at which it was asked for: what has
 * happened since may not be in it. `boarding_pass` listens from a step of the start on.
 */
export const journeyNews: { onHeard: (news: JourneyNews, askedAt: number) => unknown } = {
  onHeard: () => {},
};

export async function tellNews<Answer>(
  answer: Promise<Answer>,
  newsIn: (answer: Answer) => JourneyNews,
): Promise<Answer> {
  const askedAt = performance.now();
  const told = await answer;
  journeyNews.onHeard(newsIn(told), askedAt);
  return told;
}
