import { DESK } from "./addresses";
import type { ArrangedAnswer } from "./arranged_answers";
import type { MemberTokens } from "./member_tokens";
import type { LoggedCall } from "./request_log";
import type { SwitchValue } from "./switches";

async function ask<T>(path: string, method: string, body?: unknown): Promise<T> {
  const answer = await fetch(DESK + path, { method, body: JSON.stringify(body) });
  if (!answer.ok) throw new Error(`The desk refused ${path}: ${await answer.text()}`);
  return (await answer.json()) as T;
}

/** The stand-in's desk, for tests in the browser. */
export const desk = {
  /** A fresh airline: nothing arranged, switched, logged or booked. */
  reset: () => ask("", "DELETE"),
  switch: (switches: Record<string, SwitchValue>) => ask("/switches", "PATCH", switches),
  arrange: (answer: ArrangedAnswer) => ask("/answers", "POST", answer),
  clearAnswers: () => ask("/answers", "DELETE"),
  /** Answers as arranged, but only once the test calls the function that this gives: no race against a clock. */
  hold: async (answer: Omit<ArrangedAnswer, "held" | "delay">): Promise<() => Promise<unknown>> => {
    const held = crypto.randomUUID();
    await ask("/answers", "POST", { ...answer, held });
    return () => ask("/releases", "POST", held);
  },
  /** The newest call comes first. */
  log: () => ask<LoggedCall[]>("/log", "GET"),
  clearLog: () => ask("/log", "DELETE"),
  memberTokens: (options: { member?: string; seconds?: number } = {}) =>
    ask<MemberTokens>("/member-tokens", "POST", options),
};
