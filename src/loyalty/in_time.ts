/** How long people wait for the airline's word on what they have paid, ordered or used, in milliseconds. */
const PATIENCE = 10_000;

/** Awaits an answer, and rejects when the airline takes its time. What was begun goes on. */
export const inTime = <Answer>(answer: Promise<Answer>): Promise<Answer> =>
  Promise.race([
    answer,
    new Promise<never>((_, fail) => {
      setTimeout(() => fail(new Error("The airline takes its time")), PATIENCE);
    }),
  ]);
