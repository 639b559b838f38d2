import * as v from "valibot";
import { analyticsSettings } from "#/analytics/analytics_settings";
import { addQuery } from "#/core/addresses";
import { webIdentityParams } from "#/core/http/api_headers";
import { listOrEmpty, optionalText } from "#/core/records";
import { logDebug } from "#/core/report/app_log";
import { sendRequest } from "#/platform/airline_http";

const MOST_WAITING = 100;
const TIMEOUT = 10_000;
/** How long an event waits at most, in milliseconds. A phone that is never idle still sends its events. */
const LONGEST_PAUSE = 2000;

/** What the endpoint takes: an event in XDM form, or an action with its name and context under "data". */
export interface EdgeEvent {
  readonly xdm: Readonly<Record<string, unknown>>;
  readonly data?: object;
}

interface EdgeRequest {
  readonly url: string;
  readonly headers: Readonly<Record<string, string>>;
  readonly body: string;
}

interface WaitingEvent {
  readonly type: string;
  readonly request: EdgeRequest;
}

const Answer = v.object({
  handle: listOrEmpty(
    v.object({
      type: optionalText,
      payload: listOrEmpty(v.object({ scope: optionalText, hint: optionalText })),
    }),
  ),
});

/** The request by which an event is posted, be it by the app or by the phone itself. Throws when the event can't be written. */
export function edgeRequest(event: EdgeEvent, datastreamId = analyticsSettings.datastreamId): EdgeRequest {
  const { interactAddress, organisationId } = analyticsSettings;
  return {
    url: addQuery(interactAddress, { dataStreamId: datastreamId }),
    headers: {
      "Content-Type": "application/json",
      ...(organisationId && { "x-gw-ims-org": organisationId }),
    },
    body: JSON.stringify({ event }),
  };
}

/**
 * Sends the app's events one at a time, in their order, while the phone has nothing else to do. A browser opens only a
 * few connections to a host, and none of those that people wait for may stand behind an event. What can't be sent is
 * lost.
 */
class EdgeClient {
  /** What the tag manager needs to reach other services. It goes with every action. */
  configuration: Readonly<Record<string, string>> = {};
  readonly #waiting: WaitingEvent[] = [];
  #isOpen = false;
  #isSending = false;

  /** Sends events from now on. Earlier ones have waited. */
  open(): void {
    this.#isOpen = true;
    void this.#sendAll();
  }

  /** Takes an event, which counts as accepted. Throws when it can't be written. */
  send(event: EdgeEvent): void {
    const type = String(event.xdm.eventType);
    this.#waiting.push({ type, request: edgeRequest(event) });
    if (this.#waiting.length > MOST_WAITING) this.#waiting.shift();
    void this.#sendAll();
  }

  async #sendAll(): Promise<void> {
    if (!this.#isOpen || this.#isSending) return;
    this.#isSending = true;
    while (this.#waiting.length) {
      await new Promise((idle) => requestIdleCallback(idle, { timeout: LONGEST_PAUSE }));
      const event = this.#waiting.shift();
      if (event) await this.#sendOne(event);
    }
    this.#isSending = false;
  }

  async #sendOne({ type, request }: WaitingEvent): Promise<void> {
    try {
      const posted = { ...request, method: "POST" };
      const { status, text } = await sendRequest(posted, AbortSignal.timeout(TIMEOUT));
      if (status < 200 || status > 299) throw new Error(`The event log answers ${status}`);
      logDebug(`AdobeEdge - sent [${type}]`);
      this.#readHint(text);
    } catch (error) {
      logDebug(`AdobeEdge - error sending [${type}]`, error);
    }
  }

  /** Reads which of the platform's data centres knows this visitor. The airline's services are told. */
  #readHint(answer: string): void {
    if (!answer) return;
    const hints = v
      .parse(Answer, JSON.parse(answer))
      .handle.flatMap(({ type, payload }) => (type === "locationHint:result" ? payload : []));
    const hint = hints.find(({ scope }) => scope === "EdgeNetwork")?.hint;
    if (hint) webIdentityParams.location_hint = hint;
  }
}

export const edgeClient = new EdgeClient();
