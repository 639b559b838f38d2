import { observable, observableRef } from "mobx";
import { observer } from "mobx-react-lite";
import { createElement, type ReactElement, type ReactNode } from "react";
import { FocusPlace } from "./focus_place";
import type { OpenPage, PageModule, Route } from "./routes";
import { appScope, Scope } from "./scope";

/**
 * Where an entry is between its opening and its end:
 * - "arriving" and "leaving": it moves in or out
 * - "left behind": replaced, but to be seen until the page that takes its place has arrived
 * - "hidden": no longer to be seen, and kept until what left together with it has gone
 */
export type Phase = "arriving" | "shown" | "leaving" | "left behind" | "hidden";

/** The way by which an entry closes itself and answers whoever opened it. */
export interface Opener {
  readonly answer: (answer: unknown) => void;
  readonly close: (entry: StackEntry, answer: unknown) => void;
  readonly isInFront: (entry: StackEntry) => boolean;
}

/** Answers true when it keeps people here for now, as with a question, and calls `step` once they have agreed. */
export type Guard = (step: () => void) => boolean;

let lastId = 0;

/** One page, sheet or dialog on the stack. */
export abstract class StackEntry {
  readonly id = ++lastId;
  abstract readonly content: ReactElement;
  @observableRef accessor phase: Phase = "arriving";
  /** The entry that this one lies on. Once it has left the stack, the one it lay on last. */
  lower: StackEntry | undefined;
  readonly scope = new Scope(this, () => this.lower?.scope ?? appScope);
  readonly focus = new FocusPlace();
  /** The guards of what people have entered here and would lose. */
  readonly guards = new Set<Guard>();
  /** The main buttons here that are grey. The forms around them say what they wait for. */
  readonly greyButtons = observable.set<Element>([], { deep: false });

  constructor(readonly opener: Opener) {}

  /** Registers what the entry's views and controllers look up. */
  abstract provide(): void;

  /** Whether no page lies over the entry or is about to. */
  get isInFront(): boolean {
    return this.opener.isInFront(this);
  }

  /** Takes a step that loses what people have entered here: at once if there is nothing, else when they have agreed. */
  readonly letGo = (step: () => void): void => {
    if (![...this.guards].some((guard) => guard(step))) step();
  };

  /** Closes this entry, wherever it lies by then. */
  readonly close = (answer?: unknown): void => this.opener.close(this, answer);
}

export class PageEntry extends StackEntry implements OpenPage {
  readonly content: ReactElement;

  constructor(
    opener: Opener,
    readonly route: Route,
    readonly module: PageModule,
    readonly args: object,
  ) {
    super(opener);
    this.content = createElement(module.default, args);
  }

  get name(): string {
    return this.route.name;
  }

  override provide(): void {
    this.module.provide?.(this.scope, this.args);
  }
}

export interface PanelOptions {
  /** What a screen reader says when the panel opens. */
  readonly label?: string;
  /** False for a panel that ignores back, Escape and taps beside it: it has to be answered. */
  readonly dismissible?: boolean;
  /** Whether a tap beside the panel does nothing. Back and Escape do. */
  readonly ignoresTapsBeside?: boolean;
  /**
   * Whether the panel ends without an answer when a page opens above it, such as one that was on its way: people would find it
   * only once they come back. Whoever has opened it can do so again there.
   */
  readonly yieldsToPages?: boolean;
  /** Whether the page behind stays as bright as it is, and a tap on it does nothing. Back and Escape do. */
  readonly isClear?: boolean;
  /** Registers what the views and controllers inside look up. */
  readonly provide?: (scope: Scope) => void;
}

export interface DialogOptions extends PanelOptions {
  /** Whether the dialog takes the whole screen and draws its own ground, which may let the page through. */
  readonly fillsScreen?: boolean;
}

export interface SheetOptions extends PanelOptions {
  /** The share of the screen's height that the sheet opens at. Without one it is as tall as its content. */
  readonly height?: number;
  /** The shares of the screen's height between which the sheet may be dragged. */
  readonly draggable?: { readonly from: number; readonly to: number };
}

/** Draws a sheet or dialog. `close` hands the answer to whoever opened it. */
export type PanelView<Answer> = (close: (answer?: Answer) => void) => ReactNode;

/** A sheet or a dialog. */
export class PanelEntry extends StackEntry {
  readonly content: ReactElement;

  constructor(
    opener: Opener,
    readonly kind: "sheet" | "dialog",
    view: PanelView<unknown>,
    readonly options: SheetOptions & DialogOptions,
  ) {
    super(opener);
    this.content = createElement(observer(() => view(this.close)));
  }

  override provide(): void {
    this.options.provide?.(this.scope);
  }
}
