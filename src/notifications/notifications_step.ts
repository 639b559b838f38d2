import { appNavigator } from "#/toolkit/navigator";
import type { StartStep } from "#/toolkit/start_step";

/** Who is on one of these hasn't arrived in the app yet. */
const START_PAGES = ["/pre_launch", "/updater", "/first_launch"];

/** Messages, taps on notifications and fences wait in the phone until people see their first page. */
export default {
  name: "notifications",
  after: "",
  firstPageWaits: false,
  run: () => {
    const stop = appNavigator.stack.observe({
      onPageBuilt: ({ name }) => {
        if (START_PAGES.includes(name)) return;
        stop();
        requestIdleCallback(startNotifications, { timeout: 2000 });
      },
    });
  },
} satisfies StartStep;

const startNotifications = async () => (await import("./start_notifications")).startNotifications();
