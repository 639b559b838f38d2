import { errorText } from "#/core/report/report_cleaner";
import type { HeaderMap } from "#/platform/web_view_contract";
import type { BridgeErrors } from "#/web/view/dialogs/bridge_errors";
import type { WebViewAnswer, WebViewArguments } from "#/web/view/web_view_routes";
import type { Callers } from "./who_may_call";

/** What a handler makes of a call. */
export interface BridgeResult {
  /** The page's action, by its name. */
  readonly status?: string;
  /** An answer for the page that has called; then the app does nothing else. */
  readonly response?: unknown;
  /** "jsonString" sends the answer as JSON text. */
  readonly convert?: string;
  readonly [key: string]: unknown;
}

/** Answers one kind of call from hosted pages. */
export interface JsBridgeHandler {
  readonly name: string;
  /** Who gets an answer. Everyone else is sent away with nothing. */
  readonly callers: Callers;
  /** How long a call waits, in milliseconds: of several calls in that time, only the last one counts. */
  readonly delay: number;
  /** True when the result counts even after the page has closed. */
  readonly outlivesPage?: true;
  /** Answers a call: with null when there is nothing left to do, and with nothing when the call can't be understood. */
  handle(args: readonly unknown[]): Result | Promise<Result>;
}
type Result = BridgeResult | null | undefined;

/** The app's page around a hosted one, with all that bridges may do to it. */
export interface BridgedPage {
  /** What the page's opener wants. */
  readonly args: Pick<WebViewArguments, "isBookingFlow" | "accepts" | "enableCalendar" | "onTrhSDKClosed">;
  readonly errors: BridgeErrors;
  title: string;
  /** Whether people still see the page. */
  readonly isInFront: boolean;
  /** A signal that ends with the page. */
  readonly signal: AbortSignal;
  /** Lets only the hosted page close the app's page from now on. */
  lock(): void;
  finish(answer?: WebViewAnswer): void;
  /** Notes what the hosted page has proven. That counts only if it is what the opener wants. */
  prove(outcome: string): void;
  /** Covers the hosted page while the app works on what that page has told. */
  whileLoading(work: () => Promise<void>): Promise<void>;
  reload(): Promise<void>;
  /** Leads back to where the page began. */
  resetWebViewPage(): Promise<void>;
  openAddress(url: string, headers?: HeaderMap): Promise<void>;
  trackTap(label: string): void;
}

/** What the page does with a result. */
export type PageAction = (result: BridgeResult, page: BridgedPage) => unknown;

/**
 * Calls from hosted pages that a feature answers. A file that ends in `_web_bridge.ts` exports one by default. All are read
 * with the first web view, so heavy code is imported inside.
 */
export interface Bridge {
  readonly handlers: readonly JsBridgeHandler[];
  /** What the page does, by the status of a result. */
  readonly actions: Readonly<Record<string, PageAction>>;
}

/** A handler that reads a text from its first argument. Without one, people are told. */
export const withText =
  (read: (text: string) => Result): JsBridgeHandler["handle"] =>
  ([text]) =>
    text === undefined ? { status: "error", message: "empty callback" } : read(String(text));

/** A handler that reads JSON from its first argument. Of a text that can't be read, people are told, too. */
export const withJson = (read: (content: unknown) => Result): JsBridgeHandler["handle"] =>
  withText((text) => {
    try {
      return read(JSON.parse(text));
    } catch (error) {
      return { status: "error", message: errorText(error) };
    }
  });
