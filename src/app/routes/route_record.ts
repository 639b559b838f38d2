import type { Transition } from "#/toolkit/routes";

/**
 * What an argument has to be. With "?" it may be missing. A link brings texts only, so an object, a list or a function
 * that a page needs keeps links from opening it.
 */
export type ArgumentKind = "text" | "integer" | "flag" | "texts" | "list" | "object" | "function";
export type ArgumentRule = ArgumentKind | `${ArgumentKind}?`;

/** What the app knows of a route before its feature's code is there. */
export interface RouteRecord {
  readonly transition?: Transition;
  readonly args?: Readonly<Record<string, ArgumentRule>>;
  /** False for pages that tell nobody when they are shown. */
  readonly sendsPageView?: false;
  /** For developers: it exists outside of production only. */
  readonly isTestPage?: true;
  /** A booking handed over as "bookingStateDataProvider" becomes the one that all booking pages work on. */
  readonly takesBookingState?: true;
}

export type RouteRecords = Readonly<Record<string, RouteRecord>>;
