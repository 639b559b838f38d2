import { observable } from "mobx";
import type { PanelMotion } from "./panel_motion";

/** What the controller of a page holds of its `SlidingBottomPanel`. Each call ends when the panel has arrived. */
export class SlidingPanelController {
  /** Whether the panel is closed, or on its way there. */
  @observable accessor collapsed = true;
  /** Whether the panel has come up all the way. */
  @observable accessor isOpen = false;
  /** Whether anything of the panel is to be seen. */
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

  /** Shows the panel, and opens it. Closed at once, it comes up closed. */
  show(): Promise<void> {
    return this.#move(true, false);
  }

  hide(): Promise<void> {
    return this.#move(false, true);
  }

  /** Opens or closes the panel once the finger has left it. Only the panel itself calls this. */
  letGo(opens: boolean): Promise<void> {
    return this.#move(true, !opens, "snap");
  }

  /** Moves the panel by this motion for as long as it is drawn. Only the panel itself calls this. */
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
