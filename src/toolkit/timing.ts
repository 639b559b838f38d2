/**
 * One function timed inside the browser. A `*_timing.ts` file exports it by default and lies beside what it
 * measures; the gallery runs it, and `npm run bench` prints it.
 */
export interface Timing {
  readonly name: string;
  /** How long the function may take at a quarter of the processor's speed, in milliseconds. */
  readonly limit: number;
  /** Runs the function. A number that it answers with counts instead of the time it took. */
  run(): unknown;
}

/** The median of several runs, in milliseconds. */
export async function takeTime({ run }: Timing): Promise<number> {
  const times: number[] = [];
  while (times.length < 15) {
    const start = performance.now();
    const own = await run();
    times.push(typeof own === "number" ? own : performance.now() - start);
  }
  return times.sort((one, other) => one - other)[7] as number;
}
