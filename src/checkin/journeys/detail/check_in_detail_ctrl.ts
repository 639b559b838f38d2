import { observable } from "mobx";
import { CHECK_IN_SITE_SECTION } from "#/analytics/experience_event";
import { trackBackButton } from "#/analytics/tracking";
import { getBoardingPasses } from "#/checkin/service/boarding_pass_calls";
import type { CheckInJourney } from "#/checkin/service/records/journeys";
import { formatDateWithPattern, parseApiDateTime } from "#/core/dates/date_texts";
import { logDebug } from "#/core/report/app_log";
import { BaseCtrl } from "#/toolkit/base_ctrl";

const NOTHING: CheckInJourney = { flights: [], travelers: [], journeyElements: [] };

/** What people have in a journey, before they pay for more. */
export class CheckInDetailCtrl extends BaseCtrl {
  /** "07:35", and empty as long as nobody knows. */
  @observable accessor boardingTime = "";
  @observable accessor loading = false;
  readonly journey: CheckInJourney;

  constructor(journey = NOTHING) {
    super();
    this.journey = journey;
  }

  override onStart(): void {
    if (this.journey.id) void this.#loadBoardingTime(this.journey.id);
  }

  close(): void {
    trackBackButton("/check_in_detail", CHECK_IN_SITE_SECTION);
    this.closePage();
  }

  async #loadBoardingTime(journeyId: string): Promise<void> {
    this.loading = true;
    try {
      const { data } = await getBoardingPasses(journeyId, this.signal);
      const [pass] = data?.boardingPassesByFlight?.[0]?.boardingPasses ?? [];
      const time = parseApiDateTime(pass?.boardingDateTime, { stripZone: true });
      this.boardingTime = formatDateWithPattern(time, "HH:mm");
    } catch (failure) {
      if (!this.signal.aborted) logDebug("error parse", failure);
    } finally {
      this.loading = false;
    }
  }
}
