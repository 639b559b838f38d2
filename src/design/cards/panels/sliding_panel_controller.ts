import { observable } from "mobx";
import type { PanelMotion } from "./panel_motion";

/** What the controller of a page holds of its `SlidingBottomPanel`. Each call ends when the panel has arrived. */
export class SlidingPanelController {
  /** Whether the panel is closed, or on its way there. */
  @observable accessor collapsed = true;
  /** Whether it has come up all the way. */
  @observable accessor isOpen = false;
  /** Off, nothing of the panel is to be seen. */
  @observable accessor shown: boolean;
  #motion: PanelMotion | undefined;

  constructor({ shown = true } = {}) {
    this.shown = shown;
  }

  open(): Promise<void> {
    return this.#move(this.shown, false);
  }

  close(): Promise<void> {
    return this.#move(this.shown, true);
  }

  /** Opens it, too. Closed at once, it comes up closed. */
  show(): Promise<void> {
    return this.#move(true, false);
  }

  hide(): Promise<void> {
    return this.#move(false, true);
  }

  /** For the panel: the finger has left it. */
  letGo(opens: boolean): Promise<void> {
    return this.#move(true, !opens, "snap");
  }

  /** For the panel, while it is drawn. */
  attach(motion: PanelMotion): () => void {
    this.#motion = motion;
    motion.place(this.#position);
    return () => {
      if (this.#motion === motion) this.#motion = undefined;
    };
  }

  async #move(shown: boolean, collapsed: boolean, pace?: "snap"): Promise<void> {
    this.shown = shown;
    this.collapsed = collapsed;
    if (collapsed) this.isOpen = false;
    await this.#motion?.moveTo(this.#position, pace);
    this.isOpen = !this.collapsed;
  }

  get #position(): number | "hidden" {
    if (!this.shown) return "hidden";
    return this.collapsed ? 0 : 1;
  }
}
