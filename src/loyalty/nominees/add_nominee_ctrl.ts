import { observable, runInAction } from "mobx";
import { reportFailure } from "#/core/http/api_error";
import { isRefused } from "#/core/http/is_refused";
import { ask } from "#/design/base/panels/ask";
import { onSignedOut } from "#/member/session/session_events";
import { MemberRecord } from "#/member/upkeep/member_record";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { ToastType } from "#/toolkit/toaster";
import { addBuiltInTexts, translate } from "#/toolkit/translations";
import { getNominees } from "./calls/nominee_calls";
import { addNewNominee, deleteNomineeRequest, updateNomineeRequest } from "./calls/nominee_management_calls";
import { nomineesStanding } from "./calls/standings";
import texts from "./nominee_built_in_texts";
import { NomineeFormEntry } from "./nominee_form_entry";
import type { Nominee } from "./records/nominees";
import { trackedFailureToast } from "./rules/nominee_failure";

addBuiltInTexts(texts);

/** How many nominees can be handed in at once. */
export const MOST_ENTRIES = 8;

/** The code by which the airline says that somebody has named this nominee before, which may have been the same member. */
const HAS_SPONSOR = "400015";

const saveErrors = {
  "400013": "add_nominee_invalid_pelora_id_error_alert",
  "400014": "add_nominee_own_pelora_id_error_alert",
  [HAS_SPONSOR]: "add_nominee_id_has_sponsor_error_alert",
  "400016": "add_nominee_id_already_in_pool_error_alert",
  "400017": "add_nominee_cannot_replaced_error_alert",
};
const removalErrors = { "400009": "add_nominee_invalid_data_error_alert" };
const submissionErrors = { "400018": "add_nominee_empty_nominee_submission_error_alert" };

/** Nominees are saved one by one, and then handed in together. What has been sent runs to its end, even without its page. */
export class AddNomineeCtrl extends BaseCtrl {
  readonly entries = observable.array<NomineeFormEntry>([], { deep: false });
  /**
   * The index that the next saved entry gets. Indexes aren't used again, except after a failure: its answer may have got lost.
   */
  nextIndex = 0;
  /** The airline's name for what was saved so far. */
  @observable accessor submissionId = "";
  @observable accessor isLoading = false;
  @observable accessor isSubmitting = false;
  /**
   * The membership numbers of those whose saving was never answered, at the next index. The airline may know one of them all
   * the same.
   */
  readonly #unanswered = new Set<string>();
  /** The entries whose removal was never answered. The airline may not know them any more. */
  readonly #unsure = new Set<NomineeFormEntry>();
  /** All whom the member has named. */
  #named: readonly Nominee[] = [];
  readonly #nominees = new MemberRecord(nomineesStanding, async () => {
    this.#named = await getNominees(undefined, this.#named);
  });

  constructor(readonly isForPool = false) {
    super();
  }

  override onStart(): void {
    this.own(onSignedOut(() => this.closePage()));
    this.#nominees.read().catch(reportFailure);
    this.addEntry();
    this.entries[0]?.changePool(this.isForPool);
  }

  addEntry(): void {
    if (this.entries.length < MOST_ENTRIES) runInAction(() => this.entries.push(new NomineeFormEntry()));
  }

  /** Removes an entry that the airline doesn't know. */
  removeUnsavedEntry(entry: NomineeFormEntry): void {
    runInAction(() => this.entries.remove(entry));
  }

  async saveNominee(entry: NomineeFormEntry): Promise<void> {
    if (!entry.fields.validate() || !entry.files.validate()) return;
    const request = entry.request(this.submissionId);
    if (!request) return;
    const { newNomineePeloraId: number } = request;
    if (this.entries.some((other) => !other.isEditable && other.newNomineePeloraId === number)) {
      this.showToaster({ message: translate("add_nominee_on_another_card"), type: ToastType.error });
      return;
    }
    const named = this.#named.find(({ peloraId, status }) => peloraId === number && status !== "closed");
    const errors = named ? { ...saveErrors, [HAS_SPONSOR]: whyNotAgain(named) } : saveErrors;
    await this.#send(entry, errors, async () => {
      const { submissionId: known } = this;
      const sent = { ...request, submissionId: known };
      const { data } = await updateNomineeRequest(this.nextIndex, sent).catch((error) => {
        if (!isRefused(error)) this.#unanswered.add(number);
        throw error;
      });
      this.#unanswered.clear();
      const submissionId = data.submissionId || known;
      if (!submissionId) throw new Error("The airline has saved a nominee without naming the submission");
      runInAction(() => {
        this.submissionId = submissionId;
        entry.savedIndex = this.nextIndex++;
      });
      this.#tell("add_nominee_save_success_alert");
    });
  }

  async removeNominee(entry: NomineeFormEntry): Promise<void> {
    const { savedIndex, newNomineePeloraId: nomineePeloraId } = entry;
    if (savedIndex === undefined || !(await confirm("add_nominee_remove_dialog", nomineePeloraId))) return;
    const remove = () =>
      deleteNomineeRequest(savedIndex, { submissionId: this.submissionId, nomineePeloraId });
    await this.#send(entry, removalErrors, async () => {
      this.#unsure.add(entry);
      await remove().catch((error) => {
        if (isRefused(error)) throw error;
        // No list tells whether the removal has worked, but a second try does.
        return remove();
      });
      this.#unsure.delete(entry);
      this.removeUnsavedEntry(entry);
      this.#tell("add_nominee_delete_success_alert");
    });
  }

  /** Whether there is somebody to hand in. What wasn't saved is no obstacle, and stays behind. */
  get canSubmit(): boolean {
    return this.submissionId !== "" && this.entries.some(({ isEditable }) => !isEditable);
  }

  async submitNominees(): Promise<void> {
    if (!this.canSubmit || this.isLoading || !(await confirm("add_nominee_confirmation_dialog"))) return;
    this.#mark(this, true);
    const isDone = await this.#nominees.change({
      isDone: () => this.#isHandedIn,
      send: async () => {
        await this.#takeBackUnanswered();
        await this.#saveAgain();
        await addNewNominee(this.submissionId);
      },
      tellRefusal: (error) => this.showToaster(trackedFailureToast(error, submissionErrors)),
    });
    this.#mark(this, false);
    if (isDone) this.#finish();
  }

  /**
   * Whether the nominees were handed in by a try that nobody has answered. A submission that has arrived takes no more changes.
   */
  async #findHandedIn(): Promise<boolean> {
    await this.#nominees.read();
    if (!this.#isHandedIn) return false;
    this.#finish();
    return true;
  }

  /** Whether all who are saved are among those whom the member has named. */
  get #isHandedIn(): boolean {
    const saved = this.entries.filter(({ isEditable }) => !isEditable);
    const isNamed = ({ newNomineePeloraId: number }: NomineeFormEntry) =>
      this.#named.some(({ peloraId, status }) => peloraId === number && status !== "closed");
    return saved.length > 0 && saved.every(isNamed);
  }

  #finish(): void {
    // The submission is forgotten at once, so that nothing can be handed in twice, however people leave the dialog.
    this.reset();
    this.leadOn(tellSuccess, { orLater: true });
  }

  /** Takes back those whose saving was never answered: nobody may become a nominee whose card was never shown as saved. */
  async #takeBackUnanswered(): Promise<void> {
    const { submissionId, nextIndex } = this;
    for (const nomineePeloraId of this.#unanswered) {
      // A refusal says that somebody else is in this place, or nobody.
      await deleteNomineeRequest(nextIndex, { submissionId, nomineePeloraId }).catch((error) => {
        if (!isRefused(error)) throw error;
      });
      this.#unanswered.delete(nomineePeloraId);
    }
  }

  /**
   * Saves those again whose removal was never answered: everybody may become a nominee whose card is still shown as saved. In
   * the same place, that changes nothing for those who are there.
   */
  async #saveAgain(): Promise<void> {
    for (const entry of this.#unsure) {
      const request = entry.request(this.submissionId);
      if (request && entry.savedIndex !== undefined) await updateNomineeRequest(entry.savedIndex, request);
      this.#unsure.delete(entry);
    }
  }

  /** Forgets a submission that was handed in. Who wasn't handed in stays. */
  reset(): void {
    runInAction(() => {
      this.entries.replace(this.entries.filter(({ isEditable }) => isEditable));
      this.nextIndex = 0;
      this.submissionId = "";
    });
    this.#unsure.clear();
  }

  #mark(sent: NomineeFormEntry | this, isBusy: boolean): void {
    runInAction(() => {
      this.isLoading = isBusy;
      if (sent instanceof NomineeFormEntry) sent.isBusy = isBusy;
      else this.isSubmitting = isBusy;
    });
  }

  async #send(
    entry: NomineeFormEntry,
    errors: Readonly<Record<string, string>>,
    send: () => Promise<void>,
  ): Promise<void> {
    if (this.isLoading) return;
    this.#mark(entry, true);
    try {
      if (nomineesStanding.isUnsure && (await this.#findHandedIn()) && !entry.isEditable) return;
      await send();
    } catch (error) {
      if (!this.signal.aborted) this.showToaster(trackedFailureToast(error, errors));
    } finally {
      this.#mark(entry, false);
    }
  }

  #tell(message: string): void {
    this.showToaster({ message: translate(message), type: ToastType.success });
  }
}

/** The key of the text that says why somebody whom this member has named can't be named again. */
function whyNotAgain({ status, poolStatus }: Nominee): string {
  if (status === "created") return "add_nominee_submitted_already";
  if (poolStatus === "has_pool") return "add_nominee_id_already_in_pool_error_alert";
  return poolStatus === "no_pool" ? "add_nominee_is_yours_add_to_pool" : "add_nominee_is_yours";
}

/** Asks people to confirm something. `texts` is the beginning of the keys that the question's texts have in common. */
const confirm = (texts: string, whom = "") =>
  ask({
    title: `${translate(`${texts}_title`)} ${whom}`.trim(),
    message: translate(`${texts}_desc`),
    yes: translate(`${texts}_positive`),
    no: translate(`${texts}_negative`),
  });

const tellSuccess = () =>
  ask({
    title: translate("add_nominee_submit_success_title"),
    message: translate("add_nominee_submit_success_desc"),
    yes: translate("add_nominee_submit_success_positive"),
  });
