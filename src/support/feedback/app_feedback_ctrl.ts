import { observable } from "mobx";
import { ask } from "#/design/base/panels/ask";
import { FormKey } from "#/design/forms/form_key";
import { mayHaveArrived, sendingFailure } from "#/support/sending_failure";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { ToastType } from "#/toolkit/toaster";
import { translate } from "#/toolkit/translations";
import { submitAppFeedback } from "./feedback_service";
import { rateInStore } from "./store_rating";

export class AppFeedbackCtrl extends BaseCtrl {
  readonly formKey = new FormKey();
  /** The stars that people give, from 1 to 5. */
  @observable accessor rating = 5;
  @observable accessor text = "";
  @observable accessor isLoading = false;

  /** Whether people are asked what is wrong. All others are led to the store. */
  get isUnhappy(): boolean {
    return this.rating <= 3;
  }

  async submit(): Promise<void> {
    if (!this.isUnhappy) {
      if (await ask(storeQuestion())) await rateInStore();
      return;
    }
    this.isLoading = true;
    try {
      await submitAppFeedback(this.rating, this.text);
      this.formKey.keep();
      this.leadOn(() => ask(thanks()), { orLater: true });
    } catch (error) {
      const message = sendingFailure("/app_feedback", error);
      if (mayHaveArrived(error)) this.leadOn(() => this.#offerToSendAgain(message), { orLater: true });
      else this.showToaster({ message, type: ToastType.error });
    } finally {
      this.isLoading = false;
    }
  }

  async #offerToSendAgain(message: string): Promise<void> {
    const [yes, no] = [translate("letter_send_again"), translate("alert_close_label")];
    if (await ask({ message, yes, no })) await this.submit();
  }
}

const label = "Confirmation Dialog";

const storeQuestion = () => ({
  icon: { name: "img-feedback-rate-dialog", size: 120, label },
  title: translate("app_feedback_update_alert_title"),
  message: translate("app_feedback_update_alert_desc", { store: "AppGallery" }),
  yes: translate("app_feedback_update_alert_rate_now"),
  no: translate("app_feedback_update_alert_not_now"),
});

const thanks = () => ({
  icon: { name: "circle_check", size: 48, color: "semantic1.base", label },
  title: translate("app_feedback_submitted_thanks_title"),
  message: translate("app_feedback_submitted_thanks_desc"),
  yes: translate("app_feedback_submitted_thanks_done"),
});
