import type { ComponentType } from "react";
import type { PageObserver } from "./page_observer";
import type { Scope } from "./scope";

/** What each route takes. Features add their routes to it, beside their route table. */
// biome-ignore lint/suspicious/noEmptyInterface: filled by the features
export interface RouteArguments {}

/** What a page closes with, for routes that give their opener an answer. */
// biome-ignore lint/suspicious/noEmptyInterface: filled by the features
export interface RouteAnswers {}

/** Names of routes whose features haven't declared yet what they take. They take any map. */
// biome-ignore lint/suspicious/noEmptyInterface: filled by the app's route table
export interface KnownRoutes {}

/** For routes that take none. */
export type NoArguments = Record<string, never>;

export type RouteName = keyof RouteArguments | keyof KnownRoutes;
export type ArgumentsOf<Name extends RouteName> = Name extends keyof RouteArguments
  ? RouteArguments[Name]
  : Readonly<Record<string, unknown>>;
export type AnswerOf<Name> = Name extends keyof RouteAnswers ? RouteAnswers[Name] : undefined;

/** Registers what a page and its controllers look up. Runs at each opening, before the page is drawn. */
export type Provide<Name extends RouteName> = (scope: Scope, args: ArgumentsOf<Name>) => void;

/** A page's module: the view takes the route's arguments as its properties. */
export interface PageModule {
  // biome-ignore lint/suspicious/noExplicitAny: each route has arguments of its own
  readonly default: ComponentType<any>;
  // biome-ignore lint/suspicious/noExplicitAny: as above
  readonly provide?: (scope: Scope, args: any) => void;
  /** Hears of this route's pages only. */
  readonly pageObserver?: PageObserver;
}

/** How a page comes and goes; without one, in the phone's own way. */
export type Transition = "none" | "from_left" | "from_top" | "from_bottom";

export interface Route {
  readonly name: string;
  readonly load: () => Promise<PageModule>;
  readonly transition?: Transition;
  /**
   * Looks at the arguments before anything of the page is made, and completes them. Answers nothing when the page can't
   * be opened with them.
   */
  readonly prepare?: (args: object) => object | undefined | Promise<object | undefined>;
  /** Off, opening it doesn't count as a page view by itself. */
  readonly sendsPageView?: boolean;
}

type RouteEntry = Route["load"] | Omit<Route, "name">;

/** A feature's routes. The file that calls this is read at every start, so it imports types only. */
export function routes(table: { readonly [Name in RouteName]?: RouteEntry }): readonly Route[] {
  return Object.entries<RouteEntry>(table).map(([name, entry]) => {
    const route = typeof entry === "function" ? { load: entry } : entry;
    return { name, ...route, load: loadOnce(route.load) };
  });
}

/** Asked again, the browser would go through all files that a page is made of. */
function loadOnce(load: Route["load"]): Route["load"] {
  let page: PageModule | undefined;
  return async () => {
    page ??= await load();
    return page;
  };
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
