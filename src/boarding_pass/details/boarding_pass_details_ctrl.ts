import { observable } from "mobx";
import { CHECK_IN_SITE_SECTION } from "#/analytics/experience_event";
import { trackButtonTap, trackError } from "#/analytics/tracking";
import { type DeliveryState, fetchPasses, findJourneys, PASSES } from "#/boarding_pass/live/calls/live_calls";
import { PdfLinks } from "#/boarding_pass/live/pdf_links";
import { inhibitedBoardingPassErrors } from "#/boarding_pass/live/rules/inhibited_passes";
import {
  type FetchedJourney,
  journeyOf,
  neededJourneys,
  type ShownFlight,
} from "#/boarding_pass/live/rules/refreshed_flights";
import { ShownPasses } from "#/boarding_pass/live/shown_passes";
import { addCardOfLink, takesWalletCards } from "#/boarding_pass/live/wallet/samsung_wallet_cards";
import {
  buildGroupsFromResponse,
  buildGroupsFromStored,
  type FlightPassGroup,
  isOffered,
  type PassengerPassItem,
} from "#/boarding_pass/rules/flight_pass_groups";
import type { BoardingPassGroup, PassEnd } from "#/boarding_pass/stored/boarding_pass_records";
import { isLongPastGroup, isPastByThreeHours } from "#/boarding_pass/stored/departure_times";
import { keepPasses, lacksRoomForPasses } from "#/boarding_pass/stored/keep_passes";
import missingPassTexts from "#/boarding_pass/stored/missing_passes_built_in_texts";
import { onPassNews } from "#/boarding_pass/stored/pass_news";
import { lacksPassFor } from "#/boarding_pass/stored/passes_by_check_in";
import { boardingDocumentStatusOf } from "#/checkin/service/boarding_documents";
import { fetchSamsungWalletUrlForPassenger, whenAsked } from "#/checkin/service/boarding_pass_calls";
import { trackCheckInAction } from "#/checkin/service/check_in_tracking";
import { buildBoardingPassFlightInfo } from "#/checkin/service/flight_info";
import type { JourneyNews } from "#/checkin/service/journey_news";
import { type DspBoardingPassResponse, lacksPasses } from "#/checkin/service/records/boarding_passes";
import type { CheckInJourneyElement } from "#/checkin/service/records/journeys";
import { isSecureAddress } from "#/core/addresses";
import { repeatedQuestion } from "#/core/ask_again";
import { ask } from "#/design/base/panels/ask";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { appNavigator } from "#/toolkit/navigator";
import { addBuiltInTexts, translate } from "#/toolkit/translations";
import { downloadAndShareFile } from "#/web/documents/file_sharing";
import { openInCustomTab } from "#/web/links/custom_tabs";

addBuiltInTexts(missingPassTexts);

const MINUTE = 60_000;

/** What a page of boarding passes is opened with. */
export interface GivenPasses {
  readonly titleKey: string;
  /** What check-in has answered. It comes first, and is stored. */
  readonly response?: DspBoardingPassResponse | undefined;
  readonly stored?: readonly BoardingPassGroup[] | undefined;
  /** The journey of an answer that is still new: then only its PDFs are asked for. */
  readonly journey?: {
    readonly id: string;
    readonly elements?: readonly CheckInJourneyElement[] | undefined;
  };
  /** Whether the passes are shown as they are. */
  readonly staysAsGiven?: boolean;
}

let hasToldNotKept = false;

/**
 * Tells people once that the phone couldn't keep their passes, while they have them before them and can save them elsewhere.
 */
async function tellNotKept(): Promise<void> {
  if (!lacksRoomForPasses() || hasToldNotKept) return;
  hasToldNotKept = true;
  await ask({
    title: translate("boarding_pass_list_not_kept_title"),
    message: translate("boarding_pass_list_not_kept_subtitle"),
    yes: translate("alert_close_label"),
  });
}

/** The passes of a booking. People have them at once, and a moment later as they are now. */
export class BoardingPassDetailsCtrl extends BaseCtrl {
  /** The time by which passes are drawn: they change their looks when boarding has begun. */
  @observable accessor now = Date.now();
  /** Whether somebody is checked in whose pass neither the airline nor the phone could show. */
  @observable accessor lacksPasses = false;
  /** Whether the phone has a wallet that takes passes. */
  @observable accessor #hasWallet = false;
  readonly #passes: ShownPasses;
  readonly #pdfs = new PdfLinks();
  readonly #given: GivenPasses;
  readonly #givenGroups: readonly FlightPassGroup[];
  /** The confirmations in place of passes of which reports have heard. */
  readonly #toldInhibited = new Set<string>();
  #isRefreshing = false;
  /** When the passes were last brought up to date. Nothing after a failure. */
  #refreshedAt: number | undefined;
  readonly #tryLater = repeatedQuestion(async () => !this.signal.aborted && !(await this.#refresh()));

  constructor(given: GivenPasses) {
    super();
    const { response, stored = [] } = given;
    this.#given = given;
    this.#givenGroups = response ? buildGroupsFromResponse(response) : buildGroupsFromStored(stored);
    this.#passes = new ShownPasses(this.#givenGroups, response && whenAsked(response));
  }

  override onStart(): void {
    const { response, journey, staysAsGiven } = this.#given;
    this.own(onPassNews((...news) => this.#passes.heed(...news)));
    this.every(MINUTE, () => {
      this.now = Date.now();
      // Whoever looks at a pass that has ended waits for another one.
      if (this.#passes.hasEnded && document.visibilityState === "visible") this.#refreshIfDue();
    });
    this.watch(
      () =>
        this.flightGroups.some((flight) => flight.passengers.some((one) => this.#fitsWallet(flight, one))),
      () => void this.#askForWallet(),
    );
    this.watch(lacksRoomForPasses, () => void tellNotKept());
    if (response && journey) this.#take(journey.id, response, journey.elements);
    else if (response) this.#keep(response);
    if (journey) this.#refreshedAt = Date.now();
    if (staysAsGiven) return;
    // Opened in a taxi, a pass is held out at the gate, which has changed since.
    this.whenBack(() => this.#refreshIfDue());
  }

  /** Refreshes the passes once people have them before them. */
  override onReady(): void {
    if (!this.#given.journey && !this.#given.staysAsGiven) this.#refreshOrTryLater();
    void tellNotKept();
  }

  override onShownAgain(): void {
    this.#refreshIfDue();
  }

  get titleKey(): string {
    return this.#given.titleKey;
  }

  get flightGroups(): readonly ShownFlight[] {
    return this.#passes.flights;
  }

  /** Why a pass can't be used any more, if so. */
  endOf(passenger: PassengerPassItem): PassEnd | undefined {
    return this.#passes.endOf(passenger);
  }

  /** A stored link serves until there is a fresh one. */
  pdfLinkOf(flight: ShownFlight, passenger: PassengerPassItem): string | undefined {
    const { journeyElementId, downloadUrl, leavesAt } = passenger;
    if (downloadUrl) return isPastByThreeHours(leavesAt, this.now) ? undefined : downloadUrl;
    if (!isOffered("pdf", passenger, this.now)) return undefined;
    return this.#pdfs.linkOf(flight, passenger) ?? this.#storedLinkOf(journeyElementId);
  }

  /** How it stands with the PDF of a pass. Nothing for those who have theirs, or can't have one anyway. */
  pdfStateOf(flight: ShownFlight, passenger: PassengerPassItem): DeliveryState | undefined {
    const isWaiting = !this.#pdfs.linkOf(flight, passenger);
    return isWaiting && isOffered("pdf", passenger, this.now)
      ? this.#pdfs.stateOf(flight, passenger)
      : undefined;
  }

  canSendByEmail(flight: ShownFlight, passenger: PassengerPassItem): boolean {
    return journeyOf(flight, passenger) !== undefined && isOffered("email", passenger, this.now);
  }

  canAddToWallet(flight: ShownFlight, passenger: PassengerPassItem): boolean {
    return this.#hasWallet && this.#fitsWallet(flight, passenger);
  }

  async downloadBoardingPassPdf({ card }: PassengerPassItem, link: string): Promise<void> {
    trackButtonTap(translate("check_in_boarding_pass_download"), "/check_in_resend_boarding_pass");
    if (await downloadAndShareFile(card.pdfFileName, link)) return;
    this.showToaster({ message: translate("check_in_boarding_pass_delivery_error_pdf"), type: "error" });
  }

  /** Where people can have all passes of a journey sent to them. */
  openResendPage({ id, passes }: FetchedJourney): void {
    const boardingStatus = boardingDocumentStatusOf(passes);
    if (!boardingStatus) return;
    void appNavigator.open("/check_in_resend_boarding_pass", {
      journeyId: id,
      dspBoardingPassData: passes,
      boardingStatus,
      siteSection: CHECK_IN_SITE_SECTION,
      flightInfo: buildBoardingPassFlightInfo(passes),
    });
  }

  /** A link that the wallet doesn't take opens in the browser. */
  async addToSamsungWallet({ id }: FetchedJourney, { journeyElementId }: PassengerPassItem): Promise<void> {
    trackCheckInAction("Samsung Wallet Button", PASSES);
    const link = await fetchSamsungWalletUrlForPassenger(id, journeyElementId, this.signal);
    if (!link || !isSecureAddress(link))
      this.showToaster({ message: translate("error_general"), type: "error" });
    else if (this.isInFront && !(await addCardOfLink(link))) await openInCustomTab(link);
  }

  /** Asks again for PDFs, but only for the flights whose PDFs couldn't be had. */
  async retryFailedDeliveries(): Promise<void> {
    await Promise.all(
      this.#passes.journeys.map((journey) =>
        this.#loadPdfs(
          journey,
          this.flightGroups.filter((flight) => this.#pdfs.canRetry(flight, journey)),
        ),
      ),
    );
  }

  #refreshIfDue(): void {
    const isDue = this.#refreshedAt === undefined || Date.now() - this.#refreshedAt >= MINUTE;
    if (isDue && !this.#isRefreshing && this.isInFront && !this.#given.staysAsGiven)
      this.#refreshOrTryLater();
  }

  #refreshOrTryLater(): void {
    void this.#refresh().then((isDone) => isDone || this.#tryLater());
  }

  /** Brings the passes up to date. Answers whether there is nothing to try again. */
  async #refresh(): Promise<boolean> {
    if (this.#isRefreshing) return true;
    this.#isRefreshing = true;
    try {
      const isDone = await this.#bringUpToDate();
      this.#refreshedAt = isDone ? Date.now() : undefined;
      return isDone;
    } finally {
      this.#isRefreshing = false;
    }
  }

  async #bringUpToDate(): Promise<boolean> {
    const groups = this.flightGroups;
    const isPast = ({ passengers }: FlightPassGroup) =>
      isLongPastGroup(passengers.map(({ leavesAt }) => leavesAt));
    // An infant's name finds no booking.
    const traveller = groups[0]?.passengers.find(({ card }) => card.seatText !== "INF");
    if (!traveller || groups.every(isPast)) return true;
    const news = await findJourneys(traveller.card, this.signal);
    if (!news) return this.signal.aborted;
    this.#passes.beginRefresh();
    const journeys = await Promise.all(
      neededJourneys(groups, news).map(async (journey) => {
        const { id = "", journeyElements } = journey;
        const passes = await fetchPasses(id, this.signal);
        if (passes) this.#take(id, passes, journeyElements, news);
        return { journey, passes };
      }),
    );
    const shown = this.flightGroups.flatMap(({ passengers }) => passengers.map(({ identity }) => identity));
    this.lacksPasses = journeys.some(
      ({ journey, passes }) => passes && lacksPasses(passes) && lacksPassFor(journey, shown),
    );
    return journeys.every(({ passes }) => passes);
  }

  /** Shows and keeps what check-in has answered. The PDFs follow. */
  #take(
    id: string,
    passes: DspBoardingPassResponse,
    elements: readonly CheckInJourneyElement[] = [],
    news?: JourneyNews,
  ): void {
    const journey = { id, passes, groups: buildGroupsFromResponse(passes, elements) };
    this.#passes.take(journey, whenAsked(passes), news);
    this.#keep(passes);
    void this.#loadPdfs(journey, this.flightGroups);
  }

  /** The links that have come by the time that the page closes are kept, too. */
  async #loadPdfs(journey: FetchedJourney, flights: readonly ShownFlight[]): Promise<void> {
    const links = await this.#pdfs.load(flights, journey, this.signal);
    if (links.size) keepPasses(journey.passes, links);
  }

  #keep(passes: DspBoardingPassResponse): void {
    keepPasses(passes);
    for (const [id, text] of inhibitedBoardingPassErrors(passes)) {
      if (!this.#toldInhibited.has(id))
        trackError(PASSES, text, "UI Error", { siteSection: CHECK_IN_SITE_SECTION });
      this.#toldInhibited.add(id);
    }
  }

  #storedLinkOf(id: string): string | undefined {
    const given = this.#givenGroups.flatMap(({ passengers }) => passengers);
    return given.find(({ journeyElementId }) => journeyElementId === id)?.downloadUrl;
  }

  #fitsWallet(flight: ShownFlight, passenger: PassengerPassItem): boolean {
    return journeyOf(flight, passenger) !== undefined && isOffered("samsungWallet", passenger, this.now);
  }

  async #askForWallet(): Promise<void> {
    this.#hasWallet = await takesWalletCards();
  }
}
