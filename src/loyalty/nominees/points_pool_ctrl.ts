import { observable, observableRef } from "mobx";
import { trackButtonTap, trackPageViewAndLinkClick } from "#/analytics/tracking";
import { isAborted } from "#/core/report/app_errors";
import { ask } from "#/design/base/panels/ask";
import { onSignedOut } from "#/member/session/session_events";
import { SessionManager } from "#/member/session/session_manager";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { appNavigator } from "#/toolkit/navigator";
import { translate } from "#/toolkit/translations";
import { getPointsPool, updatePointsPool, updatePoolContributor } from "./calls/points_pool_calls";
import { nomineeSettings } from "./nominee_settings";
import type { PointsPoolData, PoolContributor } from "./records/points_pool";
import { failureToast } from "./rules/nominee_failure";

const ROUTE = "/friends_and_family_pool";

/** The points that family and friends collect together. */
export class PointsPoolCtrl extends BaseCtrl {
  /** Nothing for a member without a pool. */
  @observableRef accessor pool: PointsPoolData | undefined;
  /** Whether the airline has said if there is a pool. */
  @observable accessor isKnown = false;
  /** How much is being loaded or changed. What is there stays meanwhile, and can't be changed. */
  @observable accessor running = 0;
  readonly #newest = this.latestRun();

  override onStart(): void {
    this.own(onSignedOut(() => this.closePage()));
    void this.loadPool();
  }

  loadPool(): Promise<void> {
    return this.#run(() => this.#load());
  }

  async #run(work: () => Promise<unknown>): Promise<void> {
    this.running++;
    try {
      await work();
    } catch (error) {
      if (!isAborted(error) && !this.signal.aborted) this.showToaster(failureToast(error));
    } finally {
      this.running--;
    }
  }

  async #load(): Promise<void> {
    this.pool = await getPointsPool(this.#newest.start());
    this.isKnown = true;
  }

  get contributors(): readonly PoolContributor[] {
    return this.pool?.pool?.contributors ?? [];
  }

  get isBeneficiary(): boolean {
    return this.pool?.isBeneficiary === true;
  }

  /** The beneficiary decides on everybody, all others on themselves. */
  canRemove({ id }: PoolContributor): boolean {
    return Boolean(id) && (this.isBeneficiary || id === SessionManager.profile.USER_ID);
  }

  async removeContributor({ id = "" }: PoolContributor): Promise<void> {
    if (!(await confirm("pool_point_remove_pool_alert"))) return;
    trackPageViewAndLinkClick(ROUTE, "Remove Pool");
    await this.#change(() => updatePoolContributor(id));
  }

  async deletePool(): Promise<void> {
    if (!(await confirm("pool_point_delete_pool_alert"))) return;
    trackPageViewAndLinkClick(ROUTE, "Delete Pool");
    await this.#change(updatePointsPool);
  }

  #change(change: () => Promise<void>): Promise<void> {
    return this.#run(async () => {
      await change();
      await this.#load();
    });
  }

  async addContributor(): Promise<void> {
    await appNavigator.open("/add_nominee");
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

const confirm = (message: string) =>
  ask({
    title: translate("alert_confirmation"),
    message: translate(message),
    yes: translate("alert_positive"),
    no: translate("alert_negative"),
  });
