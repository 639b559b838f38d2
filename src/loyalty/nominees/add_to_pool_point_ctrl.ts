import { observable, observableRef } from "mobx";
import { ask } from "#/design/base/panels/ask";
import type { PickedFile } from "#/design/forms/files/file_check";
import { onSignedOut } from "#/member/session/session_events";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { translate } from "#/toolkit/translations";
import { addToPointsPool } from "./calls/nominee_management_calls";
import type { NomineeRelationship } from "./records/nominee_requests";
import { checkPoolAttachment } from "./rules/attachments";
import { failureToast } from "./rules/nominee_failure";

/** An application for a nominee to join the member's pool. */
export class AddToPoolPointCtrl extends BaseCtrl {
  @observable accessor relationship: NomineeRelationship = "family";
  /** In percent. */
  @observable accessor contribution = 50;
  /** The signed consent form. */
  @observableRef accessor pickedFile: PickedFile | undefined;
  /** What is wrong with it. The airline decides whether it takes it all the same. */
  @observable accessor fileError: string | undefined;
  @observable accessor agreed = false;
  @observable accessor isSubmitting = false;

  /** With the nominee's membership number. */
  constructor(readonly peloraId: string | undefined) {
    super();
  }

  override onStart(): void {
    this.own(onSignedOut(() => this.closePage()));
  }

  pickConsentForm(file: PickedFile): void {
    this.pickedFile = file;
    this.fileError = checkPoolAttachment(file);
  }

  get canSubmit(): boolean {
    return this.pickedFile !== undefined && this.agreed;
  }

  /** Runs to its end even when its page has gone. */
  async submit(): Promise<void> {
    const { relationship, contribution, pickedFile, peloraId } = this;
    if (!pickedFile || !this.canSubmit || this.isSubmitting) return;
    this.isSubmitting = true;
    try {
      await addToPointsPool({
        relationship,
        contribution,
        nomineePeloraId: peloraId,
        signedConsentForm: pickedFile,
      });
      this.leadOn(() => this.#finish(), { orLater: true });
    } catch (error) {
      if (this.signal.aborted) return;
      const { message, type } = failureToast(error);
      this.showToaster({ message: `${message} ${translate("error_try_again")}`, type });
    } finally {
      this.isSubmitting = false;
    }
  }

  #finish(): void {
    this.closePage();
    void ask({
      icon: { name: "circle_check", size: 48, color: "semantic1.base", label: "Success Dialog" },
      title: translate("add_to_pool_points_success_submit_title"),
    });
  }
}
