import { once } from "node:events";
import type { HttpBindings } from "@hono/node-server";
import { RESPONSE_ALREADY_SENT } from "@hono/node-server/utils/response";

/** The way back to a browser, for answers that never arrive. */
export class Connection {
  /** Whether no answer went back, and none will. */
  isLost = false;
  readonly #incoming: HttpBindings["incoming"];
  readonly #outgoing: HttpBindings["outgoing"];

  constructor({ incoming, outgoing }: HttpBindings) {
    this.#incoming = incoming;
    this.#outgoing = outgoing;
  }

  /** Sends nothing at all, until the browser gives up. */
  async staySilent(): Promise<Response> {
    this.isLost = true;
    if (!this.#outgoing.destroyed) await once(this.#outgoing, "close");
    return RESPONSE_ALREADY_SENT;
  }

  /** Ends the answer in rubbish. Browsers repeat a call by themselves when its connection merely closes, but not then. */
  breakOff(): Response {
    this.isLost = true;
    // The rest of the request is still taken: a browser that can't send all of a large file hears of nothing.
    this.#incoming.resume();
    this.#outgoing.socket?.end("broken off\r\n\r\n");
    return RESPONSE_ALREADY_SENT;
  }
}
