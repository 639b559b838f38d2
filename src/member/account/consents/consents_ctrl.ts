import { action, computed, observable, observableRef } from "mobx";
import { trackButtonTap } from "#/analytics/tracking";
import { reportFailure } from "#/core/http/api_error";
import { logDebug } from "#/core/report/app_log";
import { memberFailure } from "#/member/session/member_failure";
import { askForSession } from "#/member/session/own_session";
import { onSignedIn, onSignedOut } from "#/member/session/session_events";
import { keepForMember } from "#/member/upkeep/keep_for_member";
import { MemberRecord } from "#/member/upkeep/member_record";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { ToastType } from "#/toolkit/toaster";
import { translate } from "#/toolkit/translations";
import {
  type ConsentChannel,
  type ConsentChannels,
  type ConsentGroup,
  type ConsentGroups,
  consentsStanding,
  fetchMemberConsents,
  storedConsents,
  updateMemberConsents,
} from "./consents_service";

type Switched = { readonly [Group in ConsentGroup]?: ConsentChannels };

/** Who may send the member news, and by which ways. */
export class ConsentsCtrl extends BaseCtrl {
  /** The member's answers as the airline has said them; until then, as the phone has kept them. */
  @observableRef accessor known: ConsentGroups = {};
  /** The switches that people have changed and not saved yet. */
  @observableRef accessor switched: Switched = {};
  /** Whether the airline has told the consents in this visit. The phone's copy may be old, so nobody changes that. */
  @observable accessor isFetched = false;
  @observable accessor isLoading = false;
  @observable accessor isUpdating = false;
  readonly record = new MemberRecord(consentsStanding, (signal) => this.#fetchAndStoreConsents(signal));

  #isSeen = false;
  readonly #fetching = this.latestRun();

  override onStart(): void {
    this.own(onSignedOut(() => this.#forget()));
    this.own(
      keepForMember(() => {
        this.switched = {};
      }),
    );
    this.own(onSignedIn(() => this.#isSeen && void this.begin()));
  }

  @action #forget(): void {
    this.#fetching.end();
    this.isLoading = false;
    this.known = {};
    this.isFetched = false;
  }

  /** Reads the consents each time that people come to see them, unless the airline has told them in this visit. */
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
      await this.record.read(signal);
    } catch (error) {
      if (signal.aborted) return;
      logDebug("get consents failed", error);
      if (await storedConsents.isStored()) logDebug("loaded consents from local");
      else this.showToaster(memberFailure(error));
    } finally {
      if (!signal.aborted) this.isLoading = false;
    }
  }

  async #fetchAndStoreConsents(signal?: AbortSignal): Promise<void> {
    const hasChanged = consentsStanding.watchChanges();
    const data = await askForSession(() => fetchMemberConsents(signal));
    if (data && !hasChanged()) await this.#keep(data);
  }

  async #keep(data: ConsentGroups): Promise<void> {
    this.#take(data);
    await storedConsents.write({ data }).catch(reportFailure);
  }

  @action #take(known: ConsentGroups): void {
    this.known = known;
    this.isFetched = true;
  }

  /** What was never asked counts as off. */
  isOn(group: ConsentGroup, channel: ConsentChannel): boolean {
    return this.switched[group]?.[channel] ?? this.known[group]?.[channel] ?? false;
  }

  /** Whether neither airline nor phone can tell the consents. That isn't the same as "off". */
  @computed get isUnknown(): boolean {
    return this.record.isOutdated && !this.known.partner && !this.known.pelora;
  }

  canChange(group: ConsentGroup): boolean {
    return this.canUpdate && this.known[group] !== undefined;
  }

  get canUpdate(): boolean {
    return this.isFetched && !this.isUpdating;
  }

  setChannel(group: ConsentGroup, channel: ConsentChannel, value: boolean): void {
    this.switched = { ...this.switched, [group]: { ...this.switched[group], [channel]: value } };
  }

  /**
   * Whether there is something to save. Back where it was, a switch counts as never touched, unless nobody knows where the
   * airline has it.
   */
  @computed get hasChanged(): boolean {
    return consentsStanding.isUnsure ? Object.keys(this.switched).length > 0 : this.#differs();
  }

  #differs(): boolean {
    return (["partner", "pelora"] as const).some((group) => Object.keys(this.#changesOf(group)).length > 0);
  }

  #changesOf(group: ConsentGroup): ConsentChannels {
    const known = this.known[group];
    return Object.fromEntries(
      Object.entries(this.switched[group] ?? {}).filter(
        ([channel, value]) => value !== (known?.[channel as ConsentChannel] ?? false),
      ),
    );
  }

  async submitConsents(): Promise<void> {
    trackButtonTap("Update Consent", "/consents");
    if (!this.hasChanged) return;
    this.isUpdating = true;
    const isDone = await this.record.change({ isDone: () => !this.#differs(), send: () => this.#send() });
    this.isUpdating = false;
    if (!isDone) return;
    this.switched = {};
    this.showToaster({ type: ToastType.success, message: translate("consents_updated_successfully") });
  }

  async #send(): Promise<void> {
    const edited = this.#edited();
    if (!(await askForSession(() => updateMemberConsents(edited)))) return;
    await this.#keep(edited);
    // Nobody waits for the consents to be read again: what was saved is in sight.
    this.#fetchAndStoreConsents(this.signal).catch((error) => logDebug("get consents failed", error));
  }

  #edited(): ConsentGroups {
    const { partner, pelora } = this.known;
    return {
      partner: partner && { ...partner, ...this.#changesOf("partner") },
      pelora: pelora && { ...pelora, ...this.#changesOf("pelora") },
    };
  }
}
