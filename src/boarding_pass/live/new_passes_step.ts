import { loadOnce } from "#/toolkit/load_once";
import type { StartStep } from "#/toolkit/start_step";
import { onTripNews } from "#/trips/refresh/trip_news";

const loadSearch = loadOnce(() => import("./new_passes"));

/** Whatever page hears that a trip goes by other flights, the phone gets their passes. */
export default {
  name: "new_passes",
  after: "",
  firstPageWaits: false,
  run() {
    onTripNews(async (...news) => (await loadSearch()).bringNewPasses(...news));
  },
} satisfies StartStep;
