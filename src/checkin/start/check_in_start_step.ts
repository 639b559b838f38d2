import { registerAction } from "#/core/global_actions";
import { loadOnce } from "#/toolkit/load_once";
import type { StartStep } from "#/toolkit/start_step";

const loadCheckIn = loadOnce(() => import("./begin_check_in"));

/** Lets the home page and My Trips start check-in, too. */
export default {
  name: "check_in_start",
  after: "",
  firstPageWaits: false,
  run: () =>
    registerAction(
      "upgrade:callOffers",
      async (...check: Parameters<typeof import("./begin_check_in").beginCheckIn>) =>
        (await loadCheckIn()).beginCheckIn(...check),
    ),
} satisfies StartStep;
