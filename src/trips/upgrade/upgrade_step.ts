import { beforeCheckIn } from "#/checkin/start/before_check_in";
import type { StartStep } from "#/toolkit/start_step";

/** Offers some members another cabin before they check in. */
export default {
  name: "upgrade_offers",
  after: "",
  firstPageWaits: false,
  run() {
    beforeCheckIn.offerUpgrade = async (...booking) =>
      (await import("./offer_upgrade")).offerUpgrade(...booking);
  },
} satisfies StartStep;
