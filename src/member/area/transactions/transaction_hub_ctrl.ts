import { observable } from "mobx";
import { PagedItems } from "#/design/base/page/paged_items";
import { getPeloraRemoteDataSource } from "#/member/session/member_services";
import { askForSession } from "#/member/session/own_session";
import {
  fetchPointsActivities,
  type PointsTransaction,
  PointsType,
} from "#/member/session/points_activities";
import { onSignedOut } from "#/member/session/session_events";
import { BaseCtrl } from "#/toolkit/base_ctrl";

export type TransactionList = PagedItems<PointsTransaction, string>;

/** All movements of the member's points, one list for each kind. Both follow the same year. */
export class TransactionHubCtrl extends BaseCtrl {
  /** The years to choose from: none, for the latest movements, then this year and those before it. */
  readonly yearOptions: readonly string[] = ["", ...lastYears(4)];
  @observable accessor year = "";
  readonly lists: Readonly<Record<PointsType, TransactionList>> = {
    pelora: this.#listOf(PointsType.pelora),
    elite: this.#listOf(PointsType.elite),
  };

  /** Closes the page when the member signs out: there is nothing to see for the next one. */
  override onStart(): void {
    this.own(onSignedOut(() => this.closePage()));
  }

  /** Shows another year. Both lists begin anew, each as soon as people see it. */
  chooseYear(year: string): void {
    this.year = year;
    for (const list of Object.values(this.lists)) list.restart();
  }

  #listOf(pointsType: PointsType): TransactionList {
    return new PagedItems(this.latestRun(), async (paginationToken, signal) => {
      const wish = { pointsType, limit: 20, year: this.year, ...(paginationToken && { paginationToken }) };
      const answer = await askForSession(() =>
        fetchPointsActivities(getPeloraRemoteDataSource(), wish, signal),
      );
      const { items, paginationToken: next } = answer?.data ?? {};
      return { items: items ?? [], next: next ?? undefined };
    });
  }
}

const lastYears = (count: number): string[] => {
  const now = new Date().getFullYear();
  return Array.from({ length: count }, (_, ago) => String(now - ago));
};
