import { observable, observableRef } from "mobx";
import { trackButtonTap } from "#/analytics/tracking";
import { isAborted } from "#/core/report/app_errors";
import { onSignedOut } from "#/member/session/session_events";
import { MemberRecord } from "#/member/upkeep/member_record";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { appNavigator } from "#/toolkit/navigator";
import { translate } from "#/toolkit/translations";
import { getNomineeModuleConfig, getNominees, getSponsors, updateNominee } from "./calls/nominee_calls";
import { nomineesStanding } from "./calls/standings";
import { poolApplications } from "./pool_applications";
import type { Nominee, NomineeModuleConfig, Sponsor } from "./records/nominees";
import { trackedFailureToast } from "./rules/nominee_failure";
import { isListed } from "./rules/nominee_status";

const ROUTE = "/nominee";

/** Whom the member has named, and who has named the member. */
export class NomineesCtrl extends BaseCtrl {
  /** The nominees who are to be shown. Nothing as long as nobody knows them. */
  @observableRef accessor nominees: readonly Nominee[] | undefined;
  @observableRef accessor sponsors: readonly Sponsor[] | undefined;
  @observableRef accessor config: NomineeModuleConfig | undefined;
  /** How much is being loaded or changed. What is there stays meanwhile, and can't be changed. */
  @observable accessor running = 0;
  /** The record of the nominees. */
  readonly record = new MemberRecord(nomineesStanding, (signal) => this.#readNominees(signal));
  /** The run that reads the newest list. An older list mustn't take its place. */
  readonly #newestList = this.latestRun();

  override onStart(): void {
    this.own(onSignedOut(() => this.closePage()));
    // People may have left the form while an application is being sent.
    this.watch(
      () => poolApplications.size,
      () => void this.#run(() => this.#loadNominees()),
    );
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
      if (isAborted(error) || this.signal.aborted) return;
      const toast = trackedFailureToast(error);
      // A part that couldn't be read says so in its own place.
      if (!this.record.isOutdated && this.sponsors) this.showToaster(toast);
    } finally {
      this.running--;
    }
  }

  async #loadConfig(): Promise<void> {
    this.config = await getNomineeModuleConfig();
  }

  async #loadNominees(): Promise<void> {
    await this.record.read(this.#newestList.start());
  }

  async #readNominees(signal = this.#newestList.start()): Promise<void> {
    this.nominees = (await getNominees(signal, this.nominees)).filter(isListed);
  }

  async #loadSponsors(): Promise<void> {
    const hasSome = Boolean(this.sponsors?.length);
    this.sponsors = (await getSponsors({ hasSome, signal: this.signal })).filter(isListed);
  }

  async changeNomineeStatus(isOn: boolean, id: string): Promise<void> {
    const status = isOn ? "activated" : "deactivated";
    this.running++;
    await this.record.change({
      isDone: () => this.nominees?.find((nominee) => nominee.id === id)?.status === status,
      send: async () => {
        await updateNominee(id, { status });
        this.nominees = this.nominees?.map((each) => (each.id === id ? { ...each, status } : each));
        await this.#run(() => this.#loadNominees());
      },
      tellRefusal: (error) => this.showToaster(trackedFailureToast(error)),
    });
    this.running--;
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
