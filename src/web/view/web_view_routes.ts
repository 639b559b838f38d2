import type { HeaderMap } from "#/platform/web_view_contract";
import { routes, type TrackingArguments } from "#/toolkit/routes";
import type { PaymentResult } from "./calls/payment_result";

export type WebMethod = "GET" | "POST" | "FILE" | "DATA";

/** What a hosted page can prove. An opener that needs one of them names it. */
export type Proof = "verify" | "update" | "logout";

export interface WebViewArguments extends TrackingArguments {
  readonly url?: string | undefined;
  readonly title?: string | undefined;
  /** How the page is loaded. "FILE" takes `url` for a file of the phone, "DATA" for the document itself. */
  readonly method?: WebMethod | undefined;
  /** The form fields of a "POST". */
  readonly requestBody?: string | undefined;
  /** Given by some openers, and without effect: whether closing asks first depends on `isBookingFlow`. */
  readonly confirmClose?: boolean | undefined;
  /** The member's access token, for a page that knows members by a cookie. */
  readonly cookieToken?: string | undefined;
  readonly bookingSessionToken?: string | undefined;
  readonly evaluateJs?: string | undefined;
  readonly injectJSOnLoadStop?: boolean | undefined;
  /** Whether the first page only leads on to the second: back doesn't return to it. */
  readonly skipFirstHistory?: boolean | undefined;
  /** Headers that go only to the site that is opened. */
  readonly headers?: HeaderMap | undefined;
  readonly enableCustomBridge?: boolean | undefined;
  readonly enableLegacyBridge?: boolean | undefined;
  readonly forceEnableIosLinkBridge?: boolean | undefined;
  /** Paths of packaged scripts, from `resolveResourcePath`. */
  readonly bridgeScripts?: readonly string[] | undefined;
  /** Scripts that run first in each document of the airline's sites. */
  readonly scripts?: readonly string[] | undefined;
  /** Given by some openers, and without effect: every page shrinks above the keyboard. */
  readonly adaptiveKeyboard?: boolean | undefined;
  /** Parts of addresses: only such pages can be pulled down to load them anew. */
  readonly pullRefreshAtContains?: readonly string[] | undefined;
  /** Whether people may be asked to put a new trip into their calendar. */
  readonly enableCalendar?: boolean | undefined;
  readonly onlyWithBaseUrlHasCloseButton?: boolean | undefined;
  readonly disableBackButton?: boolean | undefined;
  /** True for a payment in the middle of a booking. */
  readonly isBookingFlow?: boolean | undefined;
  /** True for a payment of a booking that stays, such as one on hold: people lose nothing by closing the page, and aren't asked. */
  readonly keepsBooking?: boolean | undefined;
  readonly showCartIcon?: boolean | undefined;
  /**
   * The one thing that counts as proven; the page closes with false after any other. With "close", it closes with true once the hosted
   * page has closed it, as at the end of a form.
   */
  readonly accepts?: Proof | "close" | undefined;
  /** Called when people have tapped or typed in the hosted page. */
  readonly onTouch?: (() => unknown) | undefined;
  /** Called when the check of travel documents has ended. */
  readonly onTrhSDKClosed?: ((isClosed: boolean) => void) | undefined;
  /** What tracking knows the page by. */
  readonly "aep-content"?: string | undefined;
}

/** How a web view page ended: a payment, a proof, or a booking that people want to leave. */
export type WebViewAnswer = PaymentResult | boolean | { readonly exitBooking: true };

declare module "#/toolkit/routes" {
  interface RouteArguments {
    "/webview": WebViewArguments;
    "/login": NoArguments;
  }
  interface RouteAnswers {
    "/webview": WebViewAnswer;
  }
}

export const webViewRoutes = routes({
  "/webview": {
    load: () => import("./web_view_page"),
    args: {
      url: "text?",
      title: "text?",
      method: "text?",
      requestBody: "text?",
      confirmClose: "flag?",
      cookieToken: "text?",
      bookingSessionToken: "text?",
      evaluateJs: "text?",
      injectJSOnLoadStop: "flag?",
      skipFirstHistory: "flag?",
      headers: "object?",
      enableCustomBridge: "flag?",
      enableLegacyBridge: "flag?",
      forceEnableIosLinkBridge: "flag?",
      bridgeScripts: "texts?",
      scripts: "texts?",
      adaptiveKeyboard: "flag?",
      pullRefreshAtContains: "texts?",
      enableCalendar: "flag?",
      onlyWithBaseUrlHasCloseButton: "flag?",
      disableBackButton: "flag?",
      isBookingFlow: "flag?",
      keepsBooking: "flag?",
      showCartIcon: "flag?",
      accepts: "text?",
      onTouch: "function?",
      onTrhSDKClosed: "function?",
      "aep-content": "text?",
    },
    tracking: { pageName: "Webview Screen", section: "webview" },
  },
  "/login": {
    load: () => import("./login_page"),
    tracking: { pageName: "Login Screen", section: "login" },
  },
});
