import { reportFailure } from "#/core/http/api_error";
import { loadOnce } from "#/toolkit/load_once";
import type { StartStep } from "#/toolkit/start_step";
import { onTripNews } from "#/trips/refresh/trip_news";

const loadQuestion = loadOnce(() => import("./ask_about_passes"));

/** Whatever page brings a trip up to date, its passes are, too. */
export default {
  name: "new_passes",
  after: "",
  firstPageWaits: false,
  run() {
    onTripNews(async (reference, signal) => {
      const { askAboutPasses } = await loadQuestion();
      await askAboutPasses(signal, reference).catch(reportFailure);
    });
  },
} satisfies StartStep;
