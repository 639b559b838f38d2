import { globalActions } from "#/core/global_actions";
import { loadOnce } from "#/toolkit/load_once";
import type { StartStep } from "#/toolkit/start_step";

declare module "#/core/global_actions" {
  interface GlobalActions {
    /** Begins the check-in of a booking. People may be offered an upgrade first. */
    "upgrade:callOffers": typeof import("./begin_check_in").beginCheckIn;
  }
}

const loadCheckIn = loadOnce(() => import("./begin_check_in"));

/** Lets the home page and My Trips start check-in, too. */
export default {
  name: "check_in_start",
  after: "",
  firstPageWaits: false,
  run() {
    globalActions["upgrade:callOffers"] ??= async (...booking) =>
      (await loadCheckIn()).beginCheckIn(...booking);
  },
} satisfies StartStep;
