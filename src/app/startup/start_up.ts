import { initCrashHandling } from "../../core/report/crash_hooks";
import { loadLocalSettings } from "../../core/store/local_settings";
import { runStartSequence } from "./start_sequence";
import { allStartSteps } from "./start_steps";

/** Makes ready what pages read without waiting. Fails only without the settings: the app can't do without them. */
export async function startUp(): Promise<void> {
  initCrashHandling();
  await loadLocalSettings();
  await runStartSequence(allStartSteps);
}
