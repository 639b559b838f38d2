import type { CheckInJourney } from "#/checkin/service/records/journeys";
import type { BoardingPassGroup } from "./boarding_pass_records";
import { readStoredTabList } from "./boarding_pass_store";
import { hasFlight } from "./connections";
import { withoutPasses } from "./merge_passes";
import { speaksOf } from "./passes_by_check_in";

/** What the phone keeps for the flights of a journey. Rejects when it can't be read now. */
export async function storedPassesOf(journey: CheckInJourney): Promise<readonly BoardingPassGroup[]> {
  const news = { journeys: [journey], isWhole: false };
  return withoutPasses(
    await readStoredTabList(),
    (pass) => !speaksOf(news, pass.booking) || !hasFlight(news, pass),
  );
}
