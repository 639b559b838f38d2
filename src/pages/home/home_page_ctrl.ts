import { computed, observable, when } from "mobx";
import { saveConfigLastUpdate } from "#/core/config/app_config_provider";
import { findRefreshItemIndex, isConfigRefreshDue } from "#/core/config/refresh_rules";
import { hasInternetConnection } from "#/core/http/connectivity";
import { memberTokens } from "#/core/http/member_tokens";
import { shareRun } from "#/core/http/shared_run";
import { getPeloraBirthdayStatus } from "#/member/features/member_age";
import { onSignedIn, onSignedOut } from "#/member/session/session_events";
import { SessionManager } from "#/member/session/session_manager";
import type { DeepLinkService } from "#/pages/navigation/deep_links";
import { onNetworkChange } from "#/platform/network";
import { onForegroundChange } from "#/platform/phone_app";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { appNavigator } from "#/toolkit/navigator";
import type { Scope, Type } from "#/toolkit/scope";
import { showToaster, ToastType } from "#/toolkit/toaster";
import { translate } from "#/toolkit/translations";
import { currentTabRequest, type TabNavigationRequest } from "#/trips/store/tab_navigation_request";
import type { HomePart, HomePartCtrl } from "./home_part";
import { allPlaces, type HomeData, type HomePlace, sections } from "./home_parts";

/** The rule of the configuration that says how long network data are good for. */
const NETWORK_DATA = "home_network_data";

/**
 * Has the parts of the home page loaded, each at its times: "home" data whenever people come back, "network" data less often,
 * since they change seldom. What is due while people don't see the page waits until they do: so a sign-in, with all that
 * follows it, causes one load.
 */
export class HomePageCtrl extends BaseCtrl {
  @observable accessor hasInternet = true;
  @observable accessor isBirthday = false;
  /** Somebody is being shown around. */
  isTouring = false;
  /** Those whose code is there. Nothing, where it can't be had. */
  readonly parts = observable.map<HomePlace, HomePart | undefined>([], { deep: false });
  readonly #due = observable.set<HomeData>();
  readonly #scope: Scope;
  /** Something didn't come. */
  #isIncomplete = false;
  #tripSync: Promise<unknown> | undefined;

  constructor(
    scope: Scope,
    readonly deepLinks?: DeepLinkService,
  ) {
    super();
    this.#scope = scope;
  }

  override onStart(): void {
    this.#noteBirthday();
  }

  override onReady(): void {
    this.watch(() => SessionManager.profile, this.#noteBirthday);
    this.watch(
      () => this.isInFront && this.#due.size > 0,
      (isDue) => isDue && this.after(0, () => this.#loadDue()),
    );
    this.own(onNetworkChange((isUp) => this.#onNetworkChange(isUp)));
    this.own(onForegroundChange((inForeground) => inForeground && this.#onReturn()));
    this.own(onSignedIn(() => this.#wants("home", "network")));
    this.own(onSignedOut(() => this.#wants("home", "network")));
    this.watch(
      () => currentTabRequest.get(),
      (request) => this.#onTabRequest(request),
    );
    this.watch(() => this.deepLinks?.linkData, this.#followWebLink);
    this.#followWebLink();
    this.#wants("home", "network");
    this.#welcome().catch((error) => this.signal.aborted || reportError(error));
  }

  override onShownAgain(): void {
    this.#noteBirthday();
    this.#wants("home");
  }

  /** All sections have something to show, be it that they are empty. */
  @computed get homeReady(): boolean {
    return sections.every((place) => this.parts.has(place) && (this.#ctrlOf(place)?.isLoaded ?? true));
  }

  /** For people who pull the page down. Ends when all is there. */
  async refreshHome(): Promise<void> {
    if (await this.#load(["home", "network"])) return;
    const message = translate(this.hasInternet ? "error_general" : "network_no_internet");
    showToaster({ message, type: ToastType.error });
  }

  #wants(...data: HomeData[]): void {
    for (const each of data) this.#due.add(each);
  }

  #loadDue(): void {
    const data = [...this.#due];
    this.#due.clear();
    void this.#load(data);
  }

  /** Answers whether everything came. */
  async #load(data: readonly HomeData[]): Promise<boolean> {
    if (data.includes("network")) {
      void this.#noteNetworkLoad();
      void refreshMember();
    }
    const places = allPlaces.filter((place) => data.includes(place.data));
    const results = await Promise.all(places.map((place) => this.#reload(place)));
    this.#isIncomplete = results.includes(false);
    return !this.#isIncomplete;
  }

  async #reload(place: HomePlace): Promise<boolean> {
    try {
      if (!this.parts.get(place)) await this.#fetch(place);
      if (place.data === "home") await this.#tripSync;
      return (await this.#ctrlOf(place)?.reload()) ?? true;
    } catch (error) {
      if (this.signal.aborted) return true;
      reportError(error);
      if (!this.parts.has(place)) this.parts.set(place, undefined);
      return false;
    }
  }

  async #fetch(place: HomePlace): Promise<void> {
    const part = await place.load();
    this.signal.throwIfAborted();
    const { PartCtrl } = part;
    if (PartCtrl) this.#provide(PartCtrl, () => new PartCtrl());
    this.parts.set(place, part);
  }

  /** Of the page, but in front only together with this tab. */
  #provide<Ctrl extends BaseCtrl>(type: Type<Ctrl>, make: () => Ctrl): void {
    this.#scope.provideForPart(
      (scope) => scope.provide(type, make),
      () => this.isInFront,
    );
  }

  #ctrlOf(place: HomePlace): HomePartCtrl | undefined {
    const type = this.parts.get(place)?.PartCtrl;
    return type && this.#scope.find(type);
  }

  /** What is asked for without a network doesn't count. */
  async #noteNetworkLoad(): Promise<void> {
    this.hasInternet = await hasInternetConnection();
    if (this.hasInternet && findRefreshItemIndex(NETWORK_DATA) >= 0)
      await saveConfigLastUpdate(NETWORK_DATA, new Date());
  }

  #onNetworkChange(isUp: boolean): void {
    this.hasInternet = isUp;
    if (!isUp) return;
    this.#wants("network");
    if (this.#isIncomplete) this.#wants("home");
  }

  #onReturn(): void {
    if (this.isTouring || appNavigator.currentRouteName !== "/home") return;
    this.#wants("home");
    if (isConfigRefreshDue(NETWORK_DATA, { recordTime: true, whenUnknown: true })) this.#wants("network");
  }

  #onTabRequest(request: TabNavigationRequest): void {
    if (!request.concernsTripsOf("/home")) return;
    if (request.params.retryTripCall) this.#tripSync = syncTrips().catch(reportError);
    this.#wants("home");
  }

  readonly #followWebLink = (): void => this.deepLinks?.handlePendingCustomTabLink();

  readonly #noteBirthday = (): void => {
    this.isBirthday = getPeloraBirthdayStatus("home_page_ctrl") ?? false;
  };

  async #welcome(): Promise<void> {
    await when(() => this.homeReady, { signal: this.signal });
    const { WelcomeCtrl } = await import("./welcome/welcome_ctrl");
    this.signal.throwIfAborted();
    this.#provide(WelcomeCtrl, () => new WelcomeCtrl(this));
    this.#scope.find(WelcomeCtrl);
  }
}

/** Once for all "/home" pages on the stack. */
const syncTrips = shareRun(async () => {
  const { syncMemberTrips } = await import("#/trips/store/member_trips_sync");
  await syncMemberTrips(SessionManager.profile.lastName);
});

async function refreshMember(): Promise<void> {
  if (!memberTokens.auth) return;
  const { refreshMemberInBackground } = await import("./refresh_member");
  await refreshMemberInBackground();
}
