import { reaction } from "mobx";
import { onNetworkChange } from "#/platform/network";
import { onForegroundChange } from "#/platform/phone_app";
import { callAll } from "./call_all";
import { LatestRun } from "./latest_run";
import { PageWork } from "./page_work";
import { holdReactions } from "./reactions";
import { showToaster, type ToastMessage } from "./toaster";

/** The page, sheet or dialog a controller belongs to. */
export interface ClosablePage {
  /** Whether people see the page, or only sheets and dialogs lie over it. Not so once they are on their way to another page. */
  readonly isInFront: boolean;
  close(answer?: unknown): void;
}

/**
 * The base of every controller: the state and the actions of one visit to a page. Its scope makes it at the
 * first lookup and closes it when its page has gone. The hooks run once each and need no call to `super`.
 */
export abstract class BaseCtrl {
  #page: ClosablePage | undefined;
  #started = false;
  #closed = false;
  readonly #releases = new Set<() => void>();
  #abort: AbortController | undefined;
  #stopWaiting = () => {};

  /** Runs at the first lookup. */
  onStart(): void {}
  /** Runs when the frame after `onStart` has been shown. */
  onReady(): void {}
  /** Runs when the page's view has gone. Watches, timers and requests have ended by then. */
  onClose(): void {}
  /** Runs when another page has come to lie over this one. Sheets and dialogs don't count. */
  onCovered(): void {}
  /** Runs when the page that lay over this one has gone. */
  onShownAgain(): void {}
  /** Answers the back key. True when it has been answered here, with a question for example; else the page closes. */
  onBack(): boolean {
    return false;
  }

  /** The signal for requests, which is aborted when the controller closes. */
  protected get signal(): AbortSignal {
    if (!this.#abort) {
      const abort = new AbortController();
      this.#abort = abort;
      this.own(() => abort.abort());
    }
    return this.#abort.signal;
  }

  /**
   * Makes a place for work of which only the latest counts, such as a search that people change. A controller can have several.
   */
  protected latestRun(): LatestRun {
    const run = new LatestRun();
    this.own(() => run.close());
    return run;
  }

  /** Makes a place for what people ask of the page, one thing at a time. `explain` finds the words when something fails. */
  protected oneAtATime<Name extends string, Failure = never>(
    explain: (error: unknown, name: Name) => Failure | undefined,
  ): PageWork<Name, Failure> {
    return new PageWork({ explain, hasEnded: () => this.#closed });
  }

  protected get isInFront(): boolean {
    return !this.#closed && (this.#page?.isInFront ?? false);
  }

  /**
   * Takes a step after a wait, such as opening the next page or closing the own one: only in front, or people who have gone
   * elsewhere meanwhile would be taken away from there. With `orLater`, the step waits until they see the page again.
   */
  protected leadOn(step: () => unknown, { orLater = false } = {}): void {
    // A step that already waits isn't lost to one that won't happen.
    if (!this.isInFront && !orLater) return;
    this.#stopWaiting();
    if (this.isInFront) step();
    else
      this.#stopWaiting = this.watch(
        () => this.isInFront,
        () => {
          this.#stopWaiting();
          step();
        },
      );
  }

  /** Calls `react` after each change of what `read` returns. */
  protected watch<Value>(read: () => Value, react: (value: Value) => void): () => void {
    return this.own(reaction(read, (value) => react(value), { onError: (error) => reportError(error) }));
  }

  protected after(milliseconds: number, run: () => void): () => void {
    const timer = setTimeout(() => {
      stop();
      run();
    }, milliseconds);
    const stop = this.own(() => clearTimeout(timer));
    return stop;
  }

  protected every(milliseconds: number, run: () => void): () => void {
    const timer = setInterval(run, milliseconds);
    return this.own(() => clearInterval(timer));
  }

  /**
   * Calls `run` when people come back to the app with this page in front, or when their network comes back: what it shows may have changed
   * meanwhile.
   */
  protected whenBack(run: () => void): void {
    const comeBack = (isBack: boolean) => isBack && this.isInFront && run();
    this.own(onForegroundChange(comeBack));
    this.own(onNetworkChange(comeBack));
  }

  /** Keeps `release` for the controller's end. The function returned releases earlier. */
  protected own(release: () => void): () => void {
    const once = () => {
      if (this.#releases.delete(once)) release();
    };
    this.#releases.add(once);
    if (this.#closed) once();
    return once;
  }

  /** Closes the page this controller was made for, whatever lies on top by now. */
  protected closePage(answer?: unknown): void {
    this.#page?.close(answer);
  }

  /** Tells people something, as long as they are still on this page. */
  protected showToaster(message: ToastMessage): void {
    if (!this.#closed) showToaster(message);
  }

  /** Starts a controller, once. Scopes call this. */
  static start(ctrl: BaseCtrl, page: ClosablePage | undefined): void {
    if (ctrl.#started) return;
    ctrl.#started = true;
    ctrl.#page = page;
    holdReactions();
    ctrl.onStart();
    const frame = requestAnimationFrame(() => ctrl.after(0, () => ctrl.onReady()));
    ctrl.own(() => cancelAnimationFrame(frame));
  }

  /** Closes a controller, once. Scopes call this. One failing step doesn't keep the others from running. */
  static close(ctrl: BaseCtrl): void {
    if (ctrl.#closed) return;
    ctrl.#closed = true;
    callAll([...ctrl.#releases, () => ctrl.onClose()], (step) => step());
  }
}
