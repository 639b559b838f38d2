import { computed, observable, observableRef } from "mobx";
import { CHECK_IN_SITE_SECTION } from "#/analytics/experience_event";
import { keepCheckedIn } from "#/checkin/journeys/journey_preparation";
import type { BoardingStatus } from "#/checkin/service/boarding_documents";
import { emailBoardingPass } from "#/checkin/service/boarding_pass_calls";
import { mapCheckInError } from "#/checkin/service/check_in_errors";
import { trackCheckInAction } from "#/checkin/service/check_in_tracking";
import { buildBoardingPassFlightInfo } from "#/checkin/service/flight_info";
import { getJourneyDetails } from "#/checkin/service/journey_calls";
import type { CheckInJourney } from "#/checkin/service/records/journeys";
import { logDebug } from "#/core/report/app_log";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { appNavigator } from "#/toolkit/navigator";
import type { RouteArguments } from "#/toolkit/routes";
import { showToaster } from "#/toolkit/toaster";
import { addBuiltInTexts, translate } from "#/toolkit/translations";
import { isValidEmail } from "#/travel/contacts/contact_errors";
import { notAcceptedLines } from "./not_accepted_lines";
import texts from "./partly_sent_built_in_texts";

addBuiltInTexts(texts);

const ROUTE = "/check_in_resend_boarding_pass";

const SENT: Readonly<Record<BoardingStatus, string>> = {
  mix: "flight_pass",
  confirmation: "confirmation_pass",
  boardingPass: "boarding_pass",
};

const PARTLY_SENT = "boarding_pass_email_partly_sent";

/** Whether the airline's mail reaches an address. It knows plain letters only: "jörg@" isn't "jorg@", who is somebody else. */
export const canGetMail = (email: string): boolean => isValidEmail(email) && /^[!-~]+$/.test(email);

/** Has the boarding passes of a journey sent by e-mail. */
export class ResendBoardingPassCtrl extends BaseCtrl {
  @observable accessor isLoading = true;
  @observable accessor email = "";
  /** Whether people still want the e-mail. */
  @observable accessor isWanted = true;
  readonly work = this.oneAtATime<"sending", { readonly text: string }>((failure) => ({
    text: mapCheckInError(failure, ROUTE).description,
  }));
  @observableRef accessor #journey: CheckInJourney | undefined;
  readonly #args: RouteArguments[typeof ROUTE];

  constructor(args: RouteArguments[typeof ROUTE]) {
    super();
    this.#args = args;
  }

  override onStart(): void {
    void this.#load();
  }

  /** Travellers who get no boarding pass, each with the flights. */
  @computed get notAcceptedLines(): readonly string[] {
    return this.#journey ? notAcceptedLines(this.#journey) : [];
  }

  /** Whether somebody gets no real boarding pass. */
  get isIncomplete(): boolean {
    return this.#args.boardingStatus !== "boardingPass" || this.notAcceptedLines.length > 0;
  }

  get canSend(): boolean {
    return this.isWanted && canGetMail(this.email.trim());
  }

  /** Sends the e-mail. It runs to its end, whatever becomes of the page. */
  async send(): Promise<void> {
    if (this.work.current || !this.canSend) return;
    const { journeyId, dspBoardingPassData } = this.#args;
    trackCheckInAction("send-boarding-passes", ROUTE, buildBoardingPassFlightInfo(dspBoardingPassData));
    await this.work.run("sending", async () => {
      const { data } = await emailBoardingPass(journeyId, { email: this.email.trim() });
      if (data.failed && !data.sent) throw new Error("Nobody got the boarding passes");
      // Without the journey, the next page would speak of people who haven't checked in, and check them in.
      const isKnown =
        this.#journey !== undefined ||
        (await this.#readJourney().then(
          () => true,
          () => false,
        ));
      const isPartial = Boolean(data.failed);
      this.leadOn(() => (isKnown ? this.#confirm(isPartial) : this.#tellSent(isPartial)), { orLater: true });
    });
  }

  async #readJourney(): Promise<CheckInJourney> {
    const { data } = await getJourneyDetails(this.#args.journeyId, this.signal);
    const journey = await keepCheckedIn(data);
    this.#journey = journey;
    return journey;
  }

  #tellSent(isPartial: boolean): void {
    const kind = SENT[this.#args.boardingStatus];
    const key = isPartial ? PARTLY_SENT : `check_in_resend_boarding_pass_success_msg_${kind}`;
    showToaster({ message: translate(key), type: isPartial ? "error" : "success" });
    this.closePage();
  }

  /** Closing the confirmation leads back to the passes below. */
  #confirm(isPartial: boolean): void {
    const { journeyId, dspBoardingPassData, boardingStatus } = this.#args;
    const kind = SENT[boardingStatus];
    void appNavigator.replace("/check_in_confirmation", {
      journeyId,
      successMsgShort: translate(`check_in_resend_boarding_pass_success_msg_${kind}`),
      successMsgFull: translate(
        isPartial ? PARTLY_SENT : `check_in_resend_boarding_pass_success_msg_two_${kind}`,
      ),
      originRoute: appNavigator.previousRouteName,
      siteSection: CHECK_IN_SITE_SECTION,
      flightInfo: buildBoardingPassFlightInfo(dspBoardingPassData),
    });
  }

  /** Reads the journey for an address. Without it people type their own. */
  async #load(): Promise<void> {
    try {
      const { travelers } = await this.#readJourney();
      this.email = travelers[0]?.contacts?.email ?? "";
    } catch (failure) {
      if (this.signal.aborted) return;
      logDebug("error parse", failure);
    }
    this.isLoading = false;
    // Reports hear of the notice, and not whom it names.
    if (this.isIncomplete)
      mapCheckInError(undefined, ROUTE, {
        defaultDescription: "check_in_resend_boarding_pass_inhibited_msg",
      });
  }
}
