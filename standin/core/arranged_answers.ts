import { setTimeout as wait } from "node:timers/promises";
import * as v from "valibot";
import { ENGINE, GATEWAY, SITE } from "./addresses";
import { type Browser, slot } from "./browsers";
import type { Connection } from "./connection";
import { failureAnswer } from "./failure";
import type { Received } from "./received";

export const arrangedAnswerSchema = v.strictObject({
  path: v.pipe(v.string(), v.nonEmpty()),
  method: v.optional(v.pipe(v.string(), v.toUpperCase())),
  query: v.optional(v.record(v.string(), v.string())),
  status: v.optional(v.pipe(v.number(), v.integer(), v.minValue(200), v.maxValue(599))),
  body: v.optional(v.union([v.string(), v.array(v.unknown()), v.record(v.string(), v.unknown())])),
  delay: v.optional(v.pipe(v.number(), v.minValue(0))),
  held: v.optional(v.string()),
  noAnswer: v.optional(v.picklist(["silent", "broken", "lost"])),
  location: v.optional(v.string()),
  once: v.optional(v.boolean()),
});

/** How a path answers in place of its service. The README tells what each field does. */
export type ArrangedAnswer = v.InferOutput<typeof arrangedAnswerSchema>;

/** The header by which a call brings what it wants in place of its true answer. */
const ARRANGED_ANSWER = "arranged-answer";
const broughtAnswerSchema = v.omit(arrangedAnswerSchema, ["path"]);

export const arrangedAnswers = slot<ArrangedAnswer[]>(() => []);

/** A gate that holds answers back until it is opened. */
class Gate {
  open!: () => void;
  readonly opened = new Promise<void>((resolve) => {
    this.open = resolve;
  });
}

const gates = slot<Map<string, Gate>>(() => new Map());

function gateOf(browser: Browser, name: string): Gate {
  const all = browser.memory(gates);
  const gate = all.get(name) ?? new Gate();
  all.set(name, gate);
  return gate;
}

/** Lets go the answers that are `held` by a name, now and later. */
export const release = (browser: Browser, name: string): void => gateOf(browser, name).open();

/** Lets go all held answers: waiting calls would keep the browser's few connections. */
export function releaseAll(browser: Browser): void {
  for (const gate of browser.memory(gates).values()) gate.open();
}

/** Arranges an answer. A lasting one takes the place of an earlier one for the same calls. */
export function arrange(browser: Browser, answer: ArrangedAnswer): void {
  const answers = browser.memory(arrangedAnswers);
  const calls = callsOf(answer);
  const replaced = answer.once ? -1 : answers.findIndex((one) => !one.once && callsOf(one) === calls);
  if (replaced < 0) answers.push(answer);
  else answers[replaced] = answer;
}

const callsOf = ({ path, method, query }: ArrangedAnswer): string => JSON.stringify([path, method, query]);

/** What is arranged for this call. Its own answer comes first, then those for one time, which are used up. */
export function takeArranged(browser: Browser, call: Received): Omit<ArrangedAnswer, "path"> | undefined {
  const brought = call.headers[ARRANGED_ANSWER];
  if (brought) return v.parse(broughtAnswerSchema, JSON.parse(brought));
  const answers = browser.memory(arrangedAnswers);
  const fitting = answers.filter((answer) => fits(answer, call));
  const next = fitting.find(({ once }) => once);
  if (next) answers.splice(answers.indexOf(next), 1);
  return next ?? fitting[0];
}

function fits({ path, method, query = {} }: ArrangedAnswer, call: Received): boolean {
  if (method && method !== call.method) return false;
  if (Object.entries(query).some(([name, value]) => call.query[name] !== value)) return false;
  const pattern = new RegExp(`^${path.replace(/[.+?^${}()|[\]\\]/g, "\\$&").replaceAll("*", ".*")}$`);
  const base = [GATEWAY, SITE, ENGINE].find((address) => call.path.startsWith(`${address}/`)) ?? "";
  return pattern.test(call.path) || pattern.test(call.path.slice(base.length));
}

/** Answers as arranged; `serve` gives the true answer. */
export async function answerAsArranged(
  { status, body, delay, held, noAnswer, location }: Omit<ArrangedAnswer, "path">,
  browser: Browser,
  connection: Connection,
  serve: () => Promise<Response>,
): Promise<Response> {
  if (delay) await wait(delay);
  if (held) await gateOf(browser, held).opened;
  if (noAnswer === "silent") return connection.staySilent();
  if (noAnswer === "broken") return connection.breakOff();
  if (noAnswer === "lost") {
    await serve();
    return connection.breakOff();
  }
  if (location) return new Response(null, { status: status ?? 302, headers: { location } });
  if (body === undefined && status === undefined) return serve();
  if (body === undefined && status && status >= 400)
    return failureAnswer(status, `${status}`, "As arranged at the desk");
  if (typeof body !== "string") return Response.json(body ?? {}, { status });
  return new Response(body, { status, headers: body ? { "Content-Type": "text/html" } : {} });
}
