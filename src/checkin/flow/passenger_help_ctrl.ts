import { RegulatoryDetailsException } from "#/checkin/forms/records/regulatory_details_exception";
import { regulatoryFormTexts } from "#/checkin/forms/regulatory_form_texts";
import type { FieldContext } from "#/checkin/forms/rules/field_contents";
import { FieldLists } from "#/checkin/forms/rules/field_lists";
import { journeyCountries } from "#/checkin/forms/rules/journey_countries";
import type { CheckInErrorInfo } from "#/checkin/service/check_in_errors";
import { type CheckInRetrieveRequest, getStaticConfig } from "#/checkin/service/journey_calls";
import type { CheckInTraveler } from "#/checkin/service/records/journeys";
import { openWebCheckIn } from "#/checkin/start/web_check_in";
import { reportErrorWithApiHeaders } from "#/core/report/app_errors";
import { getMemberFeature } from "#/member/features/member_feature";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { appNavigator } from "#/toolkit/navigator";
import { translate } from "#/toolkit/translations";
import { afterPicture } from "#/toolkit/use_first_picture";
import { loadMissingStaticLists } from "#/travel/lists/countries_and_airlines";
import { canOpenService } from "#/web/view/web_view_scripts";
import type { CheckInFlowCtrl } from "./check_in_flow_ctrl";
import { CheckInFlowStep } from "./check_in_flow_steps";
import {
  describeLoadFailure,
  describeSaveFailure,
  describeUnusableForms,
  needsWebCheckIn,
  openAcceptanceError,
} from "./flow_failures";
import { TRAVEL_READY } from "./flow_settings";
import {
  type PassengerHelp,
  type PaxRegulatoryCtrl,
  type TravelDocument,
  trackPassengerTap,
} from "./passengers/pax_regulatory_ctrl";
import { buildTravelReadyRequest, buildTravelReadyVisaRequest } from "./travel_ready/travel_ready_requests";

/**
 * What all passengers of a check-in need for their forms: the lists and texts of the fields, the words for a failure, and the
 * online check of their documents.
 */
export class PassengerHelpCtrl extends BaseCtrl implements PassengerHelp {
  readonly #flow: CheckInFlowCtrl;
  /** What the booking was found by. */
  readonly #request: CheckInRetrieveRequest;
  readonly #reportedTranslations = new Set<string>();
  #fieldContext: Promise<FieldContext> | undefined;
  /** The passenger whose document is being checked online. */
  #checkedOnline: PaxRegulatoryCtrl | undefined;

  constructor(flow: CheckInFlowCtrl, request: CheckInRetrieveRequest) {
    super();
    this.#flow = flow;
    this.#request = request;
  }

  /** Reads the details of a passenger after an online check, whose page may have closed without its last word. */
  override onShownAgain(): void {
    const passenger = this.#checkedOnline;
    this.#checkedOnline = undefined;
    void passenger?.reloadAfterTravelReady();
  }

  get journeyId(): string {
    return this.#flow.journeyId;
  }

  get countries(): readonly string[] {
    const { journey } = this.#flow;
    return journey ? journeyCountries(journey) : [];
  }

  get requests(): AbortSignal {
    return this.signal;
  }

  /** Asks for the lists and texts of the fields, once for all forms. A failure doesn't count. */
  loadFieldContext(): Promise<FieldContext> {
    this.#fieldContext ??= this.#readFieldContext().catch((failure) => {
      this.#fieldContext = undefined;
      throw failure;
    });
    return this.#fieldContext;
  }

  async #readFieldContext(): Promise<FieldContext> {
    await loadMissingStaticLists(() => getStaticConfig(this.signal));
    return {
      lists: new FieldLists(),
      texts: regulatoryFormTexts((key) => this.#reportMissingTranslation(key)),
    };
  }

  /** Reports a missing text, each once. Views ask for texts, and nothing is sent while they draw. */
  #reportMissingTranslation(key: string): void {
    if (this.#reportedTranslations.has(key)) return;
    this.#reportedTranslations.add(key);
    this.own(
      afterPicture(() =>
        reportErrorWithApiHeaders(new RegulatoryDetailsException(`Missing translation of ${key}`), [
          "errorCode: 600052",
        ]),
      ),
    );
  }

  describe(failure: unknown): CheckInErrorInfo {
    if (!needsWebCheckIn(failure)) return describeLoadFailure(failure, CheckInFlowStep.pax_information);
    const info = describeUnusableForms(failure);
    this.leadOn(() => openAcceptanceError(info, () => this.#goOnInWeb()), { orLater: true });
    return info;
  }

  #goOnInWeb(): void {
    const { orderLocator, lastName } = this.#request;
    openWebCheckIn(orderLocator ?? "", lastName ?? "");
  }

  tell(failure: unknown): CheckInErrorInfo | undefined {
    if (needsWebCheckIn(failure)) return this.describe(failure);
    const info = describeSaveFailure(failure);
    if (!info.canRetry) return info;
    this.showToaster({ message: info.description, type: "error" });
    return undefined;
  }

  canCheckOnline({ id }: CheckInTraveler): boolean {
    return (
      getMemberFeature("checkin_trh") !== undefined &&
      canOpenService(TRAVEL_READY) &&
      this.#flow.journey?.journeyElements.some(({ travelerId }) => travelerId === id) === true
    );
  }

  /** Has a document checked online. `label` is the part of the page where people chose to. */
  checkOnline(passenger: PaxRegulatoryCtrl, document: TravelDocument, label: string): void {
    const { journey } = this.#flow;
    if (!journey) return;
    trackPassengerTap(`trh ${label} session`);
    this.#checkedOnline = passenger;
    const buildRequest = document === "passport" ? buildTravelReadyRequest : buildTravelReadyVisaRequest;
    void appNavigator.open("/travel_ready", {
      title: translate("check_in_journey_selection_title"),
      analyticsKey: `travel-ready-${document}`,
      requestBody: buildRequest(journey, passenger.traveller.id ?? ""),
      onTrhSDKClosed: (isClosed) => {
        if (!isClosed) return;
        this.#checkedOnline = undefined;
        void this.#endOnlineCheck(passenger, document);
      },
    });
  }

  async #endOnlineCheck(passenger: PaxRegulatoryCtrl, document: TravelDocument): Promise<void> {
    await passenger.reloadAfterTravelReady();
    this.leadOn(() => passenger.markMissing(document), { orLater: true });
  }
}
