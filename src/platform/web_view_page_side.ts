/** What a document tells the app, with a channel of its own for the answer. */
export type DocumentMessage =
  | ({ readonly webView: "document" } & DocumentAddress)
  | { readonly webView: "call"; readonly handler: string; readonly args: readonly unknown[] }
  /** A tap goes the same way as calls: the app hears of it before what the page says to it. */
  | { readonly webView: "tap" };

/** Where a document stands in the history of its frame. */
export interface DocumentAddress {
  readonly url: string;
  readonly key: string;
  readonly change: NavigationType;
}

/** What goes through a document's channel: towards the app, and back. */
export type FromDocument =
  | ({ readonly type: "address" } & DocumentAddress)
  | {
      readonly type: "navigation";
      readonly id: number;
      readonly url: string;
      readonly body?: string;
      readonly hasFiles?: boolean;
    }
  /** `content` is there when the page has made the file itself and let go of it. */
  | { readonly type: "download"; readonly url: string; readonly fileName: string; readonly content?: Blob }
  | { readonly type: "left" };
export type ToDocument =
  | { readonly type: "evaluate"; readonly script: string }
  | { readonly type: "follow"; readonly id: number }
  | { readonly type: "reload" };

/**
 * Runs inside of a hosted page, at its very top: a frame can't be looked into, so the page itself reports what a phone's
 * web view would see. It is written out into the page, so it can use nothing from around it.
 */
export function webViewPageSide(appOrigin: string): void {
  const distance = [...location.ancestorOrigins].indexOf(appOrigin);
  if (distance < 0) return;
  let app = window.parent;
  for (let frame = 0; frame < distance; frame++) app = app.parent;

  function send(message: DocumentMessage): MessagePort {
    const { port1, port2 } = new MessageChannel();
    app.postMessage(message, appOrigin, [port2]);
    return port1;
  }

  // Hosted pages find the way to the app's handlers here, which a phone's web view gives to every document.
  Object.assign(window, {
    appWebView: {
      callHandler: (handler: string, ...args: unknown[]) =>
        new Promise((answer) => {
          const channel = send({ webView: "call", handler, args: JSON.parse(JSON.stringify(args)) });
          channel.onmessage = ({ data }) => {
            answer(data);
            channel.close();
          };
        }),
    },
  });
  // A frame inside of the shown page has nothing to report.
  if (distance > 0) return;

  const address = (change: NavigationType): DocumentAddress => ({
    url: location.href,
    key: navigation.currentEntry?.key ?? "",
    change,
  });
  const channel = send({ webView: "document", ...address(navigation.activation?.navigationType ?? "push") });
  const tell = (message: FromDocument) => channel.postMessage(message);

  const waiting = new Map<number, () => void>();
  let lastId = 0;
  let isFollowing = false;

  function ask(url: string, follow: () => void, form?: { body: string; hasFiles: boolean }): void {
    waiting.set(++lastId, follow);
    tell({ type: "navigation", id: lastId, url, ...form });
  }

  /** Offers a file to the app. What a page has made itself can be read only in here, and often only for this moment. */
  async function offer({ href: url, download: fileName }: HTMLAnchorElement): Promise<void> {
    const read = async () => (await fetch(url)).blob();
    const content = /^(blob|data):/.test(url) ? await read().catch(() => undefined) : undefined;
    tell({ type: "download", url, fileName, ...(content && { content }) });
  }

  function post(url: string, fields: FormData): void {
    const form = document.createElement("form");
    form.method = "post";
    form.action = url;
    for (const [name, value] of fields) {
      const field = document.createElement("input");
      field.name = name;
      if (typeof value === "string") {
        field.type = "hidden";
        field.value = value;
      } else {
        const chosen = new DataTransfer();
        chosen.items.add(value);
        field.type = "file";
        field.files = chosen.files;
        form.enctype = "multipart/form-data";
      }
      form.append(field);
    }
    document.documentElement.append(form);
    HTMLFormElement.prototype.submit.call(form);
    form.remove();
  }

  navigation.addEventListener("navigate", (event) => {
    const { destination, navigationType, formData } = event;
    const isMove = navigationType === "traverse" || navigationType === "reload";
    if (isFollowing || isMove || destination.sameDocument || !event.cancelable) return;
    event.preventDefault();
    const { url } = destination;
    if (formData) {
      const fields = [...formData].map(([name, value]) => [name, String(value)]);
      const hasFiles = [...formData.values()].some((value) => typeof value !== "string");
      ask(url, () => post(url, formData), { body: new URLSearchParams(fields).toString(), hasFiles });
    } else ask(url, () => (navigationType === "replace" ? location.replace(url) : location.assign(url)));
  });

  navigation.addEventListener("currententrychange", ({ navigationType }) => {
    if (navigationType) tell({ type: "address", ...address(navigationType) });
  });

  window.addEventListener("pagehide", () => tell({ type: "left" }));

  const noteTap = ({ isTrusted }: Event) => isTrusted && send({ webView: "tap" });
  for (const event of ["pointerup", "keydown"]) window.addEventListener(event, noteTap, { capture: true });

  document.addEventListener("click", (event) => {
    const link = event.target instanceof Element ? event.target.closest("a") : null;
    if (!link?.href || event.defaultPrevented) return;
    const isFile = link.hasAttribute("download");
    const isElsewhere = link.target !== "" && link.target !== "_self";
    if (isFile || isElsewhere) event.preventDefault();
    if (isFile) void offer(link);
    // A phone's web view has no second window: such a link is followed like any other.
    else if (isElsewhere) ask(link.href, () => location.assign(link.href));
  });

  // Scripts save files with links that are nowhere in the document.
  const { click } = HTMLElement.prototype;
  HTMLAnchorElement.prototype.click = function () {
    if (this.isConnected || !this.hasAttribute("download")) click.call(this);
    else void offer(this);
  };

  channel.onmessage = ({ data }: MessageEvent<ToDocument>) => {
    if (data.type === "reload") return location.reload();
    if (data.type === "follow") {
      isFollowing = true;
      waiting.get(data.id)?.();
      // A download leaves the page where it is.
      setTimeout(() => {
        isFollowing = false;
      });
      return;
    }
    const script = document.createElement("script");
    script.textContent = data.script;
    document.documentElement.append(script);
    script.remove();
  };
}
