import { computed, observable } from "mobx";
import { mergeStoredBoardingPasses } from "#/boarding_pass/stored/boarding_pass_store";
import { toBoardingPassTabList } from "#/boarding_pass/stored/check_in_passes";
import { reportFailure } from "#/core/http/api_error";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import type { RouteArguments } from "#/toolkit/routes";
import {
  buildGroupsFromResponse,
  buildGroupsFromStored,
  type FlightPassGroup,
} from "./rules/flight_pass_groups";

const MINUTE = 60_000;

/** The passes of a booking: those that check-in has just answered, or else stored ones. */
export class BoardingPassDetailsCtrl extends BaseCtrl {
  /** Passes change their looks when boarding has begun. */
  @observable accessor now = Date.now();
  readonly #passes: RouteArguments["/boarding_pass_details_page"];

  constructor(passes: RouteArguments["/boarding_pass_details_page"]) {
    super();
    this.#passes = passes;
  }

  override onStart(): void {
    const { dspBoardingPassData: response } = this.#passes;
    // People have the passes before them meanwhile.
    if (response) mergeStoredBoardingPasses(toBoardingPassTabList(response)).catch(reportFailure);
    this.every(MINUTE, () => {
      this.now = Date.now();
    });
  }

  @computed get flightGroups(): readonly FlightPassGroup[] {
    const { dspBoardingPassData: response, refxBoardingPassData: stored = [] } = this.#passes;
    return response ? buildGroupsFromResponse(response) : buildGroupsFromStored(stored);
  }

  /** Otherwise the passes were stored before. */
  get isFromCheckIn(): boolean {
    return this.#passes.dspBoardingPassData !== undefined;
  }
}
