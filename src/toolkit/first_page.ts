import { appNavigator } from "./navigator";

/** Who is on one of these hasn't arrived in the app yet. */
const START_PAGES = ["/pre_launch", "/updater", "/first_launch"];

/** For what a start has to do, but nobody waits for: it runs once people see the first page that they can use. */
export function afterFirstPage(run: () => unknown): void {
  const stop = appNavigator.stack.observe({
    onPageBuilt: ({ name }) => {
      if (START_PAGES.includes(name)) return;
      stop();
      requestIdleCallback(run, { timeout: 2000 });
    },
  });
}
