import { reportErrorWithApiHeaders } from "#/core/report/app_errors";
import { logDebug } from "#/core/report/app_log";
import type { StartStep } from "#/toolkit/start_step";

/** How long a step may take, in milliseconds: several times what a whole start takes on a slow phone. */
const PATIENCE = 3000;

/**
 * Runs each step as soon as the one it follows is done, so those that follow the same one run side by side. Ends when all
 * steps are done that the first page waits for. One of them that hangs is passed over, and may still end later.
 */
export async function runStartSequence(steps: readonly StartStep[]): Promise<void> {
  const runs = new Map<string, Promise<void>>();
  const run = (step: StartStep, isAwaited: boolean): Promise<void> => {
    const earlier = steps.find(({ name }) => name === step.after);
    if (!earlier && step.after)
      logDebug(`The start step "${step.name}" follows "${step.after}", which doesn't exist`);
    const running =
      runs.get(step.name) ??
      (earlier ? run(earlier, isAwaited) : Promise.resolve()).then(() => attempt(step, isAwaited));
    runs.set(step.name, running);
    return running;
  };
  const awaited = steps.filter(({ firstPageWaits }) => firstPageWaits).map((step) => run(step, true));
  for (const step of steps) void run(step, false);
  await Promise.all(awaited);
}

async function attempt({ name, run }: StartStep, isAwaited: boolean): Promise<void> {
  try {
    await (isAwaited ? endInTime(name, run) : run());
  } catch (error) {
    reportErrorWithApiHeaders(error, [`The start step "${name}" failed`]);
  }
}

/** Rejects when something takes so long that people would think the app had died. */
export async function endInTime(name: string, run: StartStep["run"]): Promise<void> {
  let timer = 0;
  const tooLong = new Promise<never>((_, reject) => {
    timer = window.setTimeout(() => reject(new Error(`"${name}" has no end after ${PATIENCE} ms`)), PATIENCE);
  });
  try {
    await Promise.race([run(), tooLong]);
  } finally {
    clearTimeout(timer);
  }
}
