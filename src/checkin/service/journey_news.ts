import { callAll } from "#/toolkit/call_all";
import { noteKnown } from "./late_news";
import type { CheckInJourney } from "./records/journeys";

/** What the airline has said of journeys of one booking. */
export interface JourneyNews {
  readonly journeys: readonly CheckInJourney[];
  /** Whether the airline has told of all journeys that the booking has now. */
  readonly isWhole: boolean;
}

type NewsListener = (news: JourneyNews, askedAt: number) => unknown;

const listeners = new Set<NewsListener>();

/**
 * Tells of each answer about journeys, whichever page has asked, with the time at which it was asked for: what has happened
 * since may not be in it. `boarding_pass` listens from a step of the start on. The function returned ends the listening.
 */
export function onJourneyNews(listener: NewsListener): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

export async function tellNews<Answer>(
  answer: Promise<Answer>,
  newsIn: (answer: Answer) => JourneyNews,
): Promise<Answer> {
  const askedAt = performance.now();
  const told = await answer;
  const news = newsIn(told);
  noteKnown(news.journeys);
  // Every start waits for this file, and has no names to tell.
  if (news.isWhole) void (await import("./traveller_names")).noteNamesakes(news.journeys);
  callAll(listeners, (listener) => listener(news, askedAt));
  return told;
}
