import { allRoutes } from "#/app/routes/route_table";
import { initCrashHandling } from "#/core/report/crash_hooks";
import { loadLocalSettings } from "#/core/store/local_settings";
import { firstRoute } from "./first_route";
import { endInTime, runStartSequence } from "./start_sequence";
import { allStartSteps } from "./start_steps";

/** Makes ready what pages read without waiting. Fails only without the settings: the app can't do without them. */
export async function startUp(): Promise<void> {
  initCrashHandling();
  await endInTime("local_settings", loadLocalSettings);
  // Their code can come while the steps run. Should that fail, opening the page says so.
  for (const route of ["/pre_launch", firstRoute()]) {
    allRoutes
      .get(route)
      ?.load()
      .catch(() => {});
  }
  await runStartSequence(allStartSteps);
}
