import type { ComponentType } from "react";
import { loadOnce } from "./load_once";
import type { Scope } from "./scope";

/** What each route takes. Features add their routes here, beside their route table. */
// biome-ignore lint/suspicious/noEmptyInterface: filled by the features
export interface RouteArguments {}

/** What a page closes with, for routes that give their opener an answer. */
// biome-ignore lint/suspicious/noEmptyInterface: filled by the features
export interface RouteAnswers {}

/** What pages are told for tracking, besides their own arguments. Filled by analytics. */
// biome-ignore lint/suspicious/noEmptyInterface: as above
export interface TrackingArguments {}

/** The arguments of routes that take none. */
export type NoArguments = Record<string, never>;

export type RouteName = keyof RouteArguments;
export type ArgumentsOf<Name extends RouteName> = RouteArguments[Name];
export type AnswerOf<Name> = Name extends keyof RouteAnswers ? RouteAnswers[Name] : undefined;

/** Registers what a page and its controllers look up. Runs at each opening, before the page is drawn. */
export type Provide<Name extends RouteName> = (scope: Scope, args: ArgumentsOf<Name>) => void;

/** A page's module: the view takes the route's arguments as its properties. */
export interface PageModule {
  // biome-ignore lint/suspicious/noExplicitAny: each route has arguments of its own
  readonly default: ComponentType<any>;
  // biome-ignore lint/suspicious/noExplicitAny: as above
  readonly provide?: (scope: Scope, args: any) => void;
  /** An observer that hears of this route's pages only. */
  readonly pageObserver?: PageObserver;
  /** What the reports learn with each view of the page, as things are by then. In place of what its arguments say. */
  readonly viewFacts?: () => TrackingArguments;
}

/** A page that has been asked for. */
export interface OpenPage {
  readonly name: string;
  readonly route: Route;
  readonly module: PageModule;
  readonly args: object;
}

/**
 * Hears of the pages that come and go; sheets and dialogs cause no calls. The entry is the same object in
 * every call, so it can be the key of a `WeakMap` for whatever belongs to one page.
 */
export interface PageObserver {
  /** The page has been asked for, its code is here; nothing of it exists yet. */
  onPageCalled?(page: OpenPage): void;
  /** The page has been drawn and has come to rest. */
  onPageBuilt?(page: OpenPage): void;
  /** The page that lay over this one has gone. */
  onPageShownAgain?(page: OpenPage): void;
  /** The page has left the stack, "replaced" when another one was opened in its place. */
  onPageDisposed?(page: OpenPage, how: "closed" | "replaced"): void;
}

/** How a page comes and goes; without one, in the phone's own way. */
export type Transition = "none" | "from_left" | "from_top" | "from_bottom";

/**
 * What an argument has to be. With "?" it may be missing. A link brings texts only, so an object, a list or a function
 * that a page needs keeps links from opening it.
 */
export type ArgumentKind = "text" | "integer" | "flag" | "texts" | "list" | "object" | "function";
export type ArgumentRule = ArgumentKind | `${ArgumentKind}?`;

/** How the airline's reports know a page. */
export interface PageTracking {
  /** The page's name in the reports, blanks included. */
  readonly pageName?: string;
  /** What the page passes on as "aep-content" when it opens one of the airline's web pages. */
  readonly section?: string;
  /** The part of the site that the page belongs to, whoever opens it. */
  readonly siteSection?: string;
  /** What the page shows first, whoever opens it. */
  readonly subSection?: string;
  /** True when the page's views tell of the booking that people are making. So do those of all pages with `needsBooking`. */
  readonly tellsOfBooking?: true;
  /** False when the page sends the view of its opening itself, or none. */
  readonly sendsView?: false;
}

/** What the app has to know of a page before its code is there. */
export interface RouteFacts {
  readonly transition?: Transition;
  readonly args?: Readonly<Record<string, ArgumentRule>>;
  readonly tracking?: PageTracking;
  /**
   * Given for a page that has nothing to show without a booking: whoever comes by a link is led home. One that has been paid
   * can only be read. With "cart" or "order", a booking that has none yet goes on at its own step.
   */
  readonly needsBooking?: true | "cart" | "order" | "to read";
  /** True for a page that shows what belongs to a member: whoever comes by a link signs in first. */
  readonly needsMember?: true;
  /** False for a page that means nothing by itself: a link to it leads home. */
  readonly opensByLink?: false;
  /** The argument without which the page is about nothing. Whoever follows a link that lacks it reads so. */
  readonly about?: string;
}

export interface Route extends RouteFacts {
  readonly name: string;
  readonly load: () => Promise<PageModule>;
  /**
   * Looks at the arguments before anything of the page is made, and completes them. "home" leads there instead, "elsewhere"
   * says that people are being led to another page. Answers nothing when the page can't be opened with them, which is a
   * mistake.
   */
  readonly prepare?: (args: object) => Prepared | Promise<Prepared>;
}

type Prepared = object | "home" | "elsewhere" | undefined;

type KindOf<Value> = Value extends string
  ? "text"
  : Value extends number
    ? "integer"
    : Value extends boolean
      ? "flag"
      : Value extends (...args: never[]) => unknown
        ? "function"
        : Value extends readonly string[]
          ? "texts"
          : Value extends readonly unknown[]
            ? "list"
            : "object";

type RuleOf<Value> = undefined extends Value ? `${KindOf<Exclude<Value, undefined>>}?` : KindOf<Value>;

type RulesOf<Args> = {
  readonly [Key in keyof Args as Key extends keyof TrackingArguments ? never : Key]-?: RuleOf<Args[Key]>;
};

/** A route's arguments are named beside its page, each with its kind. A route without any may be its loader alone. */
type RouteEntry<Name extends RouteName> = string extends keyof ArgumentsOf<Name>
  ? Route["load"] | Omit<Route, "name">
  : keyof RulesOf<ArgumentsOf<Name>> extends never
    ? Route["load"] | Omit<Route, "name" | "args">
    : Omit<Route, "name" | "args"> & { readonly args: RulesOf<ArgumentsOf<Name>> };

/** A feature's routes. The file that calls this is read at every start, so it imports types only. */
export function routes(table: { readonly [Name in RouteName]?: RouteEntry<Name> }): readonly Route[] {
  return Object.entries<Route["load"] | Omit<Route, "name">>(table).map(([name, entry]) => {
    const route = typeof entry === "function" ? { load: entry } : entry;
    return { name, ...route, load: loadOnce(route.load) };
  });
}

/** Joins the tables of all features. A name given twice is a mistake and fails at once. */
export function joinRoutes(tables: readonly (readonly Route[])[]): ReadonlyMap<string, Route> {
  const joined = new Map<string, Route>();
  for (const route of tables.flat()) {
    if (joined.has(route.name)) throw new Error(`Two routes are named "${route.name}"`);
    joined.set(route.name, route);
  }
  return joined;
}
