import { reportErrorWithApiHeaders } from "#/core/report/app_errors";
import { logDebug } from "#/core/report/app_log";
import type { StartStep } from "#/toolkit/start_step";

/**
 * Runs each step as soon as the one it follows is done, so those that follow the same one run side by side. Ends when all
 * steps are done that the first page waits for.
 */
export async function runStartSequence(steps: readonly StartStep[]): Promise<void> {
  const runs = new Map<string, Promise<void>>();
  const run = (step: StartStep): Promise<void> => {
    const earlier = steps.find(({ name }) => name === step.after);
    if (!earlier && step.after)
      logDebug(`The start step "${step.name}" follows "${step.after}", which doesn't exist`);
    const running =
      runs.get(step.name) ?? (earlier ? run(earlier) : Promise.resolve()).then(() => attempt(step));
    runs.set(step.name, running);
    return running;
  };
  await Promise.all(
    steps.map((step) => [step, run(step)] as const).map(([step, done]) => step.firstPageWaits && done),
  );
}

async function attempt({ name, run }: StartStep): Promise<void> {
  try {
    await run();
  } catch (error) {
    reportErrorWithApiHeaders(error, [`The start step "${name}" failed`]);
  }
}
