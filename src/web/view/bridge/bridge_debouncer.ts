/** Of several calls that come soon after each other, runs only the last. The others are answered with null. */
export class BridgeDebouncer {
  #timer: ReturnType<typeof setTimeout> | undefined;
  #answerWaiting: ((answer: null) => void) | undefined;

  constructor(readonly delay: number) {}

  run<Answer>(work: () => Promise<Answer>): Promise<Answer | null> {
    clearTimeout(this.#timer);
    this.#answerWaiting?.(null);
    return new Promise((answer) => {
      this.#answerWaiting = answer;
      this.#timer = setTimeout(() => {
        this.#answerWaiting = undefined;
        answer(work());
      }, this.delay);
    });
  }
}
