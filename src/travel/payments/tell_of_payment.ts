import { ask } from "#/design/base/panels/ask";
import type { KeptPayment } from "./kept_payments";

/** How long pages need to come to rest, in milliseconds. */
const A_MOMENT = 500;

const beingRead = new Set<string>();

/** People have the message before them. Nobody tells them a second time. */
export const isBeingRead = ({ ppId }: KeptPayment): boolean => beingRead.has(ppId);

/**
 * Tells people how a payment has ended, and answers with the button they have pressed. Only then they have read it: a page that closes
 * by itself, as after a sign-in, takes along what lies above it, and one that was on its way opens above it. Then this answers with nothing,
 * and they have to be told again.
 */
export async function tellOfPayment(
  { ppId }: KeptPayment,
  message: Pick<Parameters<typeof ask>[0], "title" | "message" | "yes" | "no">,
): Promise<boolean | undefined> {
  beingRead.add(ppId);
  const answer = await ask({ ...message, mustBeAnswered: true, yieldsToPages: true });
  if (answer === undefined) await new Promise((goOn) => setTimeout(goOn, A_MOMENT));
  beingRead.delete(ppId);
  return answer;
}
