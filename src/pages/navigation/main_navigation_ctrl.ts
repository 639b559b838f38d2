import { observable, observableRef } from "mobx";
import { searchContext } from "#/analytics/launch/action_context";
import { navigationButtonNames } from "#/analytics/tables/navigation_button_names";
import { noteTabView, trackButtonTap, trackPageView } from "#/analytics/tracking";
import { openLinkTarget } from "#/core/link_target";
import { requestSignIn } from "#/member/session/sign_in_request";
import { hasStoredAuth, hasStoredMember, isSignedIn } from "#/member/session/signed_in";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { appNavigator } from "#/toolkit/navigator";
import type { Scope } from "#/toolkit/scope";
import { openPendingAppLink } from "./app_links";
import { BOOK_FLIGHT_TAB, HOME_TAB, MY_TRIPS_TAB, PROFILE_TAB, tabs } from "./tab_page";
import { TabSwitch } from "./tab_switch";

/** The search that a link to the book-flight tab wants. Whoever reads it takes it away. */
type SearchQuery = Readonly<Record<string, string>>;

/** The frame of the five tabs: what they tell each other, and where taps and links lead. */
export class MainNavigationCtrl extends BaseCtrl {
  readonly tabs: TabSwitch;
  /** The kind of trip that the book-flight tab shows. */
  @observable accessor tripType: "roundTrip" | "oneWay" | "multiCity" = "roundTrip";
  @observable accessor myTripsTab: "upcoming" | "past" = "upcoming";
  @observableRef accessor #searchQuery: SearchQuery | undefined;

  constructor(scope: Scope, firstTab = HOME_TAB, searchQuery?: SearchQuery) {
    super();
    this.tabs = new TabSwitch(firstTab, scope);
    this.#searchQuery = searchQuery;
  }

  override onReady(): void {
    openPendingAppLink();
    void this.tabs.loadWhenIdle();
  }

  /** Reports the tab that people see again. Links and the back key change tabs, too, and send no view of them. */
  override onShownAgain(): void {
    noteTabView(this.currentRoute, this.#viewOptions(this.tabs.currentIndex));
  }

  override onClose(): void {
    this.tabs.close();
  }

  get currentRoute(): string {
    return tabs[this.tabs.currentIndex]?.route ?? "";
  }

  /** Answers the back key, which leads to the home tab first. */
  override onBack(): boolean {
    if (this.tabs.currentIndex === HOME_TAB) return false;
    this.tabs.select(HOME_TAB, { isBack: true });
    return true;
  }

  async onTabTap(index: number): Promise<void> {
    trackButtonTap(buttonNameOf(index), this.currentRoute);
    // Asking the phone's store takes a while. Whoever's name is known needn't wait for that.
    const isGuest = index === PROFILE_TAB && !isSignedIn() && !(await hasStoredMember());
    if (isGuest && !(await requestSignIn("/profile"))) return;
    this.#trackTab(index, index === MY_TRIPS_TAB ? "upcoming trips" : undefined);
    this.tabs.select(index);
  }

  onBookFlightTap(): void {
    this.tabs.select(BOOK_FLIGHT_TAB);
    this.#trackTab(BOOK_FLIGHT_TAB);
  }

  /**
   * Opens a link from the home and profile tabs or the menus above them, whose web page gets the title, or a tab by its route.
   * Where all pages are outdated, a link to a tab has them begin anew.
   */
  async navigateFromTab(link = "", tabRoute = "", title?: string, isOutdated = false): Promise<void> {
    if (link) {
      const onTabRoute = (index: number, query: SearchQuery) =>
        void this.#switchFromLink(link, index, query, isOutdated);
      await openLinkTarget(link, { tabRoutes, onTabRoute, ...(title && { title }) });
      return;
    }
    const index = tabRoutes.indexOf(tabRoute);
    if (index < 0) return;
    this.tabs.select(index);
    trackPageView(tabRoute);
  }

  /** Takes the kind of trip from the book-flight tab. */
  onTripTypeChanged(tripType: MainNavigationCtrl["tripType"]): void {
    this.tripType = tripType;
    trackPageView("/book_flight", { subSection: tripType });
  }

  /** Takes the part that is in front from the my-trips tab. */
  onMyTripsTabChanged(tab: MainNavigationCtrl["myTripsTab"]): void {
    this.myTripsTab = tab;
    trackPageView("/my_trips", { subSection: tab });
  }

  /** Shows a tab that a link leads to. The pages above close. */
  showFromLink(index = HOME_TAB, query?: SearchQuery): void {
    if (query) this.#searchQuery = query;
    this.tabs.select(index);
    appNavigator.closeUntil("/home");
  }

  get hasSearchQuery(): boolean {
    return this.#searchQuery !== undefined;
  }

  /** Hands over the search of a link, once: a later visit to the tab mustn't fill the form again. */
  takeSearchQuery(): SearchQuery | undefined {
    const query = this.#searchQuery;
    this.#searchQuery = undefined;
    return query;
  }

  async #switchFromLink(link: string, index: number, query: SearchQuery, isOutdated: boolean): Promise<void> {
    trackButtonTap(buttonNameOf(index), this.currentRoute);
    if (index === PROFILE_TAB && !(await hasStoredAuth()) && !(await requestSignIn("/profile"))) return;
    searchContext.rsDeeplink = encodeURIComponent(link);
    if (isOutdated) {
      void appNavigator.replaceAll("/home", { index, query });
      return;
    }
    if (index === BOOK_FLIGHT_TAB) this.#searchQuery = query;
    this.tabs.select(index);
    // Whoever comes back from the menu is seen on this tab anyway.
    if (appNavigator.currentRouteName === "/home") this.#trackTab(index);
    else appNavigator.closeUntil("/home");
  }

  #trackTab(index: number, subSection?: string): void {
    trackPageView(tabs[index]?.route ?? "", this.#viewOptions(index, subSection));
  }

  #viewOptions(index: number, subSection?: string): { subSection: string | undefined } {
    return { subSection: index === BOOK_FLIGHT_TAB ? this.tripType : subSection };
  }
}

const tabRoutes: readonly string[] = tabs.map(({ route }) => route);

const buttonNameOf = (index: number): string => navigationButtonNames[tabRoutes[index] ?? ""] ?? "";
