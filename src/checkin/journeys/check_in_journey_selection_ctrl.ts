import { compareStructural, computed, observable, observableRef } from "mobx";
import { CHECK_IN_SITE_SECTION } from "#/analytics/experience_event";
import { trackError } from "#/analytics/tracking";
import { storedPassesOf } from "#/boarding_pass/stored/journey_passes";
import { passesToShow } from "#/boarding_pass/stored/keep_passes";
import { fetchWantedPasses, wantPasses } from "#/boarding_pass/stored/wanted_passes";
import { wantedPasses } from "#/boarding_pass/stored/wanted_passes_entry";
import { openCheckInFlow } from "#/checkin/flow/open_check_in_flow";
import { boardingDocumentStatusOf } from "#/checkin/service/boarding_documents";
import { getBoardingPasses } from "#/checkin/service/boarding_pass_calls";
import {
  type CheckInErrorInfo,
  LOAD_FAILED,
  mapCheckInError,
  mayWorkLater,
} from "#/checkin/service/check_in_errors";
import { trackCheckInAction } from "#/checkin/service/check_in_tracking";
import { buildCheckInFlightInfo } from "#/checkin/service/flight_info";
import {
  type CheckInContactUpdate,
  type CheckInRetrieveRequest,
  getStaticConfig,
  retrieveJourneysAfterReset,
  updateContacts,
} from "#/checkin/service/journey_calls";
import { JourneyChangedError } from "#/checkin/service/journey_changed_error";
import { LATEST_NEWS } from "#/checkin/service/late_news";
import {
  type CheckInJourney,
  type CheckInJourneysResponse,
  type CheckInTraveler,
  isWhollyCheckedIn,
} from "#/checkin/service/records/journeys";
import { lacksItems } from "#/core/records";
import { logDebug } from "#/core/report/app_log";
import { translateKeyInEnglish } from "#/design/base/texts/translation_helpers";
import { showOptionSheet } from "#/design/forms/lists/show_option_sheet";
import { onForegroundChange } from "#/platform/phone_app";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { currentMinute, setMinuteClock } from "#/toolkit/minute_clock";
import { appNavigator } from "#/toolkit/navigator";
import { ownText } from "#/toolkit/own_text";
import { addBuiltInTexts, translate } from "#/toolkit/translations";
import type { BookingAirline } from "#/travel/lists/countries_and_airlines";
import { loadMissingStaticLists, readBookingAirlines } from "#/travel/lists/countries_and_airlines";
import { refreshFlightStatuses } from "#/trips/store/flight_statuses";
import { openInCustomTab } from "#/web/links/custom_tabs";
import { openCheckInItinerary } from "./itinerary/open_check_in_itinerary";
import { prepareJourney } from "./journey_preparation";
import texts from "./journeys_built_in_texts";
import { DANGEROUS_GOODS_PARTNER } from "./journeys_settings";
import { isCancelledFlight } from "./rules/flight_facts";
import {
  buildJourneyItems,
  type CheckInJourneyItem,
  findAgain,
  journeyKey,
  withKnown,
} from "./rules/journey_items";
import { buildJourneyMessages, type JourneyMessage, messageInputs } from "./rules/journey_messages";
import { checkedInIds } from "./rules/journey_states";
import { hasWindowOpened, windowState } from "./rules/journey_window";
import { type ManageJourneyType, manageJourneyOptions } from "./rules/manage_options";
import { UnpaidAndPasses } from "./unpaid_and_passes";

addBuiltInTexts(texts);

const ROUTE = "/check_in_journey_selection";

/** How long people wait for the newest passes before they get those that the phone has, in milliseconds. */
const PATIENCE = 5000;

/** What people wait for: the one button that shows it, and the journey that it belongs to. */
export type JourneyAction = "continue" | "unpaidItems" | "boardingPasses" | "extraServices";

/** The journeys of a booking: loads them, and carries out what people want to do with one. */
export class CheckInJourneySelectionCtrl extends BaseCtrl {
  @observableRef accessor journeys: readonly CheckInJourney[];
  /** Why the journeys couldn't be loaded. Those from before stay. */
  @observableRef accessor pageError: CheckInErrorInfo | undefined;
  @observable accessor isLoading = false;
  readonly work = this.oneAtATime<JourneyAction, CheckInErrorInfo>((failure) => {
    if (failure instanceof JourneyChangedError) this.#show(failure.journeys);
    return mapCheckInError(failure, ROUTE);
  });
  /** The key of the journey for which something is under way, or was last. */
  @observable accessor #chosenKey: string | undefined;
  @observableRef accessor #airlines: readonly BookingAirline[] = [];
  readonly unpaidAndPasses = new UnpaidAndPasses(this.latestRun());
  readonly request: CheckInRetrieveRequest;
  readonly #loads = this.latestRun();
  readonly #tracked = new Set<string>();
  #loading: Promise<void> | undefined;

  constructor(handedOver: CheckInJourneysResponse | undefined, request: CheckInRetrieveRequest) {
    super();
    this.journeys = handedOver?.data ?? [];
    this.request = request;
  }

  override onStart(): void {
    if (!this.journeys.length) void this.loadCheckInJourneys();
    else this.#tellMissing(this.journeys);
  }

  /** Asks for the rest once people see the journeys that came along. */
  override onReady(): void {
    this.watch(
      () => this.#trackedMessages,
      (messages) => this.#track(messages),
    );
    this.#track(this.#trackedMessages);
    void this.#loadStaticData();
    if (this.journeys.length) this.#loadMore();
  }

  /** On the page above, somebody may have been checked in, cancelled or paid for. */
  override onShownAgain(): void {
    setMinuteClock();
    void this.loadCheckInJourneys();
  }

  isRunning(action: JourneyAction, journey?: CheckInJourney): boolean {
    return this.work.current === action && (!journey || this.#chosenKey === journeyKey(journey));
  }

  errorOf(journey: CheckInJourney): CheckInErrorInfo | undefined {
    return this.#chosenKey === journeyKey(journey) ? this.work.failure : undefined;
  }

  /** What has failed for a journey that isn't in the list any more. */
  get errorOfGone(): CheckInErrorInfo | undefined {
    return this.journeys.some((journey) => this.errorOf(journey)) ? undefined : this.work.failure;
  }

  /** The code of a partner who flies and has rules of its own for dangerous goods. */
  @computed get partnerWithRules(): string | undefined {
    const isIts = (code: string | undefined) => code?.toUpperCase() === DANGEROUS_GOODS_PARTNER;
    const flights = this.journeys.flatMap((journey) => journey.flights);
    return flights.some(({ flightDesignator }) => isIts(flightDesignator?.operating?.airlineCode))
      ? DANGEROUS_GOODS_PARTNER
      : undefined;
  }

  messagesOf(item: CheckInJourneyItem): readonly JourneyMessage[] {
    const { journey } = item;
    const isClosed = windowState(journey, currentMinute()).kind === "closed";
    // Whoever has checked in, or missed it, would go to the airport.
    if (isClosed && !journey.flights.some(isCancelledFlight)) return [];
    const { unpaidAndPasses } = this;
    const inputs = messageInputs(item, unpaidAndPasses.unpaidOf(journey), unpaidAndPasses.passesOf(journey));
    return buildJourneyMessages(inputs, journey.acceptanceEligibility?.ineligibleReasons ?? [], (code) =>
      this.#airlineName(code),
    );
  }

  /** Loads the journeys. Only the latest load counts. */
  loadCheckInJourneys(): Promise<void> {
    this.#loading = this.#loadJourneys();
    return this.#loading;
  }

  async #loadJourneys(): Promise<void> {
    const signal = this.#loads.start();
    this.isLoading = true;
    try {
      const { data } = await retrieveJourneysAfterReset(this.request, signal);
      if (!data.length) throw new Error("The booking has no journeys");
      this.pageError = undefined;
      this.#show(data);
    } catch (failure) {
      if (signal.aborted) return;
      const error = describe(failure);
      // Whoever has just checked in sees the list from before.
      const hasCheckedIn = await this.#waitsForPasses();
      this.pageError = hasCheckedIn
        ? {
            ...error,
            description: `${error.description}\n${translate("check_in_journey_err_passes_follow")}`,
          }
        : error;
    } finally {
      if (!signal.aborted) this.isLoading = false;
    }
  }

  async #waitsForPasses(): Promise<boolean> {
    const { journeys = [] } = (await wantedPasses.read()) ?? {};
    const bookings = this.journeys.flatMap(({ journeyElements }) =>
      journeyElements.map(({ orderId }) => orderId),
    );
    // Whoever is on standby, or has a cancelled flight, may get no pass.
    return journeys.some(({ orderLocator, lostSeats }) => !lostSeats && bookings.includes(orderLocator));
  }

  #show(answer: readonly CheckInJourney[]): void {
    this.journeys = lacksItems(answer) ? withKnown(answer, this.journeys) : answer;
    this.#tellMissing(answer);
    this.#loadMore();
  }

  #loadMore(): void {
    void this.unpaidAndPasses.load(this.journeys);
    void this.#askHowFlightsStand();
  }

  /** Asks how the flights stand. Check-in itself tells when they were to leave, and not whether they do. */
  async #askHowFlightsStand(): Promise<void> {
    const isOpen = (journey: CheckInJourney) =>
      journey.isCheckInRuleBlocked === true || hasWindowOpened(journey, Date.now());
    try {
      await refreshFlightStatuses(
        this.journeys.filter(isOpen).flatMap(({ flights }) => flights),
        this.signal,
      );
    } catch (failure) {
      if (!this.signal.aborted) logDebug("Nobody knows how the flights stand", failure);
    }
  }

  /** The journey as it is now. Its id changes with each load, and one may be on its way. */
  async findCurrent(journey: CheckInJourney): Promise<CheckInJourney> {
    await this.#loading;
    const current = findAgain(journey, this.journeys);
    if (!current) throw new JourneyChangedError("journey_gone", this.journeys);
    return current;
  }

  /**
   * The journey as it is now, for somebody's contacts. They belong to the booking, so any of its journeys will do when this one
   * has been moved.
   */
  async findCurrentOf(journey: CheckInJourney, { id, name }: CheckInTraveler): Promise<CheckInJourney> {
    return this.findCurrent(journey).catch((failure) => {
      const other = this.journeys.find(({ travelers }) =>
        travelers.some((each) => each.id === id && compareStructural(each.name, name)),
      );
      if (other) return other;
      throw failure;
    });
  }

  #tellMissing(answer: readonly CheckInJourney[]): void {
    if (lacksItems(answer)) this.pageError = describe(new Error("A journey can't be read"));
  }

  /** Checks in the chosen people. `contacts` are told first; without them, nobody's can be changed. */
  continueWithPassengers(
    journey: CheckInJourney,
    travelerIds: readonly string[],
    contacts: readonly CheckInContactUpdate[] | undefined,
    onContactsSent: () => void,
  ): Promise<void> {
    return this.#run("continue", journey, async (current) => {
      if (contacts) {
        await updateContacts(current.id ?? "", contacts);
        onContactsSent();
      }
      const fresh = await this.#prepare(current, () => travelerIds);
      return () => openCheckInFlow(fresh);
    });
  }

  /** Leads to the check-in of the partner who flies. The phone has the passes once people are back, whatever page they go to. */
  checkInWithPartner(journey: CheckInJourney, link: string): Promise<void> {
    const onLeaveOrReturn = async (isBack: boolean) => {
      if (isBack) stop();
      // Should the app end meanwhile, they come with the next start. People may only have had a look, so nobody is promised any.
      await wantPasses(journey, LATEST_NEWS, []);
      if (!isBack) return;
      await this.loadCheckInJourneys();
      await fetchWantedPasses();
    };
    const stop = this.own(onForegroundChange(onLeaveOrReturn));
    return openInCustomTab(link);
  }

  /** What isn't paid is paid while checking in, or right away by those who have nothing else left to do. */
  checkInJourney(journey: CheckInJourney): Promise<void> {
    return this.#run("unpaidItems", journey, async (current) => {
      const fresh = await this.#prepare(current);
      return () => openCheckInFlow(fresh, isWhollyCheckedIn(fresh) ? ["extra_services"] : undefined);
    });
  }

  /**
   * Opens the boarding passes of a journey. At the gate there may be no network, or a bad one. Then those open that the phone
   * has, and get newer there.
   */
  viewJourneyBoardingPasses(journey: CheckInJourney): Promise<void> {
    const findPasses = async () => {
      const stored = await storedPassesOf(journey).catch(() => []);
      const signal = stored.length
        ? AbortSignal.any([this.signal, AbortSignal.timeout(PATIENCE)])
        : this.signal;
      try {
        const { id } = await this.#prepare(journey, checkedInIds, signal);
        const { data } = await getBoardingPasses(id, signal);
        const boardingStatus = boardingDocumentStatusOf(data);
        const passes = await passesToShow(data);
        return () => appNavigator.open("/boarding_pass_details_page", { ...passes, boardingStatus });
      } catch (failure) {
        const isNews = failure instanceof JourneyChangedError || !(signal.aborted || mayWorkLater(failure));
        if (isNews || !stored.length) throw failure;
        return () => appNavigator.open("/boarding_pass_details_page", { refxBoardingPassData: stored });
      }
    };
    // Nobody waits for journeys that are on their way: the passes bring their own.
    return this.#run("boardingPasses", journey, findPasses, async () => journey);
  }

  async manage(journey: CheckInJourney): Promise<void> {
    const chosen = await showOptionSheet({
      title: ownText`Manage your trip`,
      items: manageJourneyOptions(journey, Date.now()),
      optionOf: (option) => ({ id: option, label: translate(OPTION_LABELS[option]) }),
      sheet: { height: 0.4 },
    });
    if (chosen) await this.#manage(journey, chosen);
  }

  #manage(journey: CheckInJourney, option: ManageJourneyType): Promise<unknown> {
    switch (option) {
      case "itinerary":
        return openCheckInItinerary(journey);
      case "booking":
        trackCheckInAction("Manage Booking", ROUTE);
        return appNavigator.open("/manage_booking", {
          lastName: this.request.lastName,
          pnrOrEticket: this.request.orderLocator,
          enableCalendar: false,
          siteSection: CHECK_IN_SITE_SECTION,
        });
      case "extraServices":
        trackCheckInAction("Manage extra services", ROUTE);
        return this.#run("extraServices", journey, async (current) => {
          const fresh = await this.#prepare(current);
          return () => openCheckInFlow(fresh, ["extra_services"]);
        });
      case "cancel":
        trackCheckInAction("To Cancel Check-In Page", "/check_in_cancel");
        return this.#run(
          "extraServices",
          journey,
          async (current) => () =>
            appNavigator.open("/check_in_cancel", {
              journeyData: current,
              siteSection: CHECK_IN_SITE_SECTION,
              flightInfo: buildCheckInFlightInfo(current),
            }),
        );
    }
  }

  /** Prepares a journey for those who are checked in, unless others are meant. */
  #prepare(journey: CheckInJourney, whoIsMeant = checkedInIds, signal = this.signal) {
    return prepareJourney(journey, this.request, whoIsMeant, signal);
  }

  /**
   * Runs one action at a time. `begin` gets the journey as it is now, and answers what opens in the end, if people are still
   * here.
   */
  async #run(
    action: JourneyAction,
    journey: CheckInJourney,
    begin: (current: CheckInJourney) => Promise<() => unknown>,
    findCurrent = () => this.findCurrent(journey),
  ): Promise<void> {
    // On their way to the next page, people would begin the check-in anew that it was given.
    if (this.work.current || !this.isInFront) return;
    this.#chosenKey = journeyKey(journey);
    // The airline begins anew with each retrieval. One that it answers late would bring back who is left out here.
    await this.work.run(action, async () => this.leadOn(await begin(await findCurrent())));
  }

  /** Loads the lists of the airline. Without them, partners have no name. */
  async #loadStaticData(): Promise<void> {
    try {
      await loadMissingStaticLists(() => getStaticConfig(this.signal));
    } catch (failure) {
      logDebug("Airlines and countries couldn't be loaded", failure);
    }
    this.#airlines = readBookingAirlines();
  }

  #airlineName(code: string): string {
    return this.#airlines.find((airline) => airline.code?.toUpperCase() === code.toUpperCase())?.name ?? "";
  }

  /** What reports are told of the messages in sight, each with its journey. */
  @computed get #trackedMessages(): Readonly<Record<string, string>> {
    return Object.fromEntries(
      buildJourneyItems(this.journeys).flatMap((item) =>
        this.messagesOf(item)
          .flatMap(({ tracked = {} }) => Object.entries(tracked))
          .map(([kind, text]) => [`${journeyKey(item.journey)}_${kind}`, text]),
      ),
    );
  }

  #track(messages: Readonly<Record<string, string>>): void {
    for (const [name, key] of Object.entries(messages)) {
      if (this.#tracked.has(name)) continue;
      this.#tracked.add(name);
      trackError(ROUTE, translateKeyInEnglish(key), "UI Error", { siteSection: CHECK_IN_SITE_SECTION });
    }
  }
}

const describe = (failure: unknown) =>
  mapCheckInError(failure, ROUTE, {
    withoutCode: LOAD_FAILED,
    defaultTitle: LOAD_FAILED.titleKey,
    defaultDescription: LOAD_FAILED.descKey,
  });

const OPTION_LABELS: Readonly<Record<ManageJourneyType, string>> = {
  itinerary: "check_in_journey_view_itinerary",
  booking: "check_in_journey_manage_booking",
  extraServices: "check_in_journey_manage_extra",
  cancel: "check_in_journey_cancel_check_in",
};
