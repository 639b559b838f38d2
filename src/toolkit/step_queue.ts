export interface Step {
  /** Does the work of the step. `calledOff` resolves when somebody no longer wants it while it waits for something. */
  readonly run: (calledOff: Promise<undefined>) => void | Promise<void>;
  /** The route that the step opens. */
  readonly opens?: string;
  readonly canBeCalledOff?: boolean;
}

/** Runs steps one after another. A step that needn't wait runs at once when it is the only one. */
export class StepQueue {
  readonly #steps: (Step & { readonly calledOff: Promise<undefined>; readonly callOff: () => void })[] = [];

  /** The route that the last step will open. */
  get opening(): string | undefined {
    return this.#steps.at(-1)?.opens;
  }

  add(step: Step): void {
    let callOff = () => {};
    const calledOff = new Promise<undefined>((resolve) => {
      callOff = () => resolve(undefined);
    });
    this.#steps.push({ ...step, calledOff, callOff });
    if (this.#steps.length === 1) void this.#work();
  }

  /** Calls off the last step; false when there is none or it has to run. */
  callOffLast(): boolean {
    const last = this.#steps.at(-1);
    if (!last?.canBeCalledOff) return false;
    last.callOff();
    return true;
  }

  async #work(): Promise<void> {
    for (let step = this.#steps[0]; step; step = this.#steps[0]) {
      try {
        const done = step.run(step.calledOff);
        if (done) await done;
      } catch (error) {
        reportError(error);
      }
      this.#steps.shift();
    }
  }
}
