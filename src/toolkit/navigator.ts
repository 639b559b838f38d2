import { observable } from "mobx";
import { leaveApp } from "#/platform/phone_app";
import type { AnswerOf, ArgumentsOf, NoArguments, Route, RouteFacts, RouteName, Transition } from "./routes";
import { type Entries, isPage, Stack } from "./stack";
import {
  type DialogOptions,
  type Opener,
  PageEntry,
  PanelEntry,
  type PanelView,
  type SheetOptions,
  type StackEntry,
} from "./stack_entry";
import { type Step, StepQueue } from "./step_queue";
import { showToaster, ToastType } from "./toaster";
import { translate } from "./translations";

const HOME = "/home";
const UNKNOWN_ROUTE = "/updater";

export interface OpenOptions {
  /** Whether the route opens although it is the one on top. */
  readonly again?: boolean;
  /** A transition in place of the route's own. */
  readonly transition?: Transition;
}

/** A route's arguments may be left out where none is required. */
type OpenArguments<Name extends RouteName> =
  NoArguments extends ArgumentsOf<Name>
    ? [args?: ArgumentsOf<Name>, options?: OpenOptions]
    : [args: ArgumentsOf<Name>, options?: OpenOptions];

type Answer<Name> = Promise<AnswerOf<Name> | undefined>;

/** The entries that stay on the stack below a new page. */
type Keep = (entries: Entries) => Entries;

const everything: Keep = (entries) => entries;
const nothing: Keep = () => [];
const belowTopPage: Keep = (entries) => entries.slice(0, entries.findLastIndex(isPage));

/** Keeps the entries up to the page of a name; up to "/home" or the first page when there is none. */
const upTo =
  (name: string): Keep =>
  (entries) => {
    const named = (wanted: string) =>
      entries.findLastIndex((entry) => isPage(entry) && entry.name === wanted);
    const last = [named(name), named(HOME)].find((place) => place >= 0) ?? entries.findIndex(isPage);
    return entries.slice(0, last + 1);
  };

const yieldsToPages = (entry: StackEntry): boolean =>
  entry instanceof PanelEntry && entry.options.yieldsToPages === true;

/** The sheets on a page, which are of use only there. A dialog may still have something to say. */
function sheetsOn(page: StackEntry, entries: Entries): Entries {
  const above = isPage(page) ? entries.slice(entries.indexOf(page) + 1) : [];
  const next = above.findIndex(isPage);
  const own = next < 0 ? above : above.slice(0, next);
  return own.filter((entry) => entry instanceof PanelEntry && entry.kind === "sheet");
}

/**
 * Opens and closes pages, sheets and dialogs. Every opener gets an answer: what its entry was closed with, or
 * `undefined` when that was dismissed, replaced or removed. Steps run one after another; while a page's code
 * is loading, the later ones wait.
 */
class Navigator {
  readonly stack = new Stack();
  /** Whether not even the first page could be opened. */
  @observable accessor cannotStart = false;
  /** Called at each attempt to open a route that nobody has. */
  onUnknownRoute: ((name: string, args: object) => void) | undefined;
  /** Leads people back to the home page that is there, by `goBack` if it is given. Filled by the router of links. */
  backToHome: ((goBack?: () => void) => Promise<boolean>) | undefined;
  /** How many pages people have asked for that aren't on the stack yet. */
  @observable accessor #coming = 0;
  readonly #steps = new StepQueue();
  #routes: ReadonlyMap<string, Route> = new Map();
  /** Loads the routes that a start doesn't need. */
  #loadAllRoutes: (() => Promise<ReadonlyMap<string, Route>>) | undefined;

  /** The name of the page on top. Sheets and dialogs don't change it. */
  get currentRouteName(): string {
    return this.stack.pages.at(-1)?.name ?? "";
  }

  /** The name of the page below the one on top. */
  get previousRouteName(): string {
    return this.stack.pages.at(-2)?.name ?? "";
  }

  /** Takes over the routes and opens the first page. With `loadAll`, they can be those that the start needs. */
  start(
    routes: ReadonlyMap<string, Route>,
    first: RouteName,
    loadAll?: () => Promise<ReadonlyMap<string, Route>>,
  ): void {
    this.#routes = routes;
    this.#loadAllRoutes = loadAll;
    void this.#open(first, {}, nothing);
  }

  /** Makes all routes ready before somebody wants one. */
  async loadRoutes(): Promise<void> {
    if (this.#loadAllRoutes) this.#routes = await this.#loadAllRoutes();
    this.#loadAllRoutes = undefined;
  }

  async #findRoute(name: string): Promise<Route | undefined> {
    if (!this.#routes.has(name)) await this.loadRoutes();
    return this.#routes.get(name);
  }

  /** What the app knows of a route without its page. */
  factsOf(name: string): RouteFacts {
    return this.#routes.get(name) ?? {};
  }

  /**
   * Fetches the code of a page that people are about to open. Should that fail, opening it tries again. Once it is there, the
   * page opens at once, so nobody can call that off any more.
   */
  async fetchAhead(name: RouteName): Promise<void> {
    await this.#findRoute(name)
      .then((route) => route?.load())
      .catch(() => {});
  }

  /** Opens a page over everything. */
  open<Name extends RouteName>(name: Name, ...[args, options]: OpenArguments<Name>): Answer<Name> {
    return this.#open(name, args, everything, { once: !options?.again, ...options });
  }

  /** Puts a page in the place of the one on top and of what lies over that. */
  replace<Name extends RouteName>(name: Name, ...[args, options]: OpenArguments<Name>): Answer<Name> {
    return this.#open(name, args, belowTopPage, { once: !options?.again, ...options });
  }

  /** Makes a page the only one. */
  replaceAll<Name extends RouteName>(name: Name, ...[args]: OpenArguments<Name>): Answer<Name> {
    return this.#open(name, args, nothing);
  }

  /** Opens a page above the one named `below` and removes what lies between. */
  openAbove<Name extends RouteName>(
    below: RouteName,
    name: Name,
    ...[args]: OpenArguments<Name>
  ): Answer<Name> {
    return this.#open(name, args, upTo(below));
  }

  /** Closes what lies on top. */
  close(answer?: unknown): void {
    this.#steps.add({ run: () => this.#close(this.stack.top, answer) });
  }

  /** Closes everything above the page of that name. */
  closeUntil(name: RouteName): void {
    this.#steps.add({ run: () => this.stack.keep(upTo(name)(this.stack.entries)) });
  }

  /** Does what the phone's back key, the browser's back button, and Escape on sheets and dialogs do. */
  back(): void {
    if (!this.#steps.callOffLast()) this.#steps.add({ run: () => this.#goBack() });
  }

  /** Opens a sheet or a dialog. `showSheet` and `showDialog` call this. */
  openPanel<Answer>(
    kind: PanelEntry["kind"],
    view: PanelView<Answer>,
    options: SheetOptions & DialogOptions,
  ): Promise<Answer | undefined> {
    return this.#put((opener) => new PanelEntry(opener, kind, view, options), everything);
  }

  #open<Name extends RouteName>(
    name: Name,
    args: object = {},
    keep: Keep,
    { once = false, transition }: { once?: boolean; transition?: Transition } = {},
  ): Answer<Name> {
    const tappedTwice = once && this.#steps.opening === name;
    if (tappedTwice) return Promise.resolve(undefined);
    const loadPage = async (opener: Opener, calledOff: Promise<undefined>) => {
      const wanted = await this.#findRoute(name);
      if (!wanted) this.onUnknownRoute?.(name, args);
      const route = wanted ?? this.#routes.get(UNKNOWN_ROUTE);
      if (!route || (once && route.name === this.currentRouteName)) return undefined;
      const prepared = route.prepare ? await route.prepare(args) : args;
      if (prepared === "home") return this.#leadHome();
      if (prepared === "elsewhere") return undefined;
      if (!prepared) return this.#refuse(name, args);
      const module = await Promise.race([calledOff, route.load()]);
      return module && new PageEntry(opener, transition ? { ...route, transition } : route, module, prepared);
    };
    // A page that takes the place of another is on its way for good: the other one has done its work.
    return this.#put(loadPage, keep, { opens: name, canBeCalledOff: keep === everything });
  }

  /** Reports a page that lacks an argument it can't do without. Nothing on the stack gets lost. */
  #refuse(name: string, args: object): undefined {
    reportError(
      new Error(`"${name}" can't be opened with ${Object.keys(args).join(", ") || "no arguments"}`),
    );
    return this.#leadHome();
  }

  #leadHome(): undefined {
    if (this.currentRouteName === HOME) return;
    const openHome = (isBack = false) => {
      if (!isBack) void this.#open(HOME as RouteName, {}, everything);
    };
    if (this.backToHome && this.stack.pages.some(({ name }) => name === HOME))
      void this.backToHome().then(openHome, reportError);
    else openHome();
  }

  /** Puts on the stack what `make` returns, when the step's turn comes. */
  #put<Answer>(
    make: (
      opener: Opener,
      calledOff: Promise<undefined>,
    ) => StackEntry | undefined | Promise<StackEntry | undefined>,
    keep: Keep,
    step: Omit<Step, "run"> = {},
  ): Promise<Answer | undefined> {
    return new Promise<unknown>((answer) => {
      const close: Opener["close"] = (entry, value) => {
        // A page that is on its way may open before the step's turn, and take the entry along.
        if (yieldsToPages(entry)) answer(value);
        this.#steps.add({ run: () => this.#close(entry, value) });
      };
      const isInFront: Opener["isInFront"] = (entry) => !this.#coming && this.stack.isUncovered(entry);
      const pages = step.opens === undefined ? 0 : 1;
      this.#coming += pages;
      const run = async (calledOff: Promise<undefined>) => {
        try {
          const entry = await make({ answer, close, isInFront }, calledOff);
          const kept = keep(this.stack.entries);
          if (!entry) answer(undefined);
          else this.stack.add(entry, isPage(entry) ? kept.filter((other) => !yieldsToPages(other)) : kept);
        } catch (error) {
          reportError(error);
          if (this.stack.entries.length) {
            showToaster({ message: translate("error_general"), type: ToastType.error });
          } else {
            this.cannotStart = true;
          }
          answer(undefined);
        } finally {
          this.#coming -= pages;
        }
      };
      this.#steps.add({ ...step, run });
    }) as Promise<Answer | undefined>;
  }

  #close(entry: StackEntry | undefined, answer?: unknown): void {
    const { entries } = this.stack;
    const sheets = entry ? sheetsOn(entry, entries) : [];
    const kept = entries.filter((other) => other !== entry && !sheets.includes(other));
    // The last page stays: without it there would be nothing to see.
    if (!entry || !entries.includes(entry) || !kept.some(isPage)) return;
    entry.opener.answer(answer);
    this.stack.keep(kept);
  }

  #goBack(): void {
    const { top, entries } = this.stack;
    const refuses = top instanceof PanelEntry && top.options.dismissible === false;
    if (!top || refuses || top.scope.controllers.some((ctrl) => ctrl.onBack())) return;
    // The app goes on in the background, with all that stands in it.
    if (entries.length > 1) top.letGo(top.close);
    else leaveApp();
  }
}

export const appNavigator = new Navigator();
