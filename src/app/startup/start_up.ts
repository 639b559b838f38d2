import { allRoutes } from "#/app/routes/route_table";
import { initCrashHandling } from "#/core/report/crash_hooks";
import { loadLocalSettings } from "#/core/store/local_settings";
import { HOME_TAB } from "#/pages/navigation/tab_page";
import { loadTabPage } from "#/pages/navigation/tab_pages";
import { firstRoute } from "./first_route";
import { endInTime, runStartSequence } from "./start_sequence";
import { allStartSteps } from "./start_steps";

/** Makes ready what pages read without waiting. Fails only without the settings: the app can't do without them. */
export async function startUp(): Promise<void> {
  initCrashHandling();
  await endInTime("local_settings", loadLocalSettings);
  fetchFirstPage();
  await runStartSequence(allStartSteps);
}

/** Its code can come while the steps run. Should that fail, opening the page says so. */
function fetchFirstPage(): void {
  const first = firstRoute();
  const loading = [allRoutes.get(first)?.load(), first === "/home" && loadTabPage(HOME_TAB)];
  Promise.all(loading).catch(() => {});
}
