import { desk } from "./desk_client";

/** Successes that say nothing. */
const SILENT_ANSWERS = [{ message: "Later" }, {}, [], { data: null }, ""];

/** The silent answers that a call takes for something. There should be none, but where "nothing" has a meaning of its own. */
export async function silentAnswersTaken(path: string, ask: () => Promise<unknown>): Promise<unknown[]> {
  const taken = [];
  for (const body of SILENT_ANSWERS) {
    await desk.arrange({ path, body, once: true });
    const isRefused = await ask().then(
      () => false,
      () => true,
    );
    if (!isRefused) taken.push(body);
  }
  return taken;
}
