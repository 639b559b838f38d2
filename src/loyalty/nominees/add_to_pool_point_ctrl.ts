import { observable, observableRef, runInAction } from "mobx";
import { reportFailure } from "#/core/http/api_error";
import { isRefused } from "#/core/http/is_refused";
import { ask } from "#/design/base/panels/ask";
import type { PickedFile } from "#/design/forms/files/file_check";
import { onSignedOut } from "#/member/session/session_events";
import { MemberRecord } from "#/member/upkeep/member_record";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { ownText } from "#/toolkit/own_text";
import { addBuiltInTexts, translate } from "#/toolkit/translations";
import { getNominees } from "./calls/nominee_calls";
import { addToPointsPool } from "./calls/nominee_management_calls";
import { nomineesStanding } from "./calls/standings";
import texts from "./nominee_built_in_texts";
import { poolApplications } from "./pool_applications";
import type { NomineeRelationship } from "./records/nominee_requests";
import type { Nominee } from "./records/nominees";
import { checkPoolAttachment } from "./rules/attachments";
import { failureToast } from "./rules/nominee_failure";

addBuiltInTexts(texts);

/** An application for a nominee to join the member's pool. */
export class AddToPoolPointCtrl extends BaseCtrl {
  @observable accessor relationship: NomineeRelationship = "family";
  /** Which part of their points the nominee gives to the pool, in percent. */
  @observable accessor contribution = 50;
  /** The signed consent form. */
  @observableRef accessor pickedFile: PickedFile | undefined;
  /** What is wrong with the consent form. The airline decides whether it takes it all the same. */
  @observable accessor fileError: string | undefined;
  @observable accessor agreed = false;
  @observable accessor isSubmitting = false;
  /** The nominee who is to join, once the airline has said who it is. */
  @observableRef accessor nominee: Nominee | undefined;
  readonly #nominees = new MemberRecord(nomineesStanding, (signal) => this.#readNominee(signal));

  /** `peloraId` is the nominee's membership number. */
  constructor(readonly peloraId: string | undefined) {
    super();
  }

  override onStart(): void {
    this.own(onSignedOut(() => this.closePage()));
    // Without the nominee's name, people see a mere number.
    this.#nominees.read().catch(reportFailure);
  }

  async #readNominee(signal?: AbortSignal): Promise<void> {
    const nominees = await getNominees(signal);
    this.nominee = nominees.find(({ peloraId, status }) => peloraId === this.peloraId && status !== "closed");
  }

  pickConsentForm(file: PickedFile): void {
    this.pickedFile = file;
    this.fileError = checkPoolAttachment(file);
  }

  get canSubmit(): boolean {
    return this.pickedFile !== undefined && this.agreed;
  }

  /** Sends the application. That runs to its end even when the page has gone. */
  async submit(): Promise<void> {
    const { relationship, contribution, pickedFile: signedConsentForm, peloraId = "" } = this;
    if (!signedConsentForm || !this.canSubmit || this.isSubmitting) return;
    this.isSubmitting = true;
    runInAction(() => poolApplications.add(peloraId));
    let isAnswered = true;
    const isDone = await this.#nominees.change({
      isDone: () => this.nominee?.poolStatus === "has_pool",
      send: () =>
        addToPointsPool({
          relationship,
          contribution,
          nomineePeloraId: this.peloraId,
          signedConsentForm,
        }).catch((error) => {
          isAnswered = isRefused(error);
          throw error;
        }),
      tellRefusal: (error) => {
        const { message, type } = failureToast(error);
        // Who isn't in the pool yet may be in one of the applications that the airline is looking at.
        const text = isAnswered
          ? `${message} ${translate("error_try_again")}`
          : translate("add_to_pool_points_unanswered");
        this.showToaster({ message: text, type });
      },
    });
    runInAction(() => poolApplications.delete(peloraId));
    this.isSubmitting = false;
    if (isDone) this.leadOn(() => this.#finish(), { orLater: true });
  }

  #finish(): void {
    this.closePage();
    void ask({
      icon: { name: "circle_check", size: 48, color: "semantic1.base", label: ownText`Success Dialog` },
      title: translate("add_to_pool_points_success_submit_title"),
    });
  }
}
