import { afterPicture } from "#/toolkit/use_first_picture";

/** What moves or fades with the panel. */
export interface PanelParts {
  panel: HTMLElement;
  /** The closed panel's content, as high as the closed panel. */
  collapsed: HTMLElement;
  expanded: HTMLElement;
  /** The shade over the page below. */
  dim: HTMLElement;
}

/** Moves a panel between closed (0) and open (1) without laying anything out or drawing it anew. */
export class PanelMotion {
  readonly #parts: PanelParts;
  #moves = 0;

  constructor(parts: PanelParts) {
    this.#parts = parts;
  }

  /** Puts the panel at a position at once. */
  place(position: number | "hidden"): void {
    const { panel, collapsed, expanded, dim } = this.#parts;
    const open = position === "hidden" ? 0 : position;
    const down = position === "hidden" ? "100%" : `calc(${1 - position} * (100% - var(--collapsed-height)))`;
    panel.style.transform = `translateY(${down})`;
    collapsed.style.opacity = `${1 - open}`;
    expanded.style.opacity = `${open}`;
    dim.style.opacity = `${open}`;
  }

  /** Moves the panel to a position. Ends when it has arrived, or when something else has moved it on. */
  async moveTo(position: number | "hidden", pace: "usual" | "snap" = "usual"): Promise<void> {
    const parts = Object.values(this.#parts) as HTMLElement[];
    this.#moves += 1;
    const move = this.#moves;
    for (const part of parts) part.dataset.pace = pace;
    this.place(position);
    // Asked for its animations earlier, the browser would work out all styles before the first picture, and again for it.
    await new Promise<void>((seen) => afterPicture(seen));
    await Promise.allSettled(parts.flatMap((part) => part.getAnimations()).map(({ finished }) => finished));
    if (move === this.#moves) for (const part of parts) delete part.dataset.pace;
  }

  /** Where the panel is, also on its way. */
  get position(): number {
    const { panel } = this.#parts;
    const screen = panel.parentElement ?? document.body;
    const down = panel.getBoundingClientRect().bottom - screen.getBoundingClientRect().bottom;
    return this.way > 0 ? 1 - down / this.way : 0;
  }

  /** How far the panel has from closed to open, in px. On a small screen with a keyboard that can be nothing, or less. */
  get way(): number {
    return this.#parts.panel.offsetHeight - this.#parts.collapsed.offsetHeight;
  }

  get height(): number {
    return this.#parts.panel.offsetHeight;
  }
}
