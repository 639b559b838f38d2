import { observable } from "mobx";
import { readAddress, secureAddress } from "#/core/addresses";
import { resolveResourcePath } from "#/core/assets/resource_kit";
import { reportErrorWithApiHeaders } from "#/core/report/app_errors";
import { logDebug } from "#/core/report/app_log";
import { cleanAddress } from "#/core/report/report_cleaner";
import { onForegroundChange } from "#/platform/phone_app";
import { WebView } from "#/platform/web_view";
import type {
  BridgeCall,
  HeaderMap,
  NavigationDecision,
  OfferedFile,
  WebViewContent,
  WebViewListener,
} from "#/platform/web_view_contract";
import type { SiteCookie } from "#/platform/web_view_cookies";
import type { BridgeResult, JsBridgeHandler } from "./bridge/bridge";
import { BridgeCalls } from "./bridge/bridge_calls";
import { type HostedService, isListed, listedOrigins, originsForScripts } from "./bridge/who_may_call";
import { checkWebCertificate } from "./check_web_certificate";
import { readWatchedCookie } from "./cookie_watch";
import { filterNavigation, type OutsideLinks } from "./navigation_filter";
import type { PageFile } from "./page_downloads";
import { PageManners } from "./page_manners";
import { holdSiteCookies, releaseSiteCookies } from "./site_cookies";
import { originOf } from "./web_headers";
import type { WebMethod } from "./web_view_routes";
import { readScript } from "./web_view_scripts";

/** What a page wants of the web view on it. All but the address may be left out. */
export interface EmbeddedWebViewOptions {
  readonly address: string;
  readonly method?: WebMethod;
  /** The form fields of the first request. */
  readonly requestBody?: string | undefined;
  /** The headers that a request to an address takes along. */
  readonly headersFor?: (address: string) => HeaderMap;
  readonly cookies?: readonly SiteCookie[];
  readonly handlers?: readonly JsBridgeHandler[];
  /** The service that the page was opened for. */
  readonly service?: HostedService | undefined;
  /** Scripts that run first in each document of the opened site and of the airline's. */
  readonly startScripts?: readonly string[];
  /** Paths of packaged scripts, run in their order in each document of a listed site. */
  readonly bridgeScripts?: readonly string[];
  /** A script that runs after the bridge scripts, in the documents that `startScripts` run in. */
  readonly script?: string | undefined;
  /** Whether bridge scripts and script wait until the document is complete. */
  readonly injectsAtLoadStop?: boolean;
  readonly watchedCookies?: readonly string[];
  readonly links?: OutsideLinks;
  /** Parts of addresses: people can pull only pages with one of these down to load them anew. Without any, all. */
  readonly refreshableAt?: readonly string[];

  onResult?(result: BridgeResult): void;
  onLoadStart?(): void;
  /** A document is complete. */
  onLoaded?(): void;
  /** People have tapped on the page, or used its keys. */
  readonly onTouch?: (() => unknown) | undefined;
  /** People have entered something on the page, or what they had entered has been sent. */
  onEntry?(hasEntries: boolean): void;
  onLoadError?(): void;
  /** The address that was opened was a file's, and there is no page to show. */
  onOnlyFile?(): void;
  /** The page has another address. It is empty when it can't be known. */
  onAddressChange?(address: string, historyIndex: number): void;
  onCookie?(name: string, value: unknown): void;
  /** The page can't be trusted. Nothing of it is shown any more. */
  onCertificateError(): void;
  /** The page offers a file. Answers whether people want it. */
  onDownload?(file: PageFile): Promise<boolean>;
  onHttpLogin?: WebViewListener["onHttpLogin"];
  onPermissionRequest?: WebViewListener["onPermissionRequest"];
}

const SETTLING = 100;
/** How long people wait for a page, in milliseconds. On some networks it would never come, and nothing would say so. */
const PATIENCE = 30_000;
/** How often a page may be led to addresses without encryption. Some servers lead back there from the secure one, for ever. */
const MOST_DETOURS = 20;

/** What the web view says that it is: some hosted pages refuse those that tell the truth. */
const webViewUserAgent = `${window.navigator.userAgent.replaceAll("wv", "")} sdk_gphone64_arm64`.trim();

/** One web view on a page: what it loads, what it may do, and how far it is. Drawn by `AppWebView`. */
export class EmbeddedWebView implements WebViewListener {
  @observable accessor isLoaded = false;
  @observable accessor hasFailed = false;
  @observable accessor isRefreshing = false;
  @observable accessor isInForeground = true;
  readonly #options: EmbeddedWebViewOptions;
  readonly #web = new WebView();
  readonly #calls: BridgeCalls;
  readonly #manners = new PageManners();
  readonly #openedOrigin: string;
  readonly #cookiesSet: Promise<void>;
  /**
   * The address that the shown document comes from. Before the first document, the one that was asked for, which may turn out
   * to be a file's.
   */
  #address: string;
  /** Whether the shown document has the certificate that it should have. */
  #isSafe = Promise.resolve(true);
  #lastLogin: ReturnType<WebViewListener["onHttpLogin"]> = Promise.resolve(undefined);
  #isStarted = false;
  #isClosed = false;
  /** Whether there has been a document. */
  #hasDocument = false;
  /** Whether the shown document has the app's scripts. */
  #hasScripts = false;
  /** How often the page has been led to an address without encryption since the last document. */
  #detours = 0;
  #waiting: ReturnType<typeof setTimeout> | undefined;
  readonly #stopWatching = onForegroundChange((inForeground) => {
    this.isInForeground = inForeground;
  });

  constructor(options: EmbeddedWebViewOptions) {
    this.#options = options;
    this.#address = options.address;
    this.#openedOrigin = originOf(options.address);
    const { handlers = [], service, onResult } = options;
    const refresh: JsBridgeHandler = {
      name: "pullToRefresh",
      callers: "everybody",
      delay: 0,
      handle: () => this.#refresh(),
    };
    const touches: JsBridgeHandler = {
      name: "noteTouch",
      callers: "everybody",
      delay: 0,
      handle: () => {
        options.onTouch?.();
        return null;
      },
    };
    const entries: JsBridgeHandler = {
      name: "noteEntries",
      callers: "everybody",
      delay: 0,
      handle: ([hasEntries]) => {
        options.onTouch?.();
        options.onEntry?.(hasEntries !== false);
        return null;
      },
    };
    this.#cookiesSet = holdSiteCookies(options.address, options.cookies ?? []);
    const opened = { origin: this.#openedOrigin, service };
    this.#calls = new BridgeCalls(
      [refresh, touches, entries, ...handlers],
      opened,
      (result, { outlivesPage }) => {
        if (outlivesPage || !this.#isClosed) onResult?.(result);
      },
    );
  }

  /**
   * Has the web view take the place of an element of the page. It takes a while to make, so people see bar and loader first.
   */
  readonly showIn = (place: HTMLElement | null): void => {
    if (!place || this.#isStarted) return;
    this.#isStarted = true;
    requestAnimationFrame(() => requestAnimationFrame(() => setTimeout(() => void this.#start(place.id))));
  };

  /** Asks for the first document: once, when all is ready. */
  async #start(place: string): Promise<void> {
    if (this.#isClosed) return;
    const { cookies = [], startScripts = [] } = this.#options;
    try {
      const origins = originsForScripts(this.#openedOrigin);
      const options = { place, userAgent: webViewUserAgent, startScripts, origins };
      await this.#web.create(options, this);
      await this.#cookiesSet;
      if (cookies.length) logDebug(`WebView: added ${cookies.length} cookies`);
      if (!this.#isClosed) await this.#ask(this.#web.load(this.#firstContent()));
    } catch (error) {
      reportErrorWithApiHeaders(error);
      this.#fail();
    }
  }

  /** Asks for a document, for which people don't wait for ever. One that comes later is shown all the same. */
  #ask(request: Promise<void>): Promise<void> {
    this.#limitWait();
    return request;
  }

  #limitWait(): void {
    clearTimeout(this.#waiting);
    this.#waiting = setTimeout(() => this.#endWait(), PATIENCE);
  }

  #endWait(): void {
    this.isRefreshing = false;
    if (!this.#hasDocument || this.hasFailed) {
      this.#fail();
      return;
    }
    // Of a page that isn't complete, people get what there is: loaded anew, it might pay again. What it says has to reach the app.
    this.#inject().catch(reportErrorWithApiHeaders);
    this.#complete();
  }

  #complete(): void {
    clearTimeout(this.#waiting);
    if (this.isLoaded) return;
    logDebug(`WebView progress loaded for : ${cleanAddress(this.#address)}`);
    this.isLoaded = true;
    this.#options.onLoaded?.();
  }

  #fail(): void {
    clearTimeout(this.#waiting);
    this.hasFailed = true;
    this.#options.onLoadError?.();
  }

  close(): void {
    this.#isClosed = true;
    clearTimeout(this.#waiting);
    this.#stopWatching();
    this.#web.destroy().catch(reportErrorWithApiHeaders);
    releaseSiteCookies().catch(reportErrorWithApiHeaders);
  }

  #firstContent(): WebViewContent {
    const { address, method = "GET", requestBody: body } = this.#options;
    logDebug(`webview url ${method} ${method === "DATA" ? "" : cleanAddress(address)}`);
    if (method === "FILE") return { file: address };
    if (method === "DATA") return { html: address };
    return { url: address, method, body: body || undefined, headers: this.#headersFor(address) };
  }

  #headersFor(address: string): HeaderMap {
    return this.#options.headersFor?.(address) ?? {};
  }

  /** Goes to another address on the web. A page may have named it, so it can't be one of the phone's own files. */
  async load(
    address: string,
    { method = "GET" as "GET" | "POST", headers = {} as HeaderMap } = {},
  ): Promise<void> {
    const { protocol = "", href = "" } = readAddress(address) ?? {};
    if (!/^https?:$/.test(protocol)) return logDebug("WebView refused an address that isn't on the web");
    const url = secureAddress(href);
    await this.#ask(this.#web.load({ url, method, headers: { ...headers, ...this.#headersFor(url) } }));
  }

  reload = (): Promise<void> => this.#ask(this.#web.reload());
  goBack = (): Promise<void> => this.#web.goBack();
  clearCache = (): Promise<void> => this.#web.clearCache();

  async #refresh(): Promise<null> {
    const { refreshableAt = [] } = this.#options;
    if (refreshableAt.length && !refreshableAt.some((part) => this.#address.includes(part))) return null;
    this.isRefreshing = true;
    await this.reload();
    return null;
  }

  async onLoadStart({ url }: { url: string }): Promise<void> {
    this.isLoaded = false;
    this.hasFailed = false;
    this.#hasDocument = true;
    this.#hasScripts = false;
    this.#detours = 0;
    this.#limitWait();
    this.#address = url;
    this.#manners.noteDocument(url);
    this.#options.onLoadStart?.();
    const isSafe = this.#checkCertificate(url);
    this.#isSafe = isSafe;
    if (!(await isSafe)) {
      // The certificate may have been that of the next document, which is looked at by itself.
      if (isSafe !== this.#isSafe) return;
      this.#options.onCertificateError();
      await this.#web.stop();
    } else if (!this.#options.injectsAtLoadStop) await this.#inject();
  }

  async #checkCertificate(url: string): Promise<boolean> {
    try {
      const certificate = await this.#web.readCertificate();
      return !certificate || (await checkWebCertificate(certificate, url));
    } catch (error) {
      reportErrorWithApiHeaders(error);
      return false;
    }
  }

  onProgress({ percent }: { percent: number }): void {
    logDebug(`WebView progress:${percent}`);
    if (percent === 100) this.#complete();
  }

  async onLoadStop(): Promise<void> {
    await new Promise((done) => setTimeout(done, SETTLING));
    if (this.#isClosed) return;
    try {
      if (this.#options.injectsAtLoadStop) await this.#inject();
      for (const script of ["pullToRefresh.js", "noteEntries.js"])
        await this.#web.evaluate(await readScript(resolveResourcePath(script)));
    } catch (error) {
      logDebug("Error in _onLoadStop:", error);
    }
    this.isRefreshing = false;
  }

  /** Whatever the reason is, there is no page. A phone has a code of its own for few of them. */
  onLoadError({ type, description }: { type: string; description: string }): void {
    logDebug(`WebView load error code: ${type}, ${description}`);
    this.#fail();
  }

  async onAddressChange({ url, historyIndex }: { url: string; historyIndex: number }): Promise<void> {
    logDebug(`WebView url changed: ${cleanAddress(url)}`);
    this.#address = url;
    this.#options.onAddressChange?.(url, historyIndex);
    const { watchedCookies = [], address, onCookie } = this.#options;
    for (const name of watchedCookies) {
      const value = await readWatchedCookie(address, name);
      if (value !== undefined && !this.#isClosed) onCookie?.(name, value);
    }
  }

  onTap(): void {
    this.#options.onTouch?.();
    this.#manners.noteTap();
  }

  async onNavigation(request: { url: string }): Promise<NavigationDecision> {
    const url = secureAddress(request.url);
    if (url !== request.url && ++this.#detours > MOST_DETOURS) {
      this.#fail();
      return { follow: false };
    }
    if (!(await filterNavigation(url, this.#options.links, this.#manners))) return { follow: false };
    return /^https?:/.test(url) ? { follow: true, url, headers: this.#headersFor(url) } : { follow: true };
  }

  /** Answers a call. Nobody gets an answer before it is clear that the page is the one that it says it is. */
  onCall = async (call: BridgeCall): Promise<unknown> =>
    (await this.#isSafe) ? this.#calls.answer(call) : null;

  async onDownload({ url, fileName }: OfferedFile): Promise<void> {
    const address = readAddress(url);
    logDebug(`WebView onDownloadStartRequest ${address?.origin}`);
    if (!address || !this.#manners.hasTurn) return;
    const saveMade = (name: string) => this.#web.saveMadeFile({ url, fileName: name });
    const file = { address, suggestedName: fileName, page: this.#address, saveMade };
    if (!this.#hasDocument) clearTimeout(this.#waiting);
    if ((await this.#options.onDownload?.(file)) === false) this.#manners.endTurn();
    if (!this.#hasDocument) this.#options.onOnlyFile?.();
  }

  /** Asks people for a password, one question after another: a page can want many at once, and a "no" is for all of them. */
  onHttpLogin(challenge: { host?: string }): ReturnType<WebViewListener["onHttpLogin"]> {
    this.#lastLogin = this.#lastLogin.catch(() => {}).then(() => this.#askForLogin(challenge));
    return this.#lastLogin;
  }

  async #askForLogin(challenge: { host?: string }): ReturnType<WebViewListener["onHttpLogin"]> {
    if (!this.#manners.hasTurn || this.#isClosed) return undefined;
    const answer = await this.#options.onHttpLogin?.(challenge);
    if (answer?.user && answer.password) return answer;
    this.#manners.endTurn();
    return undefined;
  }

  async onCertificateRefused(): Promise<void> {
    this.#options.onCertificateError();
    await this.#web.clearCertificateDecisions();
  }

  /** Asks people for what a page wants to use. What they have allowed the app is not for every page that a link leads to. */
  async onPermissionRequest(request: { resources: readonly string[] }): Promise<readonly string[]> {
    const origin = originOf(this.#address);
    if (!isListed(this.#address) && (!origin || origin !== this.#openedOrigin)) return [];
    return (await this.#options.onPermissionRequest?.(request)) ?? [];
  }

  /** Runs the app's scripts, once in each document, and only in listed sites: one may hold what is the member's. */
  async #inject(): Promise<void> {
    if (!(await this.#isSafe) || this.#hasScripts) return;
    this.#hasScripts = true;
    const { bridgeScripts = [], script } = this.#options;
    for (const path of bridgeScripts) {
      await this.#web.evaluate(await readScript(path), listedOrigins());
      logDebug(`WebView injected: ${path}`);
    }
    if (!script) return;
    const running = this.#web.evaluate(script, originsForScripts(this.#openedOrigin));
    await running.catch((error) => logDebug("WebView error injecting js", error));
  }
}
