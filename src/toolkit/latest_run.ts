/** Work of which only the latest counts: each start ends the one before. */
export class LatestRun {
  #abort = new AbortController();
  #isClosed = false;

  get signal(): AbortSignal {
    return this.#abort.signal;
  }

  start(): AbortSignal {
    this.end();
    if (!this.#isClosed) this.#abort = new AbortController();
    return this.signal;
  }

  end(): void {
    this.#abort.abort();
  }

  /** Ends the work for good: whatever starts from now on has ended already. */
  close(): void {
    this.#isClosed = true;
    this.end();
  }
}
