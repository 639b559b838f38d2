import { observable, observableRef } from "mobx";

interface Manner<Name, Failure> {
  /** Finds what people read about a failure. Nothing, when they have been told otherwise. */
  readonly explain: (error: unknown, name: Name) => Failure | undefined;
  /** Whether people have left the page, so that nobody wants to know any more. */
  readonly hasEnded: () => boolean;
}

/** What people ask of a page, one thing at a time: which is under way, and why the last one has failed. */
export class PageWork<Name extends string, Failure> {
  /** The name of the work under way. Meanwhile nothing else begins. */
  @observable accessor current: Name | undefined;
  /** The failure of the last work. It stays until something else begins. */
  @observableRef accessor failure: Failure | undefined;
  readonly #manner: Manner<Name, Failure>;
  #latest: object | undefined;

  constructor(manner: Manner<Name, Failure>) {
    this.#manner = manner;
  }

  /**
   * Does some work, and answers whether it has been done to its end: not so when it has failed, or something else was under
   * way.
   */
  async run(name: Name, work: () => Promise<unknown>): Promise<boolean> {
    if (this.current) return false;
    const run = {};
    this.#latest = run;
    this.current = name;
    this.failure = undefined;
    try {
      await work();
      return true;
    } catch (error) {
      const { explain, hasEnded } = this.#manner;
      if (!hasEnded()) this.failure = explain(error, name);
      return false;
    } finally {
      // After a `pause`, people may have begun something else.
      if (this.#latest === run) this.current = undefined;
    }
  }

  /**
   * Pauses the work: while people answer a question or are on the next page, nothing is under way for them. The function
   * returned goes on.
   */
  pause(): () => void {
    const { current } = this;
    const run = this.#latest;
    this.current = undefined;
    return () => {
      if (this.#latest === run) this.current = current;
    };
  }
}
