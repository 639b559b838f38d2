import { observable, observableRef } from "mobx";
import { CHECK_IN_SITE_SECTION } from "#/analytics/experience_event";
import { trackBackButton } from "#/analytics/tracking";
import { boardingTimeIn } from "#/checkin/journeys/rules/newest_times";
import { getBoardingPasses } from "#/checkin/service/boarding_pass_calls";
import type { DspBoardingPassResponse } from "#/checkin/service/records/boarding_passes";
import type { CheckInJourney } from "#/checkin/service/records/journeys";
import { logDebug } from "#/core/report/app_log";
import { BaseCtrl } from "#/toolkit/base_ctrl";

const NOTHING: CheckInJourney = { flights: [], travelers: [], journeyElements: [] };

/** What people have in a journey, before they pay for more. */
export class CheckInDetailCtrl extends BaseCtrl {
  @observableRef accessor passes: DspBoardingPassResponse | undefined;
  @observable accessor loading = false;
  readonly journey: CheckInJourney;

  constructor(journey = NOTHING) {
    super();
    this.journey = journey;
  }

  override onStart(): void {
    if (this.journey.id) void this.#loadPasses(this.journey.id);
  }

  /** When the first flight boards. */
  get boardingTime(): string {
    return boardingTimeIn(this.passes);
  }

  close(): void {
    trackBackButton("/check_in_detail", CHECK_IN_SITE_SECTION);
    this.closePage();
  }

  async #loadPasses(journeyId: string): Promise<void> {
    this.loading = true;
    try {
      this.passes = (await getBoardingPasses(journeyId, this.signal)).data;
    } catch (failure) {
      if (!this.signal.aborted) logDebug("error parse", failure);
    } finally {
      this.loading = false;
    }
  }
}
