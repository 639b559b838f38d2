import { beforeCheckIn } from "#/checkin/start/before_check_in";
import { loadOnce } from "#/toolkit/load_once";
import type { StartStep } from "#/toolkit/start_step";

const loadOffers = loadOnce(() => import("./offer_upgrade"));

/** Offers some members another cabin before they check in. */
export default {
  name: "upgrade_offers",
  after: "",
  firstPageWaits: false,
  run() {
    beforeCheckIn.offerUpgrade = async (...booking) => (await loadOffers()).offerUpgrade(...booking);
  },
} satisfies StartStep;
