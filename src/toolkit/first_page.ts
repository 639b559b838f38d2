import { appNavigator } from "./navigator";

/** The pages on which people haven't arrived in the app yet. */
const START_PAGES = ["/pre_launch", "/updater", "/first_launch"];

/** Runs what a start has to do, but nobody waits for, once people see the first page that they can use. */
export function afterFirstPage(run: () => unknown): void {
  const stop = appNavigator.stack.observe({
    onPageBuilt: ({ name }) => {
      if (START_PAGES.includes(name)) return;
      stop();
      requestIdleCallback(run, { timeout: 2000 });
    },
  });
}
