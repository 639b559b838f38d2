import { observable, observableRef, runInAction } from "mobx";
import { trackError } from "#/analytics/tracking";
import { reportFailure } from "#/core/http/api_error";
import { checkFile, type FileRules, type PickedFile } from "#/design/forms/files/file_check";
import { FormKey } from "#/design/forms/form_key";
import { showOptionSheet } from "#/design/forms/lists/show_option_sheet";
import { memberFailure } from "#/member/session/member_failure";
import { sendingFailure } from "#/support/sending_failure";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { showToaster, ToastType } from "#/toolkit/toaster";
import { translate } from "#/toolkit/translations";
import { type EnquiryCategory, loadEnquiryCategories, submitEnquiry } from "./enquiry_service";

const ROUTE = "/contact_pelora";

export const attachmentRules: FileRules = {
  endings: ["jpg", "jpeg", "img", "pdf", "doc", "docx"],
  largest: 5_000_000,
  wrongEnding: "contact_us_file_extension_tip",
  tooLarge: "contact_us_file_exceed_limit",
  first: "ending",
};

/** The end of the last try to send an enquiry. */
export interface SendingResult {
  readonly isSuccess: boolean;
  readonly message: string;
}

/** The form in which somebody writes to the airline. */
export class EnquiryFormCtrl extends BaseCtrl {
  readonly formKey = new FormKey();
  @observableRef accessor category: EnquiryCategory | undefined;
  @observable accessor subject = "";
  @observable accessor message = "";
  @observableRef accessor file: PickedFile | undefined;
  @observable accessor fileError: string | undefined;
  @observable accessor isSending = false;
  @observableRef accessor result: SendingResult | undefined;

  /**
   * The categories are fetched at once, so that nobody waits for them later. Should that fail, whoever wants to choose one
   * reads so.
   */
  override onStart(): void {
    loadEnquiryCategories().catch(reportFailure);
  }

  async pickCategory(): Promise<string | undefined> {
    const items = await loadEnquiryCategories().catch((error) => {
      this.showToaster(memberFailure(error));
    });
    if (!items || !this.isInFront) return undefined;
    const chosen = await showOptionSheet<EnquiryCategory>({
      title: translate("contact_us_please_select"),
      items,
      optionOf: ({ label, value = "" }) => ({ id: label, label: value }),
      selected: this.category,
    });
    this.category = chosen ?? this.category;
    return chosen?.value;
  }

  pickAttachment(file: PickedFile): void {
    this.file = file;
    this.fileError = checkFile(file, attachmentRules);
    if (this.fileError) trackError(ROUTE, this.fileError, "UI Error");
  }

  removeAttachment(): void {
    this.file = undefined;
    this.fileError = undefined;
  }

  async submit(): Promise<void> {
    const { category, subject, message, file } = this;
    if (!this.formKey.validate() || !category) return;
    runInAction(() => {
      this.isSending = true;
      this.result = undefined;
    });
    try {
      await submitEnquiry({ category, subject, message, file });
      this.#clear();
      this.#tell({ isSuccess: true, message: translate("contact_us_thank_you") });
    } catch (error) {
      this.#tell({ isSuccess: false, message: sendingFailure(ROUTE, error) });
    } finally {
      this.isSending = false;
    }
  }

  #clear(): void {
    runInAction(() => {
      this.category = undefined;
      this.subject = "";
      this.message = "";
      this.removeAttachment();
    });
  }

  /** Tells people how sending has ended. Whoever has left the page meanwhile has to know, too. */
  #tell(result: SendingResult): void {
    this.result = result;
    const { isSuccess, message } = result;
    if (this.signal.aborted) showToaster({ message, type: isSuccess ? ToastType.success : ToastType.error });
  }
}
