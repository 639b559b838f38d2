import { observable, observableRef, runInAction } from "mobx";
import { trackButtonTap, trackPageViewAndLinkClick } from "#/analytics/tracking";
import { reportFailure } from "#/core/http/api_error";
import { listOrKnown } from "#/core/records";
import { isAborted } from "#/core/report/app_errors";
import { ask } from "#/design/base/panels/ask";
import { onSignedOut } from "#/member/session/session_events";
import { SessionManager } from "#/member/session/session_manager";
import { MemberRecord } from "#/member/upkeep/member_record";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { appNavigator } from "#/toolkit/navigator";
import { translate } from "#/toolkit/translations";
import { getPointsPool, updatePointsPool, updatePoolContributor } from "./calls/points_pool_calls";
import { poolStanding } from "./calls/standings";
import { nomineeSettings } from "./nominee_settings";
import type { PointsPoolData, PoolContributor } from "./records/points_pool";
import { failureToast } from "./rules/nominee_failure";

const ROUTE = "/friends_and_family_pool";

/** The points that family and friends collect together. */
export class PointsPoolCtrl extends BaseCtrl {
  /** The pool. Nothing for a member without one. */
  @observableRef accessor pool: PointsPoolData | undefined;
  @observableRef accessor contributors: readonly PoolContributor[] = [];
  /** The contributors who stay when an answer tells of none. */
  #known: readonly PoolContributor[] = [];
  /** Whether the airline has said if there is a pool. */
  @observable accessor isKnown = false;
  /** How much is being loaded or changed. What is there stays meanwhile, and can't be changed. */
  @observable accessor running = 0;
  readonly record = new MemberRecord(poolStanding, (signal) => this.#read(signal));
  readonly #newest = this.latestRun();

  override onStart(): void {
    this.own(onSignedOut(() => this.closePage()));
    void this.loadPool();
  }

  /** Reads the pool. The page itself says when that fails. */
  async loadPool(): Promise<void> {
    this.running++;
    try {
      await this.record.read(this.#newest.start());
    } catch (error) {
      if (!isAborted(error)) reportFailure(error);
    } finally {
      this.running--;
    }
  }

  async #read(signal = this.#newest.start()): Promise<void> {
    const pool = await getPointsPool(signal);
    runInAction(() => {
      this.pool = pool;
      this.contributors = listOrKnown(pool?.pool.contributors ?? [], this.#known);
      this.isKnown = true;
    });
    this.#known = this.contributors;
  }

  get isBeneficiary(): boolean {
    return this.pool?.isBeneficiary === true;
  }

  /** Whether the member can take a contributor out. The beneficiary decides on everybody, all others on themselves. */
  canRemove({ id }: PoolContributor): boolean {
    return Boolean(id) && (this.isBeneficiary || id === SessionManager.profile.USER_ID);
  }

  async removeContributor({ id = "" }: PoolContributor): Promise<void> {
    const whom = `${translate("pool_point_contributor_id")} ${id}`;
    if (!(await confirm({ message: `${translate("pool_point_remove_pool_alert")} (${whom})` }))) return;
    trackPageViewAndLinkClick(ROUTE, "Remove Pool");
    const isIn = (other: PoolContributor) => other.id === id && other.status !== "inactive";
    const others = this.contributors.filter((other) => other.id !== id);
    await this.#change(
      () => updatePoolContributor(id),
      () => !this.contributors.some(isIn),
      others.every(({ status }) => status === "inactive") ? [] : others,
    );
  }

  async deletePool(): Promise<void> {
    const title = translate("alert_confirmation");
    if (!(await confirm({ title, message: translate("pool_point_delete_pool_alert") }))) return;
    trackPageViewAndLinkClick(ROUTE, "Delete Pool");
    await this.#change(updatePointsPool, () => !this.contributors.length, []);
  }

  /** Leaves those who are `left` in the pool. */
  async #change(
    change: () => Promise<void>,
    isDone: () => boolean,
    left: readonly PoolContributor[],
  ): Promise<void> {
    this.running++;
    // A pool without a list has nobody left then, also without an answer to the change.
    if (!left.length) this.#known = left;
    await this.record.change({
      isDone,
      send: async () => {
        await change();
        this.#known = left;
        await this.loadPool();
      },
      tellRefusal: (error) => this.showToaster(failureToast(error)),
    });
    this.#known = this.contributors;
    this.running--;
  }

  async addContributor(): Promise<void> {
    await appNavigator.open("/add_nominee", { forPool: true });
    void this.loadPool();
  }

  openTerms(): void {
    trackButtonTap("TNC", ROUTE);
    void appNavigator.open("/webview", {
      title: translate("pool_point_title"),
      url: nomineeSettings.poolTerms,
      confirmClose: true,
    });
  }
}

const confirm = (question: { title?: string; message: string }) =>
  ask({
    ...question,
    yes: translate("alert_positive"),
    no: translate("alert_negative"),
  });
