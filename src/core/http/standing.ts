import { createAtom } from "mobx";
import * as v from "valibot";
import type { Query } from "#/core/addresses";
import { hashOf } from "#/core/hash_of";
import { localEntry } from "#/core/store/local_entry";
import { type Owner, rightToStore } from "#/core/store/owner";
import { addBuiltInTexts } from "#/toolkit/translations";
import { type ApiErrorMap, isApiErrorMap } from "./api_error";
import type { ApiResponse } from "./api_response";
import { isRefused } from "./is_refused";
import type { RequestBody } from "./request_body";
import texts from "./standing_built_in_texts";

addBuiltInTexts(texts);

interface StandingOptions {
  /**
   * Whether the doubt outlives the app, even one that ends in the middle of a change. So it is for money, points, consent and
   * documents.
   */
  readonly lasts?: boolean;
}

/** What the call sends, and how its answers are read. */
interface Change<Result> {
  readonly method?: string;
  readonly query?: Query;
  readonly body?: RequestBody | undefined;
  readonly emptyResult?: Result;
  readonly isDone?: ((refusal: ApiErrorMap, method: string | undefined) => boolean) | undefined;
}

interface OpenChanges {
  readonly changes: readonly string[];
  /** Whether the member who began the change is still the one who is signed in. */
  readonly isStillTheirs: () => boolean;
}

/**
 * How something that people change stands at the airline. A change ends in one of three ways: done, refused, or nobody knows.
 * After the last, the thing is unsure until it has been read again; before that, nobody compares anything with it, shows it as
 * done or sends the next change. Declared beside the calls that name it:
 *
 *     export const consents = new Standing("member", "consents", { lasts: true });
 *     service.call(CONSENTS, { method: "put", replaces: known, remembered: "consents", body, changes: consents });
 *     service.call(CONSENTS, { decoder: MemberConsents, reads: consents });
 */
export class Standing {
  readonly #owner: Owner;
  /** The changes that went out and were never answered. */
  #open: OpenChanges | undefined;
  /** Whether there are open changes, kept for the next run. */
  readonly #stored;
  readonly #atom;
  /** How many changes have begun or ended: what was read meanwhile may or may not hold them. */
  #steps = 0;
  #underWay = 0;

  constructor(owner: Owner, name: string, { lasts = false }: StandingOptions = {}) {
    this.#owner = owner;
    this.#atom = createAtom(name);
    this.#stored = lasts ? localEntry(owner, `unanswered/${name}`, v.boolean()) : undefined;
  }

  /** Whether a change went unanswered, and nobody has looked since. Views follow this. */
  get isUnsure(): boolean {
    this.#atom.reportObserved();
    return this.#unanswered.length > 0;
  }

  get #unanswered(): readonly string[] {
    if (this.#open?.isStillTheirs()) return this.#open.changes;
    return this.#stored?.read() ? ["in an earlier run"] : [];
  }

  /**
   * Reads the thing again where a change went unanswered. Rejects when it can't be read: then nothing may be sent or compared
   * either.
   */
  async makeSure(read: () => Promise<unknown>): Promise<void> {
    if (this.isUnsure) await read();
  }

  /**
   * Sends a change. Whether it has surely not happened is in the error; and what was refused because it has been done already,
   * by an earlier try that nobody answered, is a success.
   */
  async change<Result>(
    url: string,
    { method, query, body, emptyResult, isDone = isGone }: Change<Result>,
    send: () => Promise<ApiResponse<Result>>,
  ): Promise<ApiResponse<Result>> {
    const content = body instanceof FormData ? partsOf(body) : body;
    const change = hashOf(JSON.stringify([method, url, query, content]));
    const noteEnd = await this.#begin(change);
    let isKnown = false;
    try {
      const answer = await send();
      isKnown = true;
      return answer;
    } catch (error) {
      isKnown = isRefused(error);
      if (!isApiErrorMap(error)) throw error;
      if (!isKnown) throw { ...error, outcome: "unknown" } satisfies ApiErrorMap;
      if (!this.#unanswered.includes(change) || !isDone(error, method)) throw error;
      return { ...NO_ANSWER, body: emptyResult as Result };
    } finally {
      noteEnd(isKnown);
    }
  }

  /** Lets somebody else's page make a change. People can close that page before it has told the app. */
  async changeElsewhere(work: () => Promise<unknown>): Promise<void> {
    const noteEnd = await this.#begin("on another page");
    await work().finally(() => noteEnd(false));
  }

  /** Notes that a change has begun. The function returned notes how it has ended. */
  async #begin(change: string): Promise<(isKnown: boolean) => void> {
    const isStillTheirs = rightToStore(this.#owner);
    this.#steps++;
    this.#underWay++;
    // In this run, a change only counts once it has gone unanswered.
    this.#open = { changes: this.#unanswered, isStillTheirs };
    await this.#stored?.write(true);
    return (isKnown) => {
      this.#steps++;
      this.#underWay--;
      const changes = isKnown ? this.#unanswered : [...this.#unanswered, change];
      this.#note({ changes, isStillTheirs });
    };
  }

  /** The function returned tells whether a change may have been made since. An answer asked for before that is old news. */
  watchChanges(): () => boolean {
    const steps = this.#steps;
    return () => steps !== this.#steps || this.#underWay > 0;
  }

  /** Notes that a reading begins. The function returned notes that it has succeeded. */
  beginReading(): () => void {
    const isStillTheirs = rightToStore(this.#owner);
    const hasChanged = this.watchChanges();
    return () => {
      if (!hasChanged()) this.#note({ changes: [], isStillTheirs });
    };
  }

  #note(open: OpenChanges): void {
    if (!open.isStillTheirs()) return;
    this.#open = open;
    if (!open.changes.length && !this.#underWay) void this.#stored?.remove();
    this.#atom.reportChanged();
  }
}

const NO_ANSWER = { statusCode: 200, statusText: "", headers: {}, bodyText: "" };

/** Whether a refusal says that what was to be removed isn't there any more: then it has been removed. */
export const isGone = ({ code }: ApiErrorMap, method: string | undefined): boolean =>
  method === "delete" && ["404", "410"].includes(code);

/** The entries of a form. A file is told by its name and size. */
const partsOf = (form: FormData) =>
  [...form].map(([name, value]) => [name, value instanceof File ? [value.name, value.size] : value]);
