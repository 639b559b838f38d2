import { onJourneyNews } from "#/checkin/service/journey_news";
import { afterFirstPage } from "#/toolkit/first_page";
import { loadOnce } from "#/toolkit/load_once";
import type { StartStep } from "#/toolkit/start_step";

const loadKeeper = loadOnce(() => import("./wanted_passes"));

/** Whatever page asks check-in about a journey, the phone keeps only passes that hold, and gets those that it lacks. */
export default {
  name: "stored_passes",
  after: "",
  firstPageWaits: false,
  run() {
    onJourneyNews(async (news, askedAt) => (await loadKeeper()).heedNews(news, askedAt));
    afterFirstPage(async () => (await loadKeeper()).fetchWantedPasses());
  },
} satisfies StartStep;
