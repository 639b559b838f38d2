import { observable, observableRef } from "mobx";
import { trackButtonTap } from "#/analytics/tracking";
import { isAborted } from "#/core/report/app_errors";
import { onSignedOut } from "#/member/session/session_events";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { appNavigator } from "#/toolkit/navigator";
import { translate } from "#/toolkit/translations";
import { getNomineeModuleConfig, getNominees, getSponsors, updateNominee } from "./calls/nominee_calls";
import type { Nominee, NomineeModuleConfig, Sponsor } from "./records/nominees";
import { trackedFailureToast } from "./rules/nominee_failure";
import { isListed } from "./rules/nominee_status";

const ROUTE = "/nominee";

/** Whom the member has named, and who has named the member. */
export class NomineesCtrl extends BaseCtrl {
  /** Only those to be shown. Nothing as long as nobody knows. */
  @observableRef accessor nominees: readonly Nominee[] | undefined;
  @observableRef accessor sponsors: readonly Sponsor[] | undefined;
  @observableRef accessor config: NomineeModuleConfig | undefined;
  /** How much is being loaded or changed. What is there stays meanwhile, and can't be changed. */
  @observable accessor running = 0;
  /** An older list mustn't take the place of a newer one. */
  readonly #newestList = this.latestRun();

  override onStart(): void {
    this.own(onSignedOut(() => this.closePage()));
    void this.loadAll();
  }

  async loadAll(): Promise<void> {
    await this.#run(async () => {
      const parts = [this.#loadConfig(), this.#loadNominees(), this.#loadSponsors()];
      // All that arrives is shown, whatever else fails.
      await Promise.allSettled(parts);
      await Promise.all(parts);
    });
  }

  async #run(work: () => Promise<unknown>): Promise<void> {
    this.running++;
    try {
      await work();
    } catch (error) {
      if (!isAborted(error) && !this.signal.aborted) this.showToaster(trackedFailureToast(error));
    } finally {
      this.running--;
    }
  }

  async #loadConfig(): Promise<void> {
    this.config = await getNomineeModuleConfig();
  }

  async #loadNominees(): Promise<void> {
    this.nominees = (await getNominees(this.#newestList.start())).filter(isListed);
  }

  async #loadSponsors(): Promise<void> {
    this.sponsors = (await getSponsors(this.signal)).filter(isListed);
  }

  async changeNomineeStatus(isOn: boolean, id: string): Promise<void> {
    const status = isOn ? "activated" : "deactivated";
    await this.#run(async () => {
      await updateNominee(id, { status });
      this.nominees = this.nominees?.map((nominee) => (nominee.id === id ? { ...nominee, status } : nominee));
      await this.#loadNominees();
    });
  }

  openTerms(): void {
    trackButtonTap("T&C", ROUTE);
    void appNavigator.open("/webview", {
      title: translate("nominee_title"),
      url: this.config?.tncUrl,
      confirmClose: true,
      enableLegacyBridge: true,
    });
  }

  async addNominee(): Promise<void> {
    trackButtonTap("Nominee form", ROUTE);
    await appNavigator.open("/add_nominee");
    void this.#run(() => this.#loadNominees());
  }

  async addToPool({ peloraId }: Nominee): Promise<void> {
    await appNavigator.open("/add_to_pool_point", { peloraId });
    void this.#run(() => this.#loadNominees());
  }
}
