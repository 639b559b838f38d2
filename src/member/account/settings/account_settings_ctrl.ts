import { action, computed, observable, observableRef } from "mobx";
import { lacksItems } from "#/core/records";
import { logDebug } from "#/core/report/app_log";
import { ask } from "#/design/base/panels/ask";
import { getMemberFeature } from "#/member/features/member_feature";
import { getEncryptedMemberUserId } from "#/member/session/encrypted_member_id";
import { memberFailure } from "#/member/session/member_failure";
import { askForSession } from "#/member/session/own_session";
import { emailAddress } from "#/member/session/profile_readers";
import { onSignedIn, onSignedOut } from "#/member/session/session_events";
import { SessionManager } from "#/member/session/session_manager";
import { MemberRecord } from "#/member/upkeep/member_record";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { appNavigator } from "#/toolkit/navigator";
import { ownText } from "#/toolkit/own_text";
import { translate } from "#/toolkit/translations";
import {
  type ConnectedIssuer,
  fetchConnectedIssuers,
  fetchLoginSettings,
  loginSettingsStanding,
  type OtpDeliveryChannel,
  updateLoginSettings,
} from "./account_settings_service";
import { connectionAddress, passwordResetAddress } from "./hosted_account_pages";
import { showOtpChannelSheet } from "./otp_channel_sheet";
import { SUCCESS, startAnewWithPassword } from "./password_start";

/** How a member signs in. */
export class AccountSettingsCtrl extends BaseCtrl {
  /** The accounts of others that the member signs in with; nothing while nobody knows them. */
  @observableRef accessor connectedIssuers: readonly ConnectedIssuer[] | undefined;
  /** How one-time passwords arrive, as far as anybody knows. */
  @observable accessor knownChannel: OtpDeliveryChannel | undefined;
  @observable accessor isLoading = false;
  @observable accessor isSaving = false;
  readonly accounts = new MemberRecord(undefined, (signal) => this.#readAccounts(signal));
  readonly loginSettings = new MemberRecord(loginSettingsStanding, (signal) => this.#readChannel(signal));
  readonly #newestAccounts = this.latestRun();
  readonly #channel = this.latestRun();

  override onStart(): void {
    this.own(onSignedOut(() => this.#forget()));
    this.own(onSignedIn(() => void this.load()));
    void this.load();
  }

  @action #forget(): void {
    this.connectedIssuers = undefined;
    this.knownChannel = undefined;
  }

  get email(): string {
    return emailAddress(SessionManager.profile) ?? "";
  }

  @computed get hasChannels(): boolean {
    return getMemberFeature("preferred_login_settings") !== undefined;
  }

  async load(): Promise<void> {
    if (this.hasChannels) void this.loadLoginSettings();
    await this.#whileLoading(() => this.loadConnectedIssuers());
  }

  async #whileLoading<Result>(work: () => Promise<Result>): Promise<Result> {
    this.isLoading = true;
    try {
      return await work();
    } finally {
      this.isLoading = false;
    }
  }

  /** Reads the connected accounts. Answers with what has gone wrong, if anything. */
  async loadConnectedIssuers(): Promise<unknown> {
    const signal = this.#newestAccounts.start();
    try {
      await this.accounts.read(signal);
    } catch (error) {
      return signal.aborted ? undefined : error;
    }
    return undefined;
  }

  async #readAccounts(signal = this.#newestAccounts.start()): Promise<void> {
    try {
      const issuers = await askForSession(() => fetchConnectedIssuers(signal));
      if (issuers) this.connectedIssuers = issuers;
    } catch (error) {
      // What was known before may have changed on a hosted page.
      if (!signal.aborted) this.connectedIssuers = undefined;
      throw error;
    }
  }

  async loadLoginSettings(): Promise<void> {
    try {
      await this.loginSettings.read(this.#channel.start());
    } catch (error) {
      logDebug("The login settings can't be read", error);
    }
  }

  async #readChannel(signal?: AbortSignal): Promise<void> {
    const answer = await askForSession(() => fetchLoginSettings(signal));
    if (answer) this.knownChannel = answer.channel;
  }

  /** How one-time passwords arrive; nothing while nobody knows, or none was ever chosen. */
  get currentChannel(): OtpDeliveryChannel | undefined {
    return loginSettingsStanding.isUnsure ? undefined : this.knownChannel;
  }

  /** Whether an account of this issuer is connected; nothing while nobody knows. */
  isConnected(issuerId: string): boolean | undefined {
    const isListed = this.connectedIssuers?.some(({ issuer }) => issuer === issuerId);
    return isListed || !lacksItems(this.connectedIssuers) ? isListed : undefined;
  }

  /**
   * Leads to the page that connects an account or disconnects it. While nobody knows whether it is connected, the airline is
   * asked again.
   */
  async changeConnection(issuerId: string): Promise<void> {
    const isConnected = this.isConnected(issuerId);
    if (isConnected === undefined) {
      const failure = await this.#whileLoading(() => this.loadConnectedIssuers());
      if (failure) this.showToaster(memberFailure(failure));
      return;
    }
    await (isConnected ? this.openAccountDisconnectFlow(issuerId) : this.openAccountConnectFlow(issuerId));
  }

  openAccountConnectFlow(issuerId: string): Promise<void> {
    return this.#openConnectionPage("connect", issuerId);
  }

  openAccountDisconnectFlow(issuerId: string): Promise<void> {
    return this.#openConnectionPage("disconnect", issuerId);
  }

  async #openConnectionPage(flow: "connect" | "disconnect", issuerId: string): Promise<void> {
    const userId = await this.#whileLoading(() => this.#encryptedId());
    if (!userId) return;
    const url = connectionAddress(flow, userId, issuerId);
    this.leadOn(async () => {
      await openHostedPage(url);
      await this.loadConnectedIssuers();
    });
  }

  async #encryptedId(): Promise<string | undefined> {
    try {
      const id = await askForSession(() => getEncryptedMemberUserId(this.signal));
      if (!id) this.showToaster(memberFailure());
      return id;
    } catch (error) {
      this.showToaster(memberFailure(error));
      return undefined;
    }
  }

  async editChannel(): Promise<void> {
    await this.#whileLoading(() => this.loginSettings.makeSure());
    if (!this.isInFront) return;
    const isSaved = await showOtpChannelSheet(this);
    if (isSaved) this.leadOn(() => void tellChannelIsSaved());
  }

  /** Saves how one-time passwords arrive. Answers whether the airline has taken it. */
  async saveOtpChannel(channel: OtpDeliveryChannel): Promise<boolean> {
    this.#channel.end();
    this.isSaving = true;
    const isSaved = await this.loginSettings.change({
      isDone: () => this.knownChannel === channel,
      send: async () => {
        if (await askForSession(() => updateLoginSettings(channel))) this.knownChannel = channel;
      },
    });
    this.isSaving = false;
    return isSaved;
  }

  /** Leads to the page for a new password, which ends the session on this phone. */
  async openPasswordResetFlow(): Promise<void> {
    const isReset = await openHostedPage(passwordResetAddress(this.email));
    if (isReset === true) this.leadOn(() => void startAnewWithPassword(), { orLater: true });
  }

  leave(): void {
    this.closePage();
  }
}

const openHostedPage = (url: string) =>
  appNavigator.open("/webview", {
    url,
    title: translate("account_settings_title"),
    enableLegacyBridge: true,
  });

const tellChannelIsSaved = () =>
  ask({
    icon: { ...SUCCESS, label: ownText`Alert Dialog` },
    title: translate("account_settings_otp_delivey_channel_success_title"),
    message: translate("account_settings_otp_delivey_channel_success_desc"),
  });
