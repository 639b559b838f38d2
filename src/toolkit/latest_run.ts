/** Work of which only the latest counts: each start ends the one before. */
export class LatestRun {
  #abort = new AbortController();

  get signal(): AbortSignal {
    return this.#abort.signal;
  }

  start(): AbortSignal {
    this.#abort.abort();
    this.#abort = new AbortController();
    return this.signal;
  }

  end(): void {
    this.#abort.abort();
  }
}
