import { once } from "node:events";
import type { HttpBindings } from "@hono/node-server";
import { RESPONSE_ALREADY_SENT } from "@hono/node-server/utils/response";

/** The way back to a browser, for answers that never arrive. */
export class Connection {
  /** No answer went back, and none will. */
  isLost = false;
  readonly #outgoing: HttpBindings["outgoing"];

  constructor({ outgoing }: HttpBindings) {
    this.#outgoing = outgoing;
  }

  /** Nothing at all, until the browser gives up. */
  async staySilent(): Promise<Response> {
    this.isLost = true;
    if (!this.#outgoing.destroyed) await once(this.#outgoing, "close");
    return RESPONSE_ALREADY_SENT;
  }

  /** Browsers repeat a call by themselves when its connection merely closes, but not when it ends in rubbish. */
  breakOff(): Response {
    this.isLost = true;
    this.#outgoing.socket?.end("broken off\r\n\r\n");
    return RESPONSE_ALREADY_SENT;
  }
}
