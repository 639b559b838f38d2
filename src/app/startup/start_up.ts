import { firstRoutes } from "#/app/routes/routes_of_start";
import { initCrashHandling } from "#/core/report/crash_hooks";
import { loadLocalSettings } from "#/core/store/local_settings";
import homeTab from "#/pages/home/home_tab";
import { firstRoute } from "./first_route";
import { endInTime, runStartSequence } from "./start_sequence";
import { allStartSteps } from "./start_steps";

/** Makes ready what pages read without waiting. Fails only without the settings: the app can't do without them. */
export async function startUp(): Promise<void> {
  initCrashHandling();
  await endInTime("local_settings", loadLocalSettings);
  fetchFirstPages().catch(() => {});
  await runStartSequence(allStartSteps);
}

/** Fetches the code of the first pages while the steps run. Should that fail, opening the page says so. */
const fetchFirstPages = (): Promise<unknown> => {
  const first = firstRoute();
  const pages = ["/pre_launch", first].map((route) => firstRoutes.get(route)?.load());
  return Promise.all([...pages, first === "/home" && homeTab.load()]);
};
