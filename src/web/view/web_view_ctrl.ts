import { computed, observable } from "mobx";
import { trackAppLink } from "#/analytics/app_tracking";
import { readAddress, secureAddress } from "#/core/addresses";
import { AppInfo } from "#/core/app_info";
import { reportErrorWithApiHeaders } from "#/core/report/app_errors";
import { logDebug } from "#/core/report/app_log";
import { cleanAddress } from "#/core/report/report_cleaner";
import { ask } from "#/design/base/panels/ask";
import { pointsBalance, withPointsBalance } from "#/member/session/profile_readers";
import { SessionManager } from "#/member/session/session_manager";
import type { HeaderMap } from "#/platform/web_view_contract";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { appNavigator } from "#/toolkit/navigator";
import { addBuiltInTexts, translate } from "#/toolkit/translations";
import { prepareWebUrl } from "#/web/links/prepare_web_url";
import type { BridgedPage, BridgeResult } from "./bridge/bridge";
import { bridgeHandlers, pageActions } from "./bridge/bridges";
import { isListed } from "./bridge/who_may_call";
import { confirmLeaveBooking } from "./confirm_leave_booking";
import { BridgeErrors } from "./dialogs/bridge_errors";
import { showCertificateErrorDialog } from "./dialogs/certificate_error_dialog";
import { EmbeddedWebView } from "./embedded_web_view";
import { targetBlankLinks } from "./navigation_filter";
import { outsideLinks } from "./outside_links";
import { savePageFile } from "./page_downloads";
import { allowedResources } from "./page_permissions";
import { setUpServiceWorkerHook } from "./service_worker_hook";
import { siteCookies } from "./site_cookies";
import { siteName } from "./site_name";
import { originOf, webHeaders } from "./web_headers";
import texts from "./web_view_built_in_texts";
import type { Proof, WebViewAnswer, WebViewArguments } from "./web_view_routes";
import { bridgeScriptsFor, serviceOf } from "./web_view_scripts";

addBuiltInTexts(texts);

/** How many characters of a site's name the bar can show. */
const LONGEST_NAME = 30;

/** A page of the web inside of the app: its bar, its way back, and what the hosted page may do with it. */
export class WebViewCtrl extends BaseCtrl implements BridgedPage {
  readonly args: WebViewArguments;
  readonly view: EmbeddedWebView;
  readonly errors: BridgeErrors;
  @observable accessor title: string;
  @observable accessor address: string;
  @observable accessor isRetrying = false;
  @observable accessor hasBackButton = false;
  /** Whether only the hosted page itself can close this one any more. */
  @observable accessor isLocked = false;
  /** Whether the app works on what the hosted page has told. */
  @observable accessor isBridgeLoading = false;
  readonly #route: "/webview" | "/login";
  readonly #isOnWeb: boolean;
  readonly #openedAddress: string;
  /** The address with what its site should know of the app. */
  readonly #preparedAddress: string;
  #historyIndex = -1;
  #isUnsafe = false;
  /** Whether people have entered something on the page that they see. */
  hasEntries = false;

  constructor(args: WebViewArguments, route: "/webview" | "/login" = "/webview") {
    super();
    this.args = args;
    this.#route = route;
    this.title = args.title ?? "";
    const { url = "", method = "GET" } = args;
    this.#isOnWeb = method === "GET" || method === "POST";
    this.#openedAddress = this.#isOnWeb ? secureAddress(readAddress(url)?.href ?? "") : url;
    this.#preparedAddress = this.#isOnWeb ? prepareWebUrl(this.#openedAddress) : url;
    this.address = this.#openedAddress;
    this.errors = new BridgeErrors({
      later: (milliseconds, run) => void this.after(milliseconds, run),
      reloadFresh: () => this.#reloadFresh(),
    });
    this.view = this.#createView();
  }

  #createView(): EmbeddedWebView {
    const { args } = this;
    const { method = "GET", cookieToken, bookingSessionToken } = args;
    const headers = { ...args.headers, ...(args.requestBody && FORM_TYPE) };
    return new EmbeddedWebView({
      address: this.#preparedAddress,
      method,
      requestBody: args.requestBody,
      headersFor: webHeaders(this.#openedAddress, headers),
      cookies: siteCookies({
        vuzududu: cookieToken,
        bookingSessionToken,
        session: args.isBookingFlow ? AppInfo.installationId : undefined,
      }),
      handlers: bridgeHandlers,
      service: serviceOf(args.bridgeScripts),
      startScripts: args.scripts ?? [],
      bridgeScripts: bridgeScriptsFor(args),
      script: args.evaluateJs,
      injectsAtLoadStop: args.injectJSOnLoadStop ?? false,
      watchedCookies: this.#route === "/webview" ? ["milesCount"] : [],
      refreshableAt: args.pullRefreshAtContains ?? [],
      links: outsideLinks,
      onResult: (result) => void this.handleBridgeResult(result),
      onLoadStart: () => {
        this.hasEntries = false;
      },
      onLoaded: () => this.#endRetry(),
      onTouch: args.onTouch,
      onEntry: (hasEntries) => {
        this.hasEntries = hasEntries;
      },
      onLoadError: () => this.#endRetry(),
      onOnlyFile: () => this.finish(),
      onAddressChange: (address, historyIndex) => this.#changeAddress(address, historyIndex),
      onCookie: (_, value) => void updatePoints(value),
      onCertificateError: () => void this.#leaveUnsafePage(),
      onDownload: savePageFile,
      onHttpLogin: async ({ host }) =>
        (await import("./dialogs/http_auth_dialog")).showHttpAuthDialog(host || translate("login_title")),
      onPermissionRequest: ({ resources }) => allowedResources(resources),
    });
  }

  override onStart(): void {
    this.own(() => this.view.close());
    setUpServiceWorkerHook().catch((error) => logDebug("The service-worker hook has failed", error));
  }

  override get isInFront(): boolean {
    return super.isInFront;
  }

  override get signal(): AbortSignal {
    return super.signal;
  }

  get isBookingFlow(): boolean {
    return this.args.isBookingFlow ?? false;
  }

  /**
   * The title in the bar. Only sites that the airline works with stand under the opener's; of others, people see whose they
   * are.
   */
  @computed get barTitle(): string {
    const isOwnDocument = !this.#isOnWeb && this.address !== "" && !originOf(this.address);
    if (isOwnDocument || isListed(this.address)) return this.title;
    const name = siteName(this.address);
    // The end of a name tells whose it is. In front, anybody can put the airline's.
    return name.length > LONGEST_NAME ? `…${name.slice(-LONGEST_NAME)}` : name;
  }

  /** Whether the page is the first one. Also true where its address can't be known, so that people can leave. */
  @computed get isAtStart(): boolean {
    const isHere = (start: string) => this.address.startsWith(start) || start.startsWith(this.address);
    return isHere(this.#openedAddress) || isHere(this.#preparedAddress);
  }

  get hasCloseButton(): boolean {
    return !this.isLocked && (!this.args.onlyWithBaseUrlHasCloseButton || this.isAtStart);
  }

  lock(): void {
    this.isLocked = true;
  }

  finish(answer?: WebViewAnswer): void {
    // The hosted page may have come to its end while people were asked whether to leave it.
    if (this.isInFront) appNavigator.closeUntil(this.#route);
    this.closePage(answer);
  }

  prove(outcome: string): void {
    const proofs: readonly string[] = ["verify", "update", "logout"] satisfies Proof[];
    this.finish(proofs.includes(outcome) && (this.args.accepts ?? outcome) === outcome);
  }

  async whileLoading(work: () => Promise<void>): Promise<void> {
    this.isBridgeLoading = true;
    try {
      await work();
    } finally {
      this.isBridgeLoading = false;
    }
  }

  async handleBridgeResult(result: BridgeResult): Promise<void> {
    const { status } = result;
    logDebug(`VALUE['STATUS']: ${status}`);
    const act = pageActions.get(status ?? "");
    if (!act) return logDebug(`Webview page unknown status ${status}`);
    try {
      await act(result, this);
    } catch (error) {
      reportErrorWithApiHeaders(error);
      this.errors.showBridgeErrorDialog();
    }
  }

  reload(): Promise<void> {
    return this.view.reload();
  }

  openAddress(url: string, headers?: HeaderMap): Promise<void> {
    return this.view.load(url, { headers });
  }

  async resetWebViewPage(): Promise<void> {
    const { method } = this.args;
    if (method === "FILE" || method === "DATA") return this.#reloadFresh();
    await this.view.clearCache();
    await this.view.load(this.#openedAddress, { method });
  }

  async #reloadFresh(): Promise<void> {
    await this.view.clearCache();
    await this.view.reload();
  }

  /**
   * Whether people read that the page can't be reached. While it is being tried again, they see that, until it is clear how that
   * ends.
   */
  get hasErrorOverlay(): boolean {
    return this.view.hasFailed || this.isRetrying;
  }

  #endRetry(): void {
    this.isRetrying = false;
  }

  async retry(): Promise<void> {
    this.isRetrying = true;
    await this.view.reload();
  }

  #changeAddress(address: string, historyIndex: number): void {
    this.address = address;
    this.#historyIndex = historyIndex;
    if (this.#isAtSkippedStart) this.hasBackButton = false;
    else this.hasBackButton = historyIndex > 0 || this.isBookingFlow;
  }

  /** Whether the page before this one only led here. */
  get #isAtSkippedStart(): boolean {
    return this.args.skipFirstHistory === true && this.#historyIndex === 1;
  }

  override onBack(): boolean {
    if (!this.isLocked) void this.goBack();
    return true;
  }

  async goBack(): Promise<void> {
    if (this.args.disableBackButton) {
      if (this.isAtStart) await this.#askToClose();
      return;
    }
    if (this.#historyIndex <= 0 || this.#isAtSkippedStart) {
      logDebug(this.#isAtSkippedStart ? "skipFirstHistory" : "no redirection");
      return this.#askToClose();
    }
    if (!(await this.#agreesToLeave())) return;
    try {
      await this.view.goBack();
      this.trackTap("Back to previous web page");
      logDebug("can go back");
    } catch (error) {
      reportErrorWithApiHeaders(error, [cleanAddress(this.address)]);
      this.#close();
    }
  }

  async tapClose(): Promise<void> {
    if (!this.isBookingFlow || this.args.keepsBooking) return this.#askToClose();
    await confirmLeaveBooking({ confirm: () => this.finish({ exitBooking: true }) });
  }

  /** Opens the extras of the booking in the place of all that came after its passengers. */
  openExtras(): void {
    void appNavigator.openAbove("/booking_passengers_info", "/booking_extra_services_landing_page");
  }

  async #askToClose(): Promise<void> {
    if (this.isBookingFlow || (await this.#agreesToLeave())) this.#close();
  }

  #close(): void {
    this.finish();
    if (this.isBookingFlow) return;
    this.trackTap("");
    targetBlankLinks.remove();
  }

  /** Asks people before they lose what they have entered on the page that they see. */
  async #agreesToLeave(): Promise<boolean> {
    const leaves =
      !this.hasEntries ||
      (await ask({
        title: translate("alert_confirmation"),
        message: translate("alert_prompt_close"),
        yes: translate("alert_positive"),
        no: translate("alert_negative"),
      }));
    if (!leaves) this.trackTap("Dismiss Dialog");
    return leaves === true;
  }

  async #leaveUnsafePage(): Promise<void> {
    // A page may load several things from the same server.
    if (this.#isUnsafe) return;
    this.#isUnsafe = true;
    await showCertificateErrorDialog();
    this.finish();
    this.trackTap("");
  }

  trackTap(label: string): void {
    trackAppLink(this.#route, label, { withBackButton: true });
  }
}

const FORM_TYPE = { "Content-Type": "application/x-www-form-urlencoded" };

/** Takes over a balance that a site has changed. */
async function updatePoints(value: unknown): Promise<void> {
  const { profile } = SessionManager;
  const points = typeof value === "object" ? JSON.stringify(value) : String(value);
  if (!profile.firstName || pointsBalance(profile) === points) return;
  try {
    await SessionManager.saveMemberProfile(withPointsBalance(profile, points));
  } catch (error) {
    reportErrorWithApiHeaders(error);
  }
}
