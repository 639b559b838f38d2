import type { BrowserContext, Request } from "playwright-core";
import type { ArrangedAnswer } from "#standin/core/arranged_answers";
import { diceOf } from "./dice";

/** The ways in which a call can fail. What a "lost" one asks for, the airline has done. */
const FAULTS: Readonly<Record<string, Omit<ArrangedAnswer, "path">>> = {
  lost: { noAnswer: "lost" },
  broken: { noAnswer: "broken" },
  down: { status: 503 },
  late: { delay: 5000 },
  later: { body: { message: "Later" } },
};

const ofReading = ["broken", "down", "late", "later"];
const ofChanging = ["lost", "lost", "lost", "down", "late", "later"];

/** The network of one phone. What becomes of a call follows from the seed, its path and its number, never from the time. */
export class Network {
  isUp = true;
  /** The calls that fail more often than others. While there are none, all calls work. */
  #victims: RegExp | undefined;
  readonly #counts = new Map<string, number>();
  readonly #underWay = new Set<Request>();

  constructor(
    readonly seed: string,
    /** The kinds of faults that don't happen. */
    readonly without: readonly string[],
    readonly note: (text: string) => void,
  ) {}

  /** Whether somebody waits for an answer. */
  get isBusy(): boolean {
    return this.#underWay.size > 0;
  }

  worsen(victims: RegExp): void {
    this.#victims = victims;
  }

  mend(): void {
    this.#victims = undefined;
  }

  async carry(context: BrowserContext): Promise<void> {
    const end = (call: Request) => this.#underWay.delete(call);
    context.on("request", (call) => this.#underWay.add(call));
    context.on("requestfinished", end);
    context.on("requestfailed", end);
    // Whether a request leaves the phone, which has the app's own files. Hosted pages have hosts of their own.
    const leavesPhone = ({ hostname, pathname }: URL) =>
      !hostname.startsWith("app.") || /^\/airline\/(gateway|site|engine)\//.test(pathname);
    await context.route(leavesPhone, async (route) => {
      const call = route.request();
      const { hostname, pathname } = new URL(call.url());
      // The browser may have given up meanwhile.
      if (!this.isUp) return route.abort("internetdisconnected").catch(() => {});
      const fault = hostname.startsWith("app.") && this.#faultOf(call.method(), pathname);
      const wish = fault && { "arranged-answer": JSON.stringify(FAULTS[fault]) };
      await route.continue({ headers: { ...call.headers(), ...wish } }).catch(() => {});
    });
  }

  #faultOf(method: string, pathname: string): string | undefined {
    if (!this.#victims) return undefined;
    const path = pathname.replace(/^\/airline\/\w+/, "").replace(/\/(?=\w*\d)[\w-]{6,}/g, "/…");
    const name = `${method} ${path}`;
    const count = (this.#counts.get(name) ?? 0) + 1;
    this.#counts.set(name, count);
    const dice = diceOf(`${this.seed} ${name} ${count}`);
    const share = this.#victims.test(name) ? 0.15 : 0.01;
    const kinds = method === "GET" ? ofReading : ofChanging;
    const kind = dice() < share && kinds[Math.floor(dice() * kinds.length)];
    if (!kind || this.without.includes(kind)) return undefined;
    this.note(`   ~ ${kind}: ${name}`);
    return kind;
  }
}
