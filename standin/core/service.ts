import { Hono } from "hono";
import { isObject } from "#/core/records";
import { EDGE, ENGINE, GATEWAY, SITE } from "./addresses";
import { type AirlineEnv, Call } from "./call";

/** What answers a call. An object or a list becomes JSON; a `Response` is sent as it is. */
type Handler<Path extends string> = (call: Call<Path>) => object | Promise<object>;

/** Answers below one base address. */
class Counter {
  readonly #service: Hono<AirlineEnv>;
  readonly #base: string;

  constructor(service: Hono<AirlineEnv>, base: string) {
    this.#service = service;
    this.#base = base;
  }

  get<Path extends string>(path: Path, handler: Handler<Path>): void {
    this.#on("GET", path, handler);
  }

  post<Path extends string>(path: Path, handler: Handler<Path>): void {
    this.#on("POST", path, handler);
  }

  put<Path extends string>(path: Path, handler: Handler<Path>): void {
    this.#on("PUT", path, handler);
  }

  patch<Path extends string>(path: Path, handler: Handler<Path>): void {
    this.#on("PATCH", path, handler);
  }

  delete<Path extends string>(path: Path, handler: Handler<Path>): void {
    this.#on("DELETE", path, handler);
  }

  /** Answers a path whatever the method. */
  all<Path extends string>(path: Path, handler: Handler<Path>): void {
    this.#on("ALL", path, handler);
  }

  #on<Path extends string>(method: string, path: Path, handler: Handler<Path>): void {
    this.#service.on(method, this.#base + path, async (context) => {
      const call = new Call<Path>(context);
      const answer = await handler(call);
      if (answer instanceof Response) return answer;
      return context.json(call.leavesOutEmpty ? withoutEmpty(answer) : answer);
    });
  }
}

/** Answers of the airline. A file that ends in `_service.ts` exports one as `service`. */
export class Service extends Hono<AirlineEnv> {
  readonly gateway = new Counter(this, GATEWAY);
  readonly site = new Counter(this, SITE);
  readonly engine = new Counter(this, ENGINE);
  readonly edge = new Counter(this, EDGE);

  /** Pages of another host, such as `WEB_HOST`. */
  host(name: string): Counter {
    return new Counter(this, `/${name}`);
  }
}

/** The answer of a service that has nothing to say. */
export const noContent = (): Response => new Response(null, { status: 204 });

/** An answer without what is empty in it. Only what it wraps its data in is always there. */
function withoutEmpty(value: unknown): object {
  if (Array.isArray(value)) return value.map((item) => (isObject(item) ? withoutEmpty(item) : item));
  const entries = Object.entries(value as object).flatMap(([name, entry]) => {
    const left = typeof entry === "object" && entry !== null ? withoutEmpty(entry) : entry;
    const isEmpty = left === null || left === "" || (typeof left === "object" && !Object.keys(left).length);
    return isEmpty && name !== "data" ? [] : [[name, left]];
  });
  return Object.fromEntries(entries);
}
