import type { PluginListenerHandle } from "@capacitor/core";

export type HeaderMap = Readonly<Record<string, string>>;

export interface WebViewRequest {
  readonly url: string;
  readonly method: "GET" | "POST";
  /** Form fields, written as in an address. */
  readonly body?: string | undefined;
  /** Headers for the origin of `url` alone: a redirect to another one leaves them behind. */
  readonly headers: HeaderMap;
}

/** What a web view shows: an answer from the web, a file of the phone, or a document given as a text. */
export type WebViewContent = WebViewRequest | { readonly file: string } | { readonly html: string };

/** Who calls, as the web view knows it. Nothing here comes from the message itself. */
export interface Caller {
  /** Scheme, host and port of the calling document; "null" for one without an origin. */
  readonly origin: string;
  /** Whether the caller is the document that the web view shows, and no frame inside of that. */
  readonly isTopDocument: boolean;
}

export interface BridgeCall extends Caller {
  readonly handler: string;
  readonly args: readonly unknown[];
}

/**
 * Whether the web view goes where its page wants to, and which headers it takes along to there. `url` may be a secure form of the
 * address that it wants to go to.
 */
export type NavigationDecision =
  { readonly follow: false } | { readonly follow: true; readonly url?: string; readonly headers?: HeaderMap };

/** A file with the name that page or server give it. */
export interface OfferedFile {
  /** The file's address. It can begin with "blob:" or "data:", for what a page has made itself. */
  readonly url: string;
  readonly fileName: string;
}

/**
 * What a web view tells. The listeners that return something are asked, and the web view waits for their answer. Each `url` is
 * where something really comes from, after all redirects. It is empty when the web view can't know that: never the address that
 * was asked for instead, or a stranger's page would pass for the one that has led there.
 */
export interface WebViewListener {
  /** A new document is there; scripts can run in it. */
  onLoadStart(load: { readonly url: string }): void;
  onProgress(load: { readonly percent: number }): void;
  onLoadStop(): void;
  /**
   * The document itself couldn't be loaded, or a server has answered without a page; pictures and the like don't count. The type is for
   * the log alone: phones say "-1" for most reasons.
   */
  onLoadError(error: { readonly type: string; readonly description: string }): void;
  /** The address has changed, perhaps without anything being loaded. */
  onAddressChange(place: { readonly url: string; readonly historyIndex: number }): void;
  /** People have tapped in the page. This comes before whatever the page does about it. */
  onTap(): void;
  /** The page wants to go somewhere. Loads that the app starts aren't asked about. */
  onNavigation(request: Omit<WebViewRequest, "headers">): Promise<NavigationDecision>;
  /** The page calls the app. The answer reaches the document that has asked, or nobody when it has gone. */
  onCall(call: BridgeCall): Promise<unknown>;
  /** The page offers a file. The web view saves none by itself. */
  onDownload(file: OfferedFile): void;
  /** A server wants a name and a password. Without an answer the request is called off. */
  onHttpLogin(challenge: { readonly host?: string }): Promise<{ user: string; password: string } | undefined>;
  /** The phone has refused a server's certificate and stopped the load. */
  onCertificateRefused(): void;
  /** The page wants to use something of the phone. The answer says what it may have. */
  onPermissionRequest(request: { readonly resources: readonly string[] }): Promise<readonly string[]>;
}

/** A message as it crosses: one with a `question` wants `answer` to be called. */
export interface WebViewMessage {
  readonly view: string;
  readonly event: keyof WebViewListener;
  readonly detail: unknown;
  readonly question?: number;
}

interface Named {
  readonly view: string;
}

export interface NewWebView extends Named {
  /**
   * The id of the element whose place the web view takes, and its name for screen readers. A native web view lies behind the
   * app's own, which is transparent there, so that bar, loader and dialogs stay on top.
   */
  readonly place: string;
  readonly userAgent: string;
  /** Scripts that run first in each new top document of `origins`. */
  readonly startScripts: readonly string[];
  readonly origins: readonly string[];
}

/** Where an element lies in the app's window, in CSS pixels. */
export interface WebViewPlace {
  readonly x: number;
  readonly y: number;
  readonly width: number;
  readonly height: number;
  /** Whether the app's page is transparent there. */
  readonly isOpen: boolean;
}

/** Web views of the app, each with a name. */
export interface WebViews {
  /** Makes a web view. Answers whether it lies behind the app's page, which then has to tell where it is to be. */
  create(view: NewWebView): Promise<{ liesBehind?: boolean }>;
  move(place: Named & WebViewPlace): Promise<void>;
  destroy(view: Named): Promise<void>;
  load(request: Named & { content: WebViewContent }): Promise<void>;
  reload(view: Named): Promise<void>;
  stop(view: Named): Promise<void>;
  goBack(view: Named): Promise<void>;
  clearCache(view: Named): Promise<void>;
  /** Runs a script in the top document. With `origins`, only if it is one of theirs at that very moment. */
  evaluate(request: Named & { script: string; origins?: readonly string[] | undefined }): Promise<void>;
  /**
   * Saves the last offered file, which the page has made itself, where downloads go. Only the page can read it and may soon take
   * it back, so the web view fetches it when it is offered. Rejects when there is nothing to save.
   */
  saveMadeFile(file: Named & OfferedFile): Promise<void>;
  /** Reads the shown page's certificate: its DER bytes, in base64. */
  readCertificate(view: Named): Promise<{ bytes?: string }>;
  /** Forgets which refused certificates were accepted all the same. */
  clearCertificateDecisions(view: Named): Promise<void>;
  answer(answer: { question: number; answer: unknown }): Promise<void>;
  addListener(event: "message", listener: (message: WebViewMessage) => void): Promise<PluginListenerHandle>;
}
