import { observable } from "mobx";
import { searchContext } from "#/analytics/launch/action_context";
import { AnalyticsLinkType, trackButtonTap, trackLinkClick } from "#/analytics/tracking";
import { openPassengersCabin } from "#/booking/search/passengers/open_passengers_cabin";
import { openBookingEntryPage } from "#/booking/shared/open_booking_entry";
import { openLegacyWebSearch } from "#/booking/web_booking/web_search";
import { openLinkTarget } from "#/core/link_target";
import { FormKey } from "#/design/forms/form_key";
import { getMemberFeature } from "#/member/features/member_feature";
import { requestSignIn } from "#/member/session/sign_in_request";
import { isSignedIn } from "#/member/session/signed_in";
import { deepLinks } from "#/pages/navigation/deep_links";
import type { MainNavigationCtrl } from "#/pages/navigation/main_navigation_ctrl";
import { BOOK_FLIGHT_TAB } from "#/pages/navigation/tab_page";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { ToastType } from "#/toolkit/toaster";
import { addBuiltInTexts, translate } from "#/toolkit/translations";
import { openAirportSearch } from "#/travel/airports/open_airport_search";
import { CalendarMode } from "#/travel/calendar/date_selection_ctrl";
import { openDateCalendar } from "#/travel/calendar/open_date_calendar";
import { PassengerType } from "#/travel/lists/passenger_types";
import { TripType } from "#/travel/lists/trip_types";
import type { RouteEnd } from "#/travel/searches/flight_search";
import { saveRecentSearch } from "#/travel/searches/recent_searches";
import { openInCustomTab } from "#/web/links/custom_tabs";
import { ALWAYS_ON_PAGE } from "./always_on_discount";
import texts from "./book_flight_built_in_texts";
import type { BookFlightCtrl } from "./book_flight_ctrl";
import { applySearchDeepLink } from "./search_link";
import { entryRequestOf, webSearchOf } from "./search_requests";
import { requestTripsReload, trackFlightSearchForTargeting } from "./targeting";

addBuiltInTexts(texts);

const ROUTE = "/book_flight";

const trackedNames: Readonly<Record<TripType, string>> = {
  roundTrip: "round trip",
  oneWay: "one way",
  multiCity: "multicity",
};

/** What people do on the book-flight tab: the sheets they open, the links that bring a search, and where a search leads. */
export class BookFlightPageCtrl extends BaseCtrl {
  /** The kinds of trips that people have tried to search for. Their empty fields say what is missing. */
  readonly #submitted = observable.set<TripType>();
  readonly formKeys: Readonly<Record<TripType, FormKey>> = {
    roundTrip: new FormKey(),
    oneWay: new FormKey(),
    multiCity: new FormKey(),
  };
  readonly #navigation: MainNavigationCtrl;
  readonly #link = this.latestRun();
  readonly #webSearch = this.latestRun();

  constructor(
    readonly form: BookFlightCtrl,
    navigation: MainNavigationCtrl,
  ) {
    super();
    this.#navigation = navigation;
  }

  override onStart(): void {
    this.#takeSearchQuery();
    this.watch(
      () => this.#navigation.tabs.currentIndex === BOOK_FLIGHT_TAB,
      (isInFront) => {
        if (!isInFront) return;
        this.form.forgetPastDays();
        this.#takeSearchQuery();
      },
    );
    // People may be on this tab already.
    this.watch(
      () => this.#navigation.tabs.currentIndex === BOOK_FLIGHT_TAB && this.#navigation.hasSearchQuery,
      (hasQuery) => hasQuery && this.#takeSearchQuery(),
    );
    this.own(deepLinks.follow("book_flight", (data) => this.applyLink(data)));
    // Guests have no points: they would search for something else than they see.
    this.watch(isSignedIn, (isMember) => {
      if (!isMember) this.form.payWithPoints = false;
    });
  }

  showsErrors(tripType: TripType): boolean {
    return this.#submitted.has(tripType);
  }

  /** Fills in a link's search. It takes the place of the one before, which may still be on its way into the form. */
  applyLink(data: string): void {
    const link = this.#link.start();
    this.form.busy = false;
    this.#submitted.clear();
    void applySearchDeepLink(this.form, data, link);
  }

  onTripTabSettled(tripType: TripType): void {
    this.form.tripType = tripType;
    const subSection = trackedNames[tripType];
    trackLinkClick(ROUTE, subSection, AnalyticsLinkType.withinApp, { subSection });
    this.#navigation.onTripTypeChanged(tripType);
  }

  async pickAirport(tripType: TripType, end: RouteEnd, row?: number): Promise<void> {
    const { form } = this;
    const route = form.legsOf(tripType)[row ?? 0]?.ondInput;
    const ownLists = form.payWithPoints ? "own" : "own and partners";
    const result = await openAirportSearch({
      end,
      otherEnd: route?.[end === "depart" ? "arrival" : "depart"]?.tag,
      lists: row === undefined ? ownLists : "several cities",
      showsRecentSearches: true,
    });
    if (!result) return;
    if ("recent" in result) {
      form.applyRecentSearch(result.recent);
    } else {
      form.setAirport(row, end, result.airport);
    }
  }

  swapAirports(): void {
    this.form.swapAirports();
    trackLinkClick(ROUTE, "Swap origin and destination", AnalyticsLinkType.withinApp);
  }

  async pickDates(tripType: TripType, row?: number): Promise<void> {
    const { form } = this;
    const days = form.legsOf(tripType)[row ?? 0]?.timeInputs;
    // Journeys to several cities have no lowest fares, nor has what people pay for with points.
    const route = row === undefined && !form.payWithPoints ? form.route : {};
    const limits = row === undefined ? {} : form.multiCityRows.dateLimits(row);
    const picked = await openDateCalendar({
      mode: tripType === TripType.roundTrip ? CalendarMode.dateRange : CalendarMode.dataSingle,
      departure: days?.dateFrom,
      back: days?.dateUntil,
      firstDay: limits.dateFrom,
      lastDay: limits.dateUntil,
      origin: route.depart?.tag,
      destination: route.arrival?.tag,
      loadLowestFaresOnOpen: true,
    });
    if (picked) form.setDates(row, picked);
  }

  async pickPassengers(tripType: TripType): Promise<void> {
    const { passenger, cabinClass } = this.form.paxAndCabin;
    const { adult, teen, child, infant } = PassengerType;
    const offered = this.form.isUkRoute(tripType) ? [adult, teen, child, infant] : [adult, child, infant];
    const counts = Object.fromEntries(offered.map((type) => [type, passenger[type] ?? 0]));
    const chosen = await openPassengersCabin(counts, cabinClass);
    if (chosen) this.form.paxAndCabin = chosen;
  }

  setPayWithPoints(isOn: boolean): void {
    trackButtonTap(`Always On Discount ${isOn}`, ROUTE);
    const [left] = this.form.setPayWithPoints(isOn);
    const message =
      left && translate("book_flight_not_for_points", { place: left.display ?? left.tag ?? "" });
    if (message) this.showToaster({ message, type: ToastType.neutral });
  }

  setAlwaysOnDiscount(isOn: boolean): void {
    trackButtonTap(`Always On Discount Toggle ${isOn}`, ROUTE);
    this.#webSearch.end();
    this.form.alwaysOnDiscount.isOn = isOn;
  }

  async learnAboutDiscount(): Promise<void> {
    trackButtonTap("Pelora Learn More", ROUTE);
    await openInCustomTab(ALWAYS_ON_PAGE);
  }

  async openCampaign(): Promise<void> {
    trackButtonTap("Always on More Info", ROUTE);
    await openLinkTarget(this.form.alwaysOnDiscount.moreInfoUrl);
  }

  async signIn(): Promise<void> {
    await requestSignIn(ROUTE);
  }

  /** Leads to the flights, or says which fields are still empty. */
  async onSearchPressed(tripType: TripType): Promise<void> {
    const { form } = this;
    form.forgetPastDays();
    this.#submitted.add(tripType);
    if (tripType !== TripType.multiCity) {
      searchContext.rsOrigin = form.route.depart?.id ?? "";
      searchContext.rsDestination = form.route.arrival?.id ?? "";
    }
    if (!form.isComplete(tripType)) {
      // The fields know what is missing as soon as they are drawn anew.
      this.after(0, () => this.formKeys[tripType].validate());
      return;
    }
    this.#submitted.delete(tripType);
    trackButtonTap("Search Button", ROUTE);
    void saveRecentSearch(tripType, {
      paxAndCabinData: form.travelling(tripType),
      flightData: [...form.legsOf(tripType)],
    });
    const opening =
      tripType !== TripType.multiCity && isNativeBookingEnabled()
        ? openBookingEntryPage(entryRequestOf(form, tripType))
        : this.#searchInWeb(tripType);
    // This comes before people can change the form.
    requestTripsReload();
    trackFlightSearchForTargeting(form, tripType);
    await opening;
  }

  /**
   * Searches in the web booking, which can take long to answer. People who have changed the search or gone on by then won't see
   * it.
   */
  async #searchInWeb(tripType: TripType): Promise<void> {
    const { form } = this;
    const search = webSearchOf(form, tripType);
    const opening = this.#webSearch.start();
    const stop = this.watch(
      () =>
        JSON.stringify({
          isShown: this.isInFront && form.tripType === tripType,
          // Whether the route has the discount may be found out only now. That is no change by people.
          search: { ...webSearchOf(form, tripType), hasAlwaysOnDiscount: undefined },
        }),
      () => this.#webSearch.end(),
    );
    await openLegacyWebSearch(search, opening);
    stop();
  }

  #takeSearchQuery(): void {
    const data = this.#navigation.takeSearchQuery()?.data;
    if (data) this.applyLink(data);
  }
}

/** Whether people book in the app. Without this feature they do so in the web; guests can have it, too. */
const isNativeBookingEnabled = (): boolean => getMemberFeature("booking_native_alt") !== undefined;
