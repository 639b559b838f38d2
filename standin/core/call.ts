import type { Context } from "hono";
import type { ParamKeys } from "hono/types";
import { type Browser, type Slot, slot } from "./browsers";
import type { Connection } from "./connection";
import { fail } from "./failure";
import type { Fields, Received } from "./received";
import { bearerOf } from "./tokens";

/** What every service finds beside the request. */
export interface AirlineEnv {
  Bindings: { readonly browser: Browser; readonly received: Received; readonly connection: Connection };
}

/** The language in which the app has asked last, for the pages and pictures that it shows. */
const appLanguage = slot(() => ({ code: "" }));

/** A call to one of the airline's services, as its answer sees it. */
export class Call<Path extends string = string> {
  /** The web framework's own view of the call, for what has no shorter way here. */
  readonly context: Context<AirlineEnv>;
  readonly browser: Browser;
  readonly connection: Connection;
  readonly received: Received;
  /** Whether the answer does without whatever is empty in its data, as those of many services do. */
  leavesOutEmpty = false;

  constructor(context: Context<AirlineEnv>) {
    this.context = context;
    this.browser = context.env.browser;
    this.connection = context.env.connection;
    this.received = context.env.received;
    if (this.header("App-Version")) this.memory(appLanguage).code = this.#askedLanguage;
  }

  /** A part of the path, such as "id" of "/trips/:id". */
  param(name: ParamKeys<Path>): string {
    return this.context.req.param(name as string) as string;
  }

  get query(): Fields {
    return this.received.query;
  }

  header(name: string): string | undefined {
    return this.context.req.header(name);
  }

  /** The body, an object also for form fields. What the app sent may still be something else than `T`. */
  body<T>(): T {
    return this.received.body as T;
  }

  /** This browser's content of a slot; change it in place. */
  memory<T extends object>(slot: Slot<T>): T {
    return this.browser.memory(slot);
  }

  /** The caller's language without its country, such as "en". */
  get language(): string {
    const isByApp = this.header("App-Version") !== undefined;
    return (!isByApp && this.memory(appLanguage).code) || this.#askedLanguage;
  }

  get #askedLanguage(): string {
    return /^[a-z]+/i.exec(this.header("Accept-Language") ?? "")?.[0].toLowerCase() ?? "en";
  }

  /** The signed-in member. Without a valid token the call ends with a 401. */
  needsMember(): string {
    return (
      bearerOf(this.browser, this.header("Authorization"), "member") ??
      fail(401, "401", "The member token is missing, invalid or has expired")
    );
  }

  /** Asks for a valid token of the booking engine. Without one the call ends with a 401. */
  needsClient(): void {
    bearerOf(this.browser, this.header("Api-Token"), "engine") ??
      fail(401, "401", "The client token is missing, invalid or has expired");
  }

  /** Adds a header to an answer of JSON; a `Response` brings its own. */
  answerHeader(name: string, value: string): void {
    this.context.header(name, value);
  }
}
