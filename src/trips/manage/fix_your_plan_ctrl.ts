import { action, observable } from "mobx";
import { trackButtonTap } from "#/analytics/tracking";
import { reportFailure } from "#/core/http/api_error";
import { describeFailure } from "#/core/http/describe_failure";
import { isObject } from "#/core/records";
import { settings } from "#/core/settings";
import { FormKey } from "#/design/forms/form_key";
import { appNavigator } from "#/toolkit/navigator";
import { ToastType } from "#/toolkit/toaster";
import { translate } from "#/toolkit/translations";
import { askByName } from "#/travel/contacts/lookup_names";
import { LookUpCtrl } from "#/travel/searches/look_up_ctrl";
import { fetchDisruptionStatus } from "./disruption_status";

const ROUTE = "/fix_plan";

/** Why people can't change their booking by themselves, by the code of the answer. */
const UNKNOWN_BOOKING = 1200006;
const RESULTS: Readonly<Record<number, string>> = {
  1200002: "fix_your_plan_error_msg_no_change_disruption",
  1200004: "fix_your_plan_error_msg_out_of_scope",
  [UNKNOWN_BOOKING]: "fix_your_plan_error_msg_no_valid_pnr",
};

/** Finds out whether somebody whose flight was disrupted can choose another one alone. */
export class FixYourPlanCtrl extends LookUpCtrl {
  readonly work = this.oneAtATime<"looking it up">((error) => this.#tellFailure(error));
  /** The key of what the last look-up has found. */
  @observable accessor resultMessage: string | undefined;
  @observable accessor bookingReference = "";
  @observable accessor lastName = "";
  readonly formKey = new FormKey();

  override onStart(): void {
    this.keepEntries("bookingReference", "lastName");
  }

  get isFilled(): boolean {
    return this.bookingReference !== "" && this.lastName !== "";
  }

  async submit(): Promise<void> {
    if (this.work.current || !this.formKey.validate()) return;
    const { bookingReference, lastName } = this;
    await this.work.run("looking it up", async () => {
      const reference = bookingReference.trim();
      const { code } = await askByName(
        lastName.trim(),
        (name) => fetchDisruptionStatus({ reference, lastName: name }, this.signal),
        (outcome) => isObject(outcome) && outcome.code === UNKNOWN_BOOKING,
      );
      this.resultMessage = code === undefined ? undefined : RESULTS[code];
      if (code === undefined) this.leadOn(() => this.#openBooking(lastName, bookingReference));
      else if (!this.resultMessage) this.#showError(translate("error_general"));
    });
  }

  #tellFailure(error: unknown): undefined {
    // The message was about another booking.
    this.resultMessage = undefined;
    reportFailure(error);
    this.#showError(describeFailure(error).line);
  }

  openQuestions(): void {
    trackButtonTap("FAQ", ROUTE);
    void appNavigator.open("/pdf_viewer", {
      title: translate("fix_your_plan_title"),
      url: `${settings.webSite}/content/dam/kvr/fix-your-plan/Fix-Your-Plan-FAQ.pdf`,
    });
  }

  openContactCentre(): void {
    trackButtonTap("Contact Us", ROUTE);
    void appNavigator.open("/webview", {
      title: translate("fix_your_plan_info_zq_contact_center"),
      url: `${settings.webSite}/hq/en/help.html/`,
      confirmClose: true,
      enableLegacyBridge: true,
    });
  }

  async #openBooking(lastName: string, pnrOrEticket: string): Promise<void> {
    this.endLookUp();
    await appNavigator.open("/manage_booking", { lastName, pnrOrEticket, enableCalendar: true });
    this.#clear();
  }

  @action #clear(): void {
    this.resultMessage = undefined;
    this.bookingReference = "";
    this.lastName = "";
  }

  #showError(message: string): void {
    this.showToaster({ message, type: ToastType.error });
  }
}
