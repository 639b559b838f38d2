import { observable } from "mobx";
import type { PageModule } from "../../toolkit/routes";
import type { Scope } from "../../toolkit/scope";
import { tabs } from "./tab_page";
import { loadTabPage } from "./tab_pages";

/** Which tab is in front, and the pages of those that have been shown. A tab is built when it is first shown. */
export class TabSwitch {
  @observable accessor currentIndex: number;
  /** The modules of the tabs shown so far, by index. They stay as they are while another tab is in front. */
  readonly shown = observable.map<number, PageModule>([], { deep: false });
  readonly #scope: Scope;
  readonly #loading = new Map<number, Promise<PageModule>>();
  #isPending = false;

  constructor(first: number, scope: Scope) {
    this.currentIndex = first;
    this.#scope = scope;
    void this.#show(first);
  }

  /** Takes effect with the next frame. Until then, further switches count for nothing. */
  select(index: number): void {
    if (this.#isPending || !tabs[index]) return;
    this.#isPending = true;
    requestAnimationFrame(() => {
      this.#isPending = false;
      void this.#show(index);
    });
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
      module.provide?.(this.#scope, {});
      return module;
    } catch (error) {
      this.#loading.delete(index);
      throw error;
    }
  }

  /** The old tab stays in front until the new one's code is there. */
  async #show(index: number): Promise<void> {
    const module = this.shown.get(index) ?? (await this.load(index));
    this.shown.set(index, module);
    this.currentIndex = index;
  }
}
