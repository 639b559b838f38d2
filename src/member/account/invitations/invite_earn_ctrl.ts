import { computed, observable, observableRef } from "mobx";
import { trackButtonTap } from "#/analytics/tracking";
import { settings } from "#/core/settings";
import { isMemberAdult } from "#/member/features/member_age";
import { memberFailure } from "#/member/session/member_failure";
import { askForSession } from "#/member/session/own_session";
import { onSignedIn, onSignedOut } from "#/member/session/session_events";
import { MemberRecord } from "#/member/upkeep/member_record";
import { shareText } from "#/platform/file_share";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { appNavigator } from "#/toolkit/navigator";
import { ToastType } from "#/toolkit/toaster";
import { translate } from "#/toolkit/translations";
import { fetchReferralInvite, type ReferralInfo } from "./referral_service";

const ROUTE = "/invite_earn";

/** Members invite others to the programme. */
export class InviteEarnCtrl extends BaseCtrl {
  @observableRef accessor referral: ReferralInfo = {};
  @observable accessor isLoading = true;
  readonly record = new MemberRecord(undefined, (signal) => this.#fetch(signal));
  readonly #loading = this.latestRun();

  override onStart(): void {
    this.own(
      onSignedOut(() => {
        this.referral = {};
      }),
    );
    this.own(onSignedIn(() => void this.loadReferral()));
    void this.loadReferral();
  }

  /** Whether the member can invite others. Whoever can't reads why. */
  @computed get isEligible(): boolean {
    return isMemberAdult();
  }

  async loadReferral(): Promise<void> {
    const signal = this.#loading.start();
    this.isLoading = true;
    try {
      if (this.isEligible) await this.record.read(signal);
    } catch (error) {
      if (!signal.aborted) this.showToaster(memberFailure(error));
    } finally {
      if (!signal.aborted) this.isLoading = false;
    }
  }

  async #fetch(signal?: AbortSignal): Promise<void> {
    const referral = await askForSession(() => fetchReferralInvite(signal));
    if (referral) this.referral = referral;
  }

  get canShare(): boolean {
    return !this.isLoading && this.referral.points !== undefined;
  }

  async share(): Promise<void> {
    trackButtonTap("Share Button", ROUTE);
    if (!this.canShare) return;
    const { messageFull = "", subject } = this.referral.share ?? {};
    try {
      const { isCopied } = await shareText(messageFull, subject);
      if (isCopied) this.showToaster({ type: ToastType.success, message: translate("copied_desc") });
    } catch (error) {
      this.showToaster(memberFailure(error));
    }
  }

  openTerms(): void {
    trackButtonTap("T&C", ROUTE);
    void appNavigator.open("/pdf_viewer", {
      title: translate("invite_and_earn_title"),
      url: `${settings.webSite}/content/dam/kvr/pelora/pelora-referral/invite-earn-tnc.pdf`,
    });
  }
}
