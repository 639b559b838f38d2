import { saveByBrowser } from "./saved_by_browser";
import type {
  NewWebView,
  OfferedFile,
  WebViewContent,
  WebViewListener,
  WebViewRequest,
} from "./web_view_contract";
import { FrameHistory } from "./web_view_history";
import type { DocumentMessage, FromDocument, ToDocument } from "./web_view_page_side";

type Detail<Event extends keyof WebViewListener> = Parameters<WebViewListener[Event]>[0];
type Answer<Event extends keyof WebViewListener> = Awaited<ReturnType<WebViewListener[Event]>>;

/** Tells the app something, and brings its answer. */
export type Raise = <Event extends keyof WebViewListener>(
  event: Event,
  detail?: Detail<Event>,
) => Promise<Answer<Event> | null>;

/** What a phone's web view says of most loads that fail. */
const UNKNOWN = "-1";

type Failure = readonly [type: string, description: string];

/** A document's first report may come a little after the frame's own "load". */
const reportsAreDue = () => new Promise((done) => setTimeout(done, 100));

const MINUTE = 60_000;

/**
 * What a frame may do. Downloads aren't among it, since a browser wouldn't ask the app about them: only what the page side
 * offers is saved.
 */
const MAY = "allow-scripts allow-forms allow-modals";

/** The address of a document that was given as a text. */
const OWN_DOCUMENT = "about:srcdoc";

/**
 * One web view in a browser. The page side of hosted pages tells what happens inside of the frame; who tells it, only the
 * browser can say.
 */
export class WebViewFrame {
  readonly #element = document.createElement("iframe");
  readonly #options: NewWebView;
  readonly #raise: Raise;
  readonly #history = new FrameHistory();
  readonly #end = new AbortController();
  /** The shown document, if it reports. */
  #document: { readonly origin: string; readonly channel: MessagePort } | undefined;
  #isReported = false;
  /** The request that is being loaded, or was last. */
  #request: Omit<WebViewRequest, "headers"> | undefined;
  /** The last one of the app itself. */
  #opened: Omit<WebViewRequest, "headers"> | undefined;
  #address = "";
  /** The page with the form that is being sent, or was last. */
  #sender: string | undefined;
  /** Whether the next document is one that the app has given. */
  #awaitsOwnDocument = false;
  #madeFile: { readonly url: string; readonly content: Blob | undefined } | undefined;

  constructor(options: NewWebView, raise: Raise) {
    this.#options = options;
    this.#raise = raise;
    this.#element.name = options.view;
    this.#element.setAttribute("aria-labelledby", options.place);
    this.#element.style.cssText = "display: block; inline-size: 100%; block-size: 100%; border: 0";
    window.addEventListener("message", (event) => this.#hear(event), { signal: this.#end.signal });
  }

  remove(): void {
    this.#end.abort();
    this.#forgetDocument();
    this.#element.remove();
    // The frame's steps are undone, or the browser's back button would have to be pressed once for each page that was seen in
    // it.
    const { addedSteps } = this.#history;
    if (addedSteps) window.history.go(-addedSteps);
  }

  load(content: WebViewContent): void {
    if ("file" in content) {
      void this.#fail(UNKNOWN, "A browser has no files");
    } else if ("html" in content) {
      // The frame gets no origin, or it would have the app's own.
      this.#element.setAttribute("sandbox", MAY);
      this.#element.srcdoc = content.html;
      this.#awaitsOwnDocument = true;
      this.#show();
    } else {
      this.#opened = content;
      this.#ask(content);
    }
  }

  reload(): void {
    if (this.#document) this.#tell({ type: "reload" });
    else if (this.#request) this.#ask(this.#request);
  }

  goBack(): void {
    this.#history.goBack();
    // The newest steps of the shared history are those of this frame.
    if (this.#history.index > 0) window.history.back();
  }

  evaluate(script: string, origins?: readonly string[]): void {
    if (!origins || origins.includes(this.#document?.origin ?? "")) this.#tell({ type: "evaluate", script });
  }

  saveMadeFile({ url, fileName }: OfferedFile): void {
    const content = this.#madeFile?.url === url ? this.#madeFile.content : undefined;
    if (!content) throw new Error("The page's file can't be read");
    const address = URL.createObjectURL(content);
    saveByBrowser(address, fileName);
    setTimeout(() => URL.revokeObjectURL(address), MINUTE);
  }

  #tell(message: ToDocument): void {
    this.#document?.channel.postMessage(message);
  }

  #ask(request: Omit<WebViewRequest, "headers">): void {
    const { url, method, body } = request;
    const { protocol, origin } = URL.parse(url) ?? {};
    // A script in place of an address would run as the app.
    if (protocol !== "https:" && protocol !== "http:")
      return void this.#fail(UNKNOWN, "This is no address on the web");
    this.#request = request;
    this.#sender = undefined;
    // Hosted pages never share the app's origin: there they could read all that it stores.
    this.#element.setAttribute("sandbox", origin === location.origin ? MAY : `${MAY} allow-same-origin`);
    this.#show();
    // The frame's page may have gone by now, and a form without its frame would open a window.
    if (!this.#element.isConnected) return;
    if (method === "POST") postInto(this.#options.view, url, body);
    else if (this.#history.index < 0) this.#element.src = url;
    // All that a page may do with the location of another origin is to set it.
    else if (this.#element.contentWindow) this.#element.contentWindow.location.href = url;
  }

  #show(): void {
    if (this.#element.isConnected) return;
    document.getElementById(this.#options.place)?.append(this.#element);
    // The frame listens only from here on: an empty one has loaded, too.
    this.#element.addEventListener("load", () => void this.#finishLoad(), { signal: this.#end.signal });
  }

  #hear({ source, origin, data, ports: [channel] }: MessageEvent<DocumentMessage>): void {
    const frame = this.#element.contentWindow;
    if (!channel || !frame || !isInside(source, frame)) return;
    const isTopDocument = source === frame;
    if (data?.webView === "call") {
      const { handler, args } = data;
      void this.#raise("onCall", {
        origin,
        isTopDocument,
        handler: String(handler),
        args: [args].flat(),
      }).then((answer) => {
        channel.postMessage(answer);
        channel.close();
      });
    } else if (data?.webView === "tap") {
      void this.#raise("onTap");
    } else if (data?.webView === "document" && isTopDocument) {
      this.#document?.channel.close();
      this.#document = { origin, channel };
      channel.onmessage = (event: MessageEvent<FromDocument>) => void this.#hearDocument(event.data);
      this.#isReported = true;
      this.#history.arrive(data);
      for (const script of this.#options.startScripts) this.evaluate(script, this.#options.origins);
      this.#arrived(ofOrigin(data.url, origin));
    }
  }

  async #hearDocument(message: FromDocument): Promise<void> {
    if (message.type === "download") {
      const { url, fileName, content } = message;
      this.#madeFile = { url, content };
      void this.#raise("onDownload", { url, fileName });
    } else if (message.type === "left") {
      await this.#leave();
    } else if (message.type === "address") {
      this.#history.arrive(message);
      this.#tellAddress(ofOrigin(message.url, this.#document?.origin));
    } else {
      const { id, url, body, hasFiles } = message;
      const request = { url, body, method: body === undefined ? ("GET" as const) : ("POST" as const) };
      if (!(await this.#raise("onNavigation", request))?.follow) return;
      // A phone hands other addresses to its other apps. A browser has none, and would put an error in the page's place.
      if (!/^https?:/.test(url)) return;
      this.#sender = body === undefined ? undefined : this.#address;
      // Only the page has the files: after a failure, people choose them again.
      this.#request = hasFiles ? { url: this.#address, method: "GET" } : request;
      this.#tell({ type: "follow", id });
    }
  }

  #arrived(url: string): void {
    void this.#raise("onLoadStart", { url });
    this.#tellAddress(url);
  }

  #tellAddress(url: string): void {
    this.#address = url;
    void this.#raise("onAddressChange", { url, historyIndex: this.#history.index });
  }

  /** Notes that the document has gone. Unless the next one reports itself, it is somebody else's. */
  async #leave(): Promise<void> {
    this.#forgetDocument();
    await reportsAreDue();
    if (!this.#document) this.#arrived("");
  }

  #forgetDocument(): void {
    this.#document?.channel.close();
    this.#document = undefined;
  }

  async #finishLoad(): Promise<void> {
    if (!this.#isReported) await reportsAreDue();
    if (!this.#isReported) await this.#arriveUnknown();
    this.#isReported = false;
    void this.#raise("onProgress", { percent: 100 });
    void this.#raise("onLoadStop");
  }

  /** Arrives at a page that reports nothing: somebody else's, or the browser's own when a load has failed. */
  async #arriveUnknown(): Promise<void> {
    this.#forgetDocument();
    const isOwn = this.#awaitsOwnDocument;
    this.#awaitsOwnDocument = false;
    const { url = "" } = this.#request ?? {};
    const failure = url ? ((await findFailure(url)) ?? this.#lostAnswer(url)) : undefined;
    if (failure) {
      this.#arrived(url);
      return this.#fail(...failure);
    }
    this.#history.arriveUnknown();
    this.#arrived(isOwn ? OWN_DOCUMENT : "");
  }

  /** Why nothing has come back to a form. The site of its page is there, and its other pages report themselves. */
  #lostAnswer(url: string): Failure | undefined {
    const sender = this.#sender;
    if (!sender || URL.parse(url)?.origin !== URL.parse(sender)?.origin) return undefined;
    // The form may have arrived: people look again before they send it twice. What the app has opened by a form comes by no other way.
    this.#request = sender === this.#opened?.url ? this.#opened : { url: sender, method: "GET" };
    return [UNKNOWN, "The answer to a form has got lost"];
  }

  async #fail(...[type, description]: Failure): Promise<void> {
    await this.#raise("onLoadError", { type, description });
    await this.#raise("onProgress", { percent: 100 });
  }
}

function isInside(source: MessageEventSource | null, frame: Window): boolean {
  let place = source instanceof MessagePort || source instanceof ServiceWorker ? null : source;
  while (place && place !== frame && place !== place.parent) place = place.parent;
  return place === frame;
}

/** The address that a page gives itself, if that lies within its own origin. */
const ofOrigin = (url: string, origin = ""): string =>
  URL.parse(url)?.origin === origin ? url : `${origin}/`;

function postInto(target: string, url: string, body = ""): void {
  const form = document.createElement("form");
  Object.assign(form, { method: "post", action: url, target, hidden: true });
  for (const [name, value] of new URLSearchParams(body)) {
    const field = document.createElement("input");
    Object.assign(field, { type: "hidden", name, value });
    form.append(field);
  }
  document.body.append(form);
  HTMLFormElement.prototype.submit.call(form);
  form.remove();
}

/** Why a page can't be reached; nothing when its site answers. Not each site tells another one how. */
async function findFailure(url: string): Promise<Failure | undefined> {
  const request = { method: "HEAD", credentials: "include", cache: "no-store" } as const;
  try {
    await fetch(url, { ...request, mode: "no-cors" });
    const { status, headers } = await fetch(url, request).catch(() => new Response());
    const isPage = headers.get("Content-Type")?.startsWith("text/html");
    return status >= 500 && !isPage ? [`HTTP ${status}`, ""] : undefined;
  } catch (error) {
    return [UNKNOWN, String(error)];
  }
}
