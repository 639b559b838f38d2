import { action, computed, observable, observableRef } from "mobx";
import { trackButtonTap } from "#/analytics/tracking";
import { reportFailure } from "#/core/http/api_error";
import { logDebug } from "#/core/report/app_log";
import { memberFailure } from "#/member/session/member_failure";
import { askForSession } from "#/member/session/own_session";
import { onSignedIn, onSignedOut } from "#/member/session/session_events";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { ToastType } from "#/toolkit/toaster";
import { translate } from "#/toolkit/translations";
import {
  type ConsentChannel,
  type ConsentGroup,
  type ConsentGroups,
  fetchMemberConsents,
  storedConsents,
  updateMemberConsents,
} from "./consents_service";

type Switched = { readonly [Group in ConsentGroup]?: { readonly [Channel in ConsentChannel]?: boolean } };

/** Who may send the member news, and by which ways. */
export class ConsentsCtrl extends BaseCtrl {
  /** What the airline has said; until then, what the phone has kept of it. */
  @observableRef accessor known: ConsentGroups = {};
  /** What people have switched since. */
  @observableRef accessor switched: Switched = {};
  /** The airline has said it in this visit. The phone's copy may be old, so nobody changes that. */
  @observable accessor isFetched = false;
  @observable accessor isLoading = false;
  @observable accessor isUpdating = false;

  #isSeen = false;
  readonly #fetching = this.latestRun();

  override onStart(): void {
    this.own(onSignedOut(() => this.#forget()));
    this.own(onSignedIn(() => this.#isSeen && void this.begin()));
  }

  @action #forget(): void {
    this.#fetching.end();
    this.isLoading = false;
    this.#take({}, false);
  }

  /** For each time that people come to see the consents. */
  async begin(): Promise<void> {
    this.#isSeen = true;
    if (this.isFetched || this.isLoading) return;
    void this.readStoredConsents();
    await this.refreshConsents();
  }

  async readStoredConsents(): Promise<void> {
    const stored = await askForSession(() => storedConsents.read());
    if (stored?.data && !this.isFetched) this.known = stored.data;
  }

  async refreshConsents(): Promise<void> {
    const signal = this.#fetching.start();
    this.isLoading = true;
    try {
      await this.#fetchAndStoreConsents(signal);
    } catch (error) {
      if (signal.aborted) return;
      logDebug("get consents failed", error);
      if (await storedConsents.isStored()) logDebug("loaded consents from local");
      else this.showToaster(memberFailure(error));
    } finally {
      if (!signal.aborted) this.isLoading = false;
    }
  }

  /** An answer without consents leaves them as they were. */
  async #fetchAndStoreConsents(signal: AbortSignal): Promise<void> {
    const answer = await askForSession(() => fetchMemberConsents(signal));
    if (answer?.data) await this.#keep(answer.data);
  }

  async #keep(data: ConsentGroups): Promise<void> {
    this.#take(data, true);
    await storedConsents.write({ data }).catch(reportFailure);
  }

  @action #take(known: ConsentGroups, isFetched: boolean): void {
    this.known = known;
    this.switched = {};
    this.isFetched = isFetched;
  }

  /** What was never asked counts as off. */
  isOn(group: ConsentGroup, channel: ConsentChannel): boolean {
    return this.switched[group]?.[channel] ?? this.known[group]?.[channel] ?? false;
  }

  canChange(group: ConsentGroup): boolean {
    return this.canUpdate && this.known[group] !== undefined;
  }

  get canUpdate(): boolean {
    return this.isFetched && !this.isUpdating;
  }

  /** Back where it was, a switch counts as never touched. */
  setChannel(group: ConsentGroup, channel: ConsentChannel, value: boolean): void {
    const { [channel]: _, ...others } = this.switched[group] ?? {};
    const isChange = value !== (this.known[group]?.[channel] ?? false);
    this.switched = { ...this.switched, [group]: isChange ? { ...others, [channel]: value } : others };
  }

  @computed get hasChanged(): boolean {
    return Object.values(this.switched).some((channels) => Object.keys(channels).length > 0);
  }

  async submitConsents(): Promise<void> {
    trackButtonTap("Update Consent", "/consents");
    if (!this.hasChanged) return;
    this.isUpdating = true;
    try {
      const edited = this.#edited();
      if (!(await askForSession(() => updateMemberConsents(edited)))) return;
      await this.#keep(edited);
      await this.#fetchAndStoreConsents(this.signal).catch((error) => logDebug("get consents failed", error));
      this.showToaster({ type: ToastType.success, message: translate("consents_updated_successfully") });
    } catch (error) {
      this.showToaster(memberFailure(error));
    } finally {
      this.isUpdating = false;
    }
  }

  #edited(): ConsentGroups {
    const { partner, pelora } = this.known;
    return {
      partner: partner && { ...partner, ...this.switched.partner },
      pelora: pelora && { ...pelora, ...this.switched.pelora },
    };
  }
}
