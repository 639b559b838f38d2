import type { JourneyNews } from "#/checkin/service/journey_news";
import { callAll } from "#/toolkit/call_all";
import type { BoardingPassGroup } from "./boarding_pass_records";
import { identitiesIn, withoutEnded, withoutPasses } from "./merge_passes";
import { isSamePass, type PassIdentity } from "./pass_identity";
import { isAcceptedFor, speaksOf } from "./passes_by_check_in";

// Answers don't come in the order in which they were asked for. Of what passes and journeys say, the newer one counts.

interface Dated<Answer> {
  readonly answer: Answer;
  readonly askedAt: number;
}

const lastNews: Dated<JourneyNews>[] = [];
const lastPasses: Dated<readonly BoardingPassGroup[]>[] = [];

/** How many answers are remembered: more than can be under way at once. */
const REMEMBERED = 12;

function note<Answer>(known: Dated<Answer>[], answer: Answer, askedAt: number): void {
  known.push({ answer, askedAt });
  if (known.length > REMEMBERED) known.shift();
}

export const noteNews = (news: JourneyNews, askedAt: number): void => note(lastNews, news, askedAt);

type NewsListener = (news: JourneyNews, askedAt: number, stored: readonly BoardingPassGroup[]) => void;

const listeners = new Set<NewsListener>();

/** Tells pages on which people look at passes what check-in says, and what the phone held by then. */
export function onPassNews(listener: NewsListener): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

export const tellPassNews: NewsListener = (...news) => callAll(listeners, (listener) => listener(...news));

export const notePasses = (groups: readonly BoardingPassGroup[], askedAt: number): void =>
  note(lastPasses, groups, askedAt);

/** The passes that check-in hasn't sent anew since they were asked for, and that still hold by all that it has said. */
export function stillValid(
  groups: readonly BoardingPassGroup[],
  askedAt: number,
): readonly BoardingPassGroup[] {
  return lastNews
    .filter((news) => news.askedAt > askedAt)
    .reduce<readonly BoardingPassGroup[]>(
      (left, news) => withoutEnded(left, news.answer, (pass) => isAcceptedSince(pass, news.askedAt)),
      withoutPasses(groups, (pass) => isKnownSince(pass, askedAt)),
    );
}

/** Whether check-in has sent a pass that was asked for after that time. */
export const isKnownSince = (pass: PassIdentity, time: number): boolean =>
  lastPasses.some(
    ({ answer, askedAt }) => askedAt > time && identitiesIn(answer).some((one) => isSamePass(one, pass)),
  );

/** Whether check-in has told since that time that the pass holds: what it said then is over. */
export const holdsSince = (pass: PassIdentity, time: number): boolean =>
  isKnownSince(pass, time) || isAcceptedSince(pass, time);

const isAcceptedSince = (pass: PassIdentity, time: number): boolean =>
  lastNews.some(({ answer, askedAt }) => askedAt > time && isAcceptedFor(pass, answer));

/** All journeys that a booking had when somebody last asked for them. */
export const lastWholeNews = (booking: string): JourneyNews | undefined =>
  lastNews.findLast(({ answer }) => answer.isWhole && speaksOf(answer, booking))?.answer;
