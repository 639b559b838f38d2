import { randomUUID } from "node:crypto";
import { type Browser, slot } from "../core/browsers";
import { fail } from "../core/failure";
import { memberWithNumber } from "../member/members";
import { nominate, nominationOf, nominations } from "./nominations";
import { join, poolOf } from "./points_pools";

interface Entry {
  readonly whom: string;
  readonly replaced?: string | undefined;
  readonly pool?: { readonly relationship: string; readonly percentage: number } | undefined;
}

interface Submission {
  readonly by: string;
  readonly entries: Map<string, Entry>;
}

const submissions = slot(() => new Map<string, Submission>());
/** When somebody was handed in, and what they give to a pool, by the id of a nomination that the airline hasn't accepted yet. */
const applications = slot(() => new Map<string, { readonly at: number; readonly pool: Entry["pool"] }>());
/** How long the airline looks at those who have been handed in. */
const ACCEPTED_AFTER = 60_000;

/** Saves an entry of a submission and answers the submission's id. Without one, a new submission begins. */
export function saveEntry(browser: Browser, by: string, id: string, index: string, entry: Entry): string {
  const { whom, replaced } = entry;
  if (!memberWithNumber(browser, whom)) fail(400, "400013", "Nobody has this membership number");
  if (whom === by) fail(400, "400014", "This is the member's own number");
  const hasSponsor = browser
    .memory(nominations)
    .some((each) => each.whom === whom && each.status !== "closed");
  if (hasSponsor) fail(400, "400015", "Somebody else has named this member");
  if (poolOf(browser, whom)) fail(400, "400016", "This member is in a pool");
  if (replaced !== undefined && !nominationOf(browser, by, replaced))
    fail(400, "400017", "Only a nominee can be replaced");
  const all = browser.memory(submissions);
  const known = id ? submissionOf(browser, by, id) : undefined;
  const submission = known ?? { by, entries: new Map() };
  const submissionId = id || randomUUID();
  all.set(submissionId, submission);
  submission.entries.set(index, entry);
  return submissionId;
}

const submissionOf = (browser: Browser, by: string, id: string): Submission => {
  const submission = browser.memory(submissions).get(id);
  return submission?.by === by ? submission : fail(400, "400009", "There is no such submission");
};

export function removeEntry(browser: Browser, by: string, id: string, index: string, whom: string): void {
  const { entries } = submissionOf(browser, by, id);
  if (entries.get(index)?.whom !== whom) fail(400, "400009", "There is another member in this place");
  entries.delete(index);
}

export function submit(browser: Browser, by: string, id: string): void {
  const { entries } = submissionOf(browser, by, id);
  if (!entries.size) fail(400, "400018", "There is nobody in this submission");
  for (const { whom, replaced, pool } of entries.values()) {
    const former = nominationOf(browser, by, replaced);
    if (former) former.status = "closed";
    const nomination = nominate(browser, by, whom);
    browser.memory(applications).set(nomination.id, { at: Date.now(), pool });
  }
  browser.memory(submissions).delete(id);
}

/** Whoever was handed in a minute ago, or all at once, become nominees, and join the pool if that was asked for. */
export function acceptNominees(browser: Browser, atOnce: boolean): void {
  const waiting = browser.memory(applications);
  for (const nomination of browser.memory(nominations)) {
    if (nomination.status !== "created") continue;
    const { at, pool } = waiting.get(nomination.id) ?? {};
    if (!atOnce && !(at && at <= Date.now() - ACCEPTED_AFTER)) continue;
    nomination.status = "activated";
    if (pool) join(browser, nomination.by, { id: nomination.whom, ...pool });
    waiting.delete(nomination.id);
  }
}
