import { observable, observableRef } from "mobx";
import { trackButtonTap, trackPageViewAndLinkClick } from "#/analytics/tracking";
import type { BoardingPassGroup } from "#/boarding_pass/stored/boarding_pass_records";
import {
  type BoardingPassTabs,
  knownBoardingPassTabs,
  loadBoardingPassTabs,
  onBoardingPassesStored,
} from "#/boarding_pass/stored/boarding_pass_store";
import { reportFailure } from "#/core/http/api_error";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { enumeration, type ValueOf } from "#/toolkit/enumeration";
import { appNavigator } from "#/toolkit/navigator";

const ROUTE = "/boarding_pass";

export const BoardingPassTabType = enumeration("BoardingPassTabType", "upcoming", "past");
export type BoardingPassTabType = ValueOf<typeof BoardingPassTabType>;

const nameInReports = (tab: BoardingPassTabType): string => `${tab} boarding pass list`;

/** The stored passes, as they are now. */
export class BoardingPassListCtrl extends BaseCtrl {
  /** Nothing until they have been read. */
  @observableRef accessor tabs: BoardingPassTabs | undefined = knownBoardingPassTabs();
  /** Why they couldn't be read the last time. */
  @observable accessor failure: unknown;

  override onStart(): void {
    this.own(onBoardingPassesStored(() => void this.load()));
    if (!this.tabs) void this.load();
  }

  async load(): Promise<void> {
    try {
      this.tabs = await loadBoardingPassTabs();
      this.failure = undefined;
    } catch (failure) {
      reportFailure(failure);
      this.failure = failure;
    }
  }

  tellTab(index: number): void {
    trackButtonTap(nameInReports(index ? "past" : "upcoming"), ROUTE);
  }

  openPasses(group: BoardingPassGroup, tab: BoardingPassTabType): Promise<undefined> {
    const name = nameInReports(tab);
    trackPageViewAndLinkClick(ROUTE, tab === "past" ? "Boarding Pass Details" : name, { subSection: name });
    return appNavigator.open("/boarding_pass_details_page", { refxBoardingPassData: [group] });
  }
}
