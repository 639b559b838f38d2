import { BaseCtrl, type ClosablePage } from "./base_ctrl";

// biome-ignore lint/suspicious/noExplicitAny: a class may ask for anything, its maker provides it
export type Type<Value> = abstract new (...args: any[]) => Value;

interface Registration {
  readonly make: () => unknown;
  readonly shared: boolean;
  /** Whether the part of the page that the value belongs to is in front. */
  readonly isPartInFront?: (() => boolean) | undefined;
  value?: unknown;
  made: boolean;
}

/**
 * What one page, sheet or dialog provides to its views and controllers, or the app to all of them. A lookup
 * asks the page's own scope, then those of the pages that lie below it by now, then the app's.
 */
export class Scope {
  readonly #registrations = new Map<Type<unknown>, Registration>();
  readonly #made: unknown[] = [];
  readonly #page: ClosablePage | undefined;
  readonly #below: () => Scope | undefined;
  #isPartInFront: (() => boolean) | undefined;

  constructor(page?: ClosablePage, below: () => Scope | undefined = () => undefined) {
    this.#page = page;
    this.#below = below;
  }

  /** Provides a value that is made at its first lookup. The first registration of a type here wins. */
  provide<Value>(type: Type<Value>, make: () => Value): void {
    this.#register(type, { make, shared: false, made: false });
  }

  /** Like `provide`, but what a page below provides comes first. */
  share<Value>(type: Type<Value>, make: () => Value): void {
    this.#register(type, { make, shared: true, made: false });
  }

  /** Has what `provide` registers belong to a part of the page that isn't always in front, such as a tab. */
  provideForPart(provide: (scope: Scope) => void, isInFront: () => boolean): void {
    this.#isPartInFront = isInFront;
    try {
      provide(this);
    } finally {
      this.#isPartInFront = undefined;
    }
  }

  /** Provides `value` from now on and closes what stood in its place, unless it is the same object. */
  replace<Value>(type: Type<Value>, value: Value): void {
    const old = this.#registrations.get(type);
    if (old?.made && old.value === value) return;
    this.#registrations.set(type, { make: () => value, shared: false, made: false });
    this.find(type);
    if (old?.made) this.#close(old.value);
  }

  /** Closes what has been provided here, and provides nothing in its place. */
  remove(type: Type<unknown>): void {
    const old = this.#registrations.get(type);
    this.#registrations.delete(type);
    if (old?.made) this.#close(old.value);
  }

  find<Value>(type: Type<Value>): Value {
    const provided = this.#provided(type);
    if (!provided) throw new Error(`${type.name} is provided neither here nor on a page below`);
    return provided() as Value;
  }

  /** Whether `find` has an answer. There may be no booking yet, for instance. */
  has(type: Type<unknown>): boolean {
    return this.#provided(type) !== undefined;
  }

  /** The controllers made so far, the last one first. */
  get controllers(): BaseCtrl[] {
    return this.#made.filter((value) => value instanceof BaseCtrl).reverse();
  }

  close(): void {
    for (const ctrl of this.controllers) this.#close(ctrl);
    this.#registrations.clear();
  }

  #register(type: Type<unknown>, registration: Registration): void {
    if (this.#registrations.has(type)) return;
    this.#registrations.set(type, { ...registration, isPartInFront: this.#isPartInFront });
  }

  #provided(type: Type<unknown>): (() => unknown) | undefined {
    const own = this.#registrations.get(type);
    const ownValue = own && (() => this.#value(own));
    if (own && (own.made || !own.shared)) return ownValue;
    const below = this.#below();
    const found = below ? below.#provided(type) : undefined;
    return found ?? ownValue;
  }

  #value(registration: Registration): unknown {
    if (!registration.made) {
      registration.value = registration.make();
      registration.made = true;
      this.#made.push(registration.value);
      this.#start(registration);
    }
    return registration.value;
  }

  /** A controller that fails to start is closed again, so that the next lookup begins anew. */
  #start(registration: Registration): void {
    const { value, isPartInFront = () => true } = registration;
    const page = this.#page && partOf(this.#page, isPartInFront);
    try {
      if (value instanceof BaseCtrl) BaseCtrl.start(value, page);
    } catch (error) {
      registration.made = false;
      this.#close(value);
      throw error;
    }
  }

  #close(value: unknown): void {
    this.#made.splice(this.#made.indexOf(value), 1);
    if (value instanceof BaseCtrl) BaseCtrl.close(value);
  }
}

const partOf = (page: ClosablePage, isPartInFront: () => boolean): ClosablePage => ({
  get isInFront() {
    return page.isInFront && isPartInFront();
  },
  close: (answer) => page.close(answer),
});

/** The scope of what lives for the whole run. */
export const appScope = new Scope();
