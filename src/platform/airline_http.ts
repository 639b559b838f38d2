import { port } from "./port";

export interface HttpRequest {
  readonly url: string;
  readonly method: string;
  readonly headers: Readonly<Record<string, string>>;
  readonly body?: string | readonly HttpFormField[] | LongText;
}

/** A text so long that it would hold up the page in one piece. Each call of the function reads it anew. */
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
  /** The headers of an answer, by their names in lower case. */
  readonly headers: Readonly<Record<string, string>>;
  readonly text: string;
}

interface SentRequest extends HttpRequest {
  readonly id: string;
  /** What the request sends; nothing when that has come in pieces. */
  readonly body?: Exclude<HttpRequest["body"], LongText>;
}

interface AirlineHttp {
  /** Brings the next piece of the body of a request that is sent afterwards. */
  addToBody(piece: { id: string; text: string }): Promise<void>;
  /**
   * Sends a request. Follows redirects, but fails when one leads to another origin, which would get the tokens among the
   * headers.
   */
  send(request: SentRequest): Promise<HttpAnswer>;
  /** Fetches a file, which the phone hands over in base64. A redirect to another origin gets no headers. */
  fetchFile(request: { id: string; url: string; headers: HttpRequest["headers"] }): Promise<{
    status: number;
    type?: string;
    content: string | Blob;
  }>;
  /** Breaks a request off; it then fails. */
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
        // Phones keep no answers. In a browser, a call would wait for the same one before it.
        const cache = "no-store";
        const response = await fetch(url, { method, headers, body: content, cache, signal: abort.signal });
        if (new URL(response.url).origin !== new URL(url).origin)
          throw new Error("The server leads to another origin");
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
    async fetchFile({ id, url, headers }) {
      const abort = new AbortController();
      running.set(id, abort);
      try {
        const response = await fetch(url, { headers, signal: abort.signal });
        return { status: response.status, content: await response.blob() };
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
    else form.append(name, toBlob(value, file.type), file.name);
  }
  return form;
}

const toBlob = (base64: string, type: string | undefined): Blob =>
  new Blob([Uint8Array.from(atob(base64), (character) => character.charCodeAt(0))], { type });

let sent = 0;

/** Sends a request. Fails when there is no connection, and at once when `signal` breaks it off. */
export const sendRequest = (request: HttpRequest, signal: AbortSignal): Promise<HttpAnswer> =>
  untilCancelled(signal, (id) => handOver(id, request, signal));

/** Fetches a file from the airline, such as a picture. Fails for every answer but a success, too. */
export async function fetchFile(
  url: string,
  headers: HttpRequest["headers"],
  signal: AbortSignal,
): Promise<Blob> {
  const { status, type, content } = await untilCancelled(signal, (id) =>
    airlineHttp.fetchFile({ id, url, headers }),
  );
  if (status < 200 || status > 299) throw new Error(`The server answered ${status}`);
  return typeof content === "string" ? toBlob(content, type) : content;
}

function untilCancelled<Result>(
  signal: AbortSignal,
  start: (id: string) => Promise<Result>,
): Promise<Result> {
  return new Promise((resolve, reject) => {
    if (signal.aborted) return reject(signal.reason);
    const id = String(++sent);
    const cancel = () => {
      reject(signal.reason);
      void airlineHttp.cancel({ id });
    };
    signal.addEventListener("abort", cancel);
    start(id)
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
