/** A place in every browser's memory. Declare it beside the service that fills it. */
export interface Slot<T extends object> {
  readonly initial: () => T;
}

export const slot = <T extends object>(initial: () => T): Slot<T> => ({ initial });

/** What the airline knows of one browser: its bookings, members, switches and calls. */
export class Browser {
  constructor(readonly id: string) {}

  readonly #memory = new Map<Slot<object>, object>();

  /** This browser's content of a slot; change it in place. */
  memory<T extends object>(slot: Slot<T>): T {
    let content = this.#memory.get(slot) as T | undefined;
    if (!content) {
      content = slot.initial();
      this.#memory.set(slot, content);
    }
    return content;
  }

  forget(...slots: Slot<object>[]): void {
    for (const slot of slots) this.#memory.delete(slot);
  }

  forgetAll(): void {
    this.#memory.clear();
  }
}

const MOST_BROWSERS = 200;
const browsers = new Map<string, Browser>();

/** The browser of this id. The one that has been away for longest makes room for a new one. */
export function browserOf(id: string): Browser {
  const browser = browsers.get(id) ?? new Browser(id);
  browsers.delete(id);
  browsers.set(id, browser);
  const [oldest] = browsers.keys();
  if (browsers.size > MOST_BROWSERS && oldest) browsers.delete(oldest);
  return browser;
}
