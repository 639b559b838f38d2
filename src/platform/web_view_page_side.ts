/** What a document tells the app, with a channel of its own for the answer. */
export type DocumentMessage =
  | ({ readonly webView: "document" } & DocumentAddress)
  | { readonly webView: "call"; readonly handler: string; readonly args: readonly unknown[] };

/** Where a document stands in the history of its frame. */
export interface DocumentAddress {
  readonly url: string;
  readonly key: string;
  readonly change: NavigationType;
}

/** What goes through a document's channel: towards the app, and back. */
export type FromDocument =
  | ({ readonly type: "address" } & DocumentAddress)
  | { readonly type: "navigation"; readonly id: number; readonly url: string; readonly body?: string }
  | { readonly type: "download"; readonly url: string; readonly fileName: string };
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

  // The way to the app's handlers, which a phone's web view gives to every document.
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

  function ask(url: string, follow: () => void, body?: string): void {
    waiting.set(++lastId, follow);
    tell({ type: "navigation", id: lastId, url, ...(body !== undefined && { body }) });
  }

  function post(url: string, fields: FormData): void {
    const form = document.createElement("form");
    form.method = "post";
    form.action = url;
    for (const [name, value] of fields) {
      const field = document.createElement("input");
      field.type = "hidden";
      field.name = name;
      field.value = String(value);
      form.append(field);
    }
    document.documentElement.append(form);
    HTMLFormElement.prototype.submit.call(form);
    form.remove();
  }

  navigation.addEventListener("navigate", (event) => {
    const { destination, navigationType, formData, downloadRequest } = event;
    const isMove = navigationType === "traverse" || navigationType === "reload";
    if (isFollowing || isMove || destination.sameDocument || !event.cancelable) return;
    event.preventDefault();
    const { url } = destination;
    if (downloadRequest !== null) tell({ type: "download", url, fileName: downloadRequest });
    else if (formData) {
      const fields = [...formData].map(([name, value]) => [name, String(value)]);
      ask(url, () => post(url, formData), new URLSearchParams(fields).toString());
    } else ask(url, () => (navigationType === "replace" ? location.replace(url) : location.assign(url)));
  });

  navigation.addEventListener("currententrychange", ({ navigationType }) => {
    if (navigationType) tell({ type: "address", ...address(navigationType) });
  });

  // A phone's web view has no second window: such a link is followed like any other.
  document.addEventListener("click", (event) => {
    const link = event.target instanceof Element ? event.target.closest("a") : null;
    if (!link?.href || !link.target || link.target === "_self" || event.defaultPrevented) return;
    event.preventDefault();
    ask(link.href, () => location.assign(link.href));
  });

  channel.onmessage = ({ data }: MessageEvent<ToDocument>) => {
    if (data.type === "reload") return location.reload();
    if (data.type === "follow") {
      isFollowing = true;
      waiting.get(data.id)?.();
      // A download or a telephone link leaves the page where it is.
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
