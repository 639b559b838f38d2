import { observable } from "mobx";
import type { PageModule } from "#/toolkit/routes";
import type { Scope } from "#/toolkit/scope";
import { showToaster, ToastType } from "#/toolkit/toaster";
import { translate } from "#/toolkit/translations";
import { HOME_TAB, tabs } from "./tab_page";
import { loadTabPage } from "./tab_pages";

/** Which tab is in front, and the pages of those that have been shown. A tab is built when it is first shown. */
export class TabSwitch {
  @observable accessor currentIndex: number;
  /** The modules of the tabs shown so far, by index. They stay as they are while another tab is in front. */
  readonly shown = observable.map<number, PageModule>([], { deep: false });
  /** Whether the first tab is there, or can't come. */
  @observable accessor hasBegun = false;
  readonly #scope: Scope;
  readonly #loading = new Map<number, Promise<PageModule>>();
  #isPending = false;
  #isClosed = false;
  /** The tab that people are led back to when another one can't come. */
  #lastWhole: number;

  /** Links may ask for a tab that doesn't exist. */
  constructor(first: number, scope: Scope) {
    this.currentIndex = tabs[first] ? first : HOME_TAB;
    this.#lastWhole = this.currentIndex;
    this.#scope = scope;
    void this.#show(this.currentIndex);
  }

  /**
   * Brings a tab to the front. Until it is there, but for a frame at most, further switches count for nothing. The way back
   * always does.
   */
  select(index: number, { isBack = false } = {}): void {
    if ((this.#isPending && !isBack) || !tabs[index]) return;
    this.#isPending = true;
    const goOn = () => {
      this.#isPending = false;
    };
    requestAnimationFrame(goOn);
    void this.#show(index).then(goOn);
  }

  /** Fetches a tab's code and provides its controllers, shown or not. */
  load(index: number): Promise<PageModule> {
    const loading = this.#loading.get(index) ?? this.#load(index);
    this.#loading.set(index, loading);
    return loading;
  }

  async #load(index: number): Promise<PageModule> {
    try {
      const module = await loadTabPage(index);
      if (!this.#isClosed)
        this.#scope.provideForPart(
          (scope) => module.provide?.(scope, {}),
          () => this.currentIndex === index,
        );
      return module;
    } catch (error) {
      this.#loading.delete(index);
      throw error;
    }
  }

  /** Ends the tabs together with their page. What is still on its way isn't for anybody. */
  close(): void {
    this.#isClosed = true;
  }

  /** Fetches the code of all tabs, so that nobody waits for it later. What fails is fetched again when it is needed. */
  async loadWhenIdle(): Promise<void> {
    for (const index of tabs.keys()) {
      await new Promise((idle) => requestIdleCallback(idle));
      await this.load(index).catch(() => {});
    }
  }

  /** Shows a tab at once, with no more than its name until its code is there. */
  async #show(index: number): Promise<void> {
    if (this.shown.has(this.currentIndex)) this.#lastWhole = this.currentIndex;
    this.currentIndex = index;
    try {
      const module = this.shown.get(index) ?? (await this.load(index));
      // By then, somebody may have gone on to another one.
      if (this.currentIndex === index) this.shown.set(index, module);
    } catch (error) {
      if (this.currentIndex === index) this.currentIndex = this.#lastWhole;
      reportError(error);
      showToaster({ message: translate("error_general"), type: ToastType.error });
    } finally {
      this.hasBegun = true;
    }
  }
}
