import { port } from "./port";

export interface HttpRequest {
  readonly url: string;
  readonly method: string;
  readonly headers: Readonly<Record<string, string>>;
  readonly body?: string | readonly HttpFormField[] | LongText;
}

/** A text so long that it would hold up the page in one piece. Asked again, it begins anew. */
export type LongText = () => AsyncIterable<string>;

/** One entry of a multipart form: a text, or a file with its content in base64. */
export interface HttpFormField {
  readonly name: string;
  readonly value: string;
  readonly file?: { readonly name: string; readonly type: string };
}

export interface HttpAnswer {
  readonly status: number;
  readonly statusText: string;
  /** By lower-case names. */
  readonly headers: Readonly<Record<string, string>>;
  readonly text: string;
}

interface SentRequest extends HttpRequest {
  readonly id: string;
  /** Nothing when it has come in pieces. */
  readonly body?: Exclude<HttpRequest["body"], LongText>;
}

interface AirlineHttp {
  /** Brings the next piece of the body of a request that is sent afterwards. */
  addToBody(piece: { id: string; text: string }): Promise<void>;
  send(request: SentRequest): Promise<HttpAnswer>;
  /** Breaks a request off; its `send` then fails. */
  cancel(request: { id: string }): Promise<void>;
}

/** On the phone the page has another origin than the airline, so the phone itself sends its requests. */
const airlineHttp = port<AirlineHttp>("AirlineHttp", () => {
  const running = new Map<string, AbortController>();
  const pieces = new Map<string, Blob[]>();
  return {
    async addToBody({ id, text }) {
      pieces.set(id, [...(pieces.get(id) ?? []), new Blob([text])]);
    },
    async send({ id, url, method, headers, body }) {
      const abort = new AbortController();
      running.set(id, abort);
      const brought = pieces.get(id);
      pieces.delete(id);
      const content = brought ? new Blob(brought) : bodyOf(body);
      try {
        const response = await fetch(url, { method, headers, body: content, signal: abort.signal });
        return {
          status: response.status,
          statusText: response.statusText,
          headers: Object.fromEntries(response.headers),
          text: await response.text(),
        };
      } finally {
        running.delete(id);
      }
    },
    async cancel({ id }) {
      pieces.delete(id);
      running.get(id)?.abort();
    },
  };
});

function bodyOf(body: SentRequest["body"]): BodyInit | undefined {
  if (body === undefined || typeof body === "string") return body;
  const form = new FormData();
  for (const { name, value, file } of body) {
    if (!file) form.append(name, value);
    else {
      const bytes = Uint8Array.from(atob(value), (character) => character.charCodeAt(0));
      form.append(name, new Blob([bytes], { type: file.type }), file.name);
    }
  }
  return form;
}

let sent = 0;

/** Sends a request. Fails when there is no connection, and at once when `signal` breaks it off. */
export function sendRequest(request: HttpRequest, signal: AbortSignal): Promise<HttpAnswer> {
  return new Promise((resolve, reject) => {
    if (signal.aborted) return reject(signal.reason);
    const id = String(++sent);
    const cancel = () => {
      reject(signal.reason);
      void airlineHttp.cancel({ id });
    };
    signal.addEventListener("abort", cancel);
    handOver(id, request, signal)
      .then(resolve, reject)
      .finally(() => signal.removeEventListener("abort", cancel));
  });
}

async function handOver(id: string, request: HttpRequest, signal: AbortSignal): Promise<HttpAnswer> {
  const { body, ...others } = request;
  if (typeof body !== "function") return airlineHttp.send({ ...others, body, id });
  for await (const text of body()) {
    signal.throwIfAborted();
    await airlineHttp.addToBody({ id, text });
  }
  signal.throwIfAborted();
  return airlineHttp.send({ ...others, id });
}
