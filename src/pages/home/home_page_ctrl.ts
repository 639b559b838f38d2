import { computed, observable, observableRef } from "mobx";
import { trackButtonTap } from "#/analytics/tracking";
import { saveConfigLastUpdate } from "#/core/config/app_config_provider";
import { findRefreshItemIndex, isConfigRefreshDue } from "#/core/config/refresh_rules";
import { reportFailure } from "#/core/http/api_error";
import { hasInternetConnection, reachInternet } from "#/core/http/connectivity";
import { memberTokens } from "#/core/http/member_tokens";
import { shareRun } from "#/core/http/shared_run";
import { getPeloraBirthdayStatus } from "#/member/features/member_age";
import { onSignedIn, onSignedOut } from "#/member/session/session_events";
import { SessionManager } from "#/member/session/session_manager";
import { requestSignIn } from "#/member/session/sign_in_request";
import { isSignedIn } from "#/member/session/signed_in";
import { navigationInFront } from "#/pages/navigation/navigation_in_front";
import { onNetworkChange } from "#/platform/network";
import { onForegroundChange } from "#/platform/phone_app";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { appNavigator } from "#/toolkit/navigator";
import type { Scope, Type } from "#/toolkit/scope";
import { showToaster, ToastType } from "#/toolkit/toaster";
import { translate } from "#/toolkit/translations";
import { until } from "#/toolkit/until";
import { accountTripsCame } from "#/trips/store/account_trips";
import { latestTripsChange, type TripsChange } from "#/trips/store/trips_change";
import type { HomeData, HomePart, HomePartCtrl } from "./home_part";

/** The rule of the configuration that says how long network data are good for. */
const NETWORK_DATA = "home_network_data";

/**
 * Has the parts of the home page loaded, each at its times: "home" data whenever people come back, "network" data less often,
 * since they change seldom. What is due while people don't see the page waits until they do: so a sign-in, with all that
 * follows it, causes one load.
 */
export class HomePageCtrl extends BaseCtrl {
  @observable accessor isBirthday = false;
  /** Whether somebody is being shown around. */
  isTouring = false;
  /** The parts of the page; nothing until their code is there. */
  @observableRef accessor parts: typeof import("./home_parts") | undefined;
  readonly #due = observable.set<HomeData>();
  readonly #scope: Scope;
  /** The data that didn't come the last time. They are asked for again with whatever is due next. */
  readonly #missing = new Set<HomeData>();
  /** The loads under way, with what the latest one is for: an earlier one that ends later doesn't tell what is missing. */
  readonly #underWay = new Map<HomeData, readonly HomeData[]>();
  #tripSync: Promise<unknown> | undefined;

  constructor(scope: Scope) {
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
    // When the network is back, all loads begin anew: calls that were sent without one may hang for long.
    this.own(onNetworkChange((isUp) => isUp && this.#wants("network", ...this.#underWay.keys())));
    this.own(onForegroundChange((inForeground) => inForeground && this.#onReturn()));
    this.own(onSignedIn(() => this.#wants("home", "network")));
    this.own(onSignedOut(() => this.#wants("home", "network")));
    this.watch(
      () => latestTripsChange.get(),
      (change) => this.#onTripsChange(change),
    );
    this.#wants("home", "network");
    void this.#welcome();
  }

  override onShownAgain(): void {
    this.#noteBirthday();
    this.#wants("home");
  }

  /** A check-in that began on this page has ended with it. */
  override async onClose(): Promise<void> {
    const { clearClientOfficeId } = await import("#/checkin/service/office_id");
    clearClientOfficeId();
  }

  /** Whether all sections have something to show, be it that they are empty. */
  @computed get homeReady(): boolean {
    return this.parts?.sections.every((part) => this.#ctrlOf(part).isLoaded) ?? false;
  }

  /** Loads everything anew for people who pull the page down. Ends when all is there. */
  async refreshHome(): Promise<void> {
    if (await this.#load(["home", "network"])) return;
    const message = translate((await reachInternet()) ? "error_general" : "network_no_internet");
    showToaster({ message, type: ToastType.error });
  }

  /** Members are led to their profile, and others to the sign-in. */
  async openAccount(): Promise<void> {
    if (isSignedIn()) {
      await navigationInFront()?.navigateFromTab("", "/profile");
      return;
    }
    trackButtonTap("Login Button", "/home");
    await requestSignIn("/home");
  }

  #wants(...data: HomeData[]): void {
    for (const each of data) this.#due.add(each);
  }

  #loadDue(): void {
    const data = [...new Set([...this.#due, ...this.#missing])];
    this.#due.clear();
    void this.#load(data);
  }

  /** Loads data, and answers whether everything came. */
  async #load(data: readonly HomeData[]): Promise<boolean> {
    if (data.includes("network")) {
      void this.#noteNetworkLoad();
      void refreshMember();
    }
    const failed = new Set<HomeData>();
    for (const each of data) this.#underWay.set(each, data);
    try {
      const { allParts } = await this.#loadParts();
      const ctrls = allParts.map(this.#ctrlOf).filter((ctrl) => data.includes(ctrl.data));
      await Promise.all(
        ctrls.map(async (ctrl) => {
          if (ctrl.data === "home") await this.#tripSync;
          if (!(await ctrl.reload())) failed.add(ctrl.data);
        }),
      );
      // Messages come last, since people see no more than their number here.
      if (data.includes("home") && !(await syncMessages())) failed.add("home");
    } catch (error) {
      if (!this.signal.aborted) reportError(error);
      for (const each of data) failed.add(each);
    }
    for (const each of data.filter((one) => this.#underWay.get(one) === data)) {
      this.#underWay.delete(each);
      if (failed.has(each)) this.#missing.add(each);
      else this.#missing.delete(each);
    }
    if (data.includes("home") && isSignedIn() && !accountTripsCame.isStored()) void this.#bringAccountTrips();
    return !failed.size;
  }

  /**
   * Brings the member's trips that should have come with the sign-in. Nothing waits for them: a silent account would hold up
   * all at each return.
   */
  async #bringAccountTrips(): Promise<void> {
    await syncTrips().catch(reportError);
    if (accountTripsCame.isStored()) this.#wants("home");
  }

  async #loadParts(): Promise<typeof import("./home_parts")> {
    const parts = await import("./home_parts");
    this.signal.throwIfAborted();
    for (const { PartCtrl } of parts.allParts) this.#start(PartCtrl, () => new PartCtrl());
    this.parts = parts;
    return parts;
  }

  /** Starts a controller that belongs to the page, but is in front only together with this tab. */
  #start<Ctrl extends BaseCtrl>(type: Type<Ctrl>, make: () => Ctrl): void {
    this.#scope.provideForPart(
      (scope) => scope.provide(type, make),
      () => this.isInFront,
    );
    this.#scope.find(type);
  }

  readonly #ctrlOf = ({ PartCtrl }: HomePart): HomePartCtrl => this.#scope.find(PartCtrl);

  /** Notes when network data were loaded last. A load without a network doesn't count. */
  async #noteNetworkLoad(): Promise<void> {
    if ((await hasInternetConnection()) && findRefreshItemIndex(NETWORK_DATA) >= 0)
      await saveConfigLastUpdate(NETWORK_DATA, new Date());
  }

  #onReturn(): void {
    // Another day may have begun.
    this.#noteBirthday();
    if (this.isTouring || appNavigator.currentRouteName !== "/home") return;
    this.#wants("home");
    if (isConfigRefreshDue(NETWORK_DATA, { recordTime: true, whenUnknown: true })) this.#wants("network");
  }

  #onTripsChange(change: TripsChange): void {
    if (!change.concerns("/home")) return;
    if (change.asksAccount) this.#tripSync = syncTrips().catch(reportError);
    this.#wants("home");
  }

  readonly #noteBirthday = (): void => {
    this.isBirthday = getPeloraBirthdayStatus("home_page_ctrl") ?? false;
  };

  async #welcome(): Promise<void> {
    await until(() => this.homeReady, this.signal);
    appNavigator.fetchAhead("/menu");
    const { WelcomeCtrl } = await import("./welcome/welcome_ctrl");
    if (!this.signal.aborted) this.#start(WelcomeCtrl, () => new WelcomeCtrl(this));
  }
}

/** Brings the trips up to date, once for all "/home" pages on the stack. */
const syncTrips = shareRun(async () => {
  const { syncMemberTrips } = await import("#/trips/store/member_trips_sync");
  await syncMemberTrips(SessionManager.profile.lastName);
});

/** Brings the messages, and answers whether they have come. */
async function syncMessages(): Promise<boolean> {
  try {
    const { syncHubMessages } = await import("#/notifications/hub/hub_sync");
    await syncHubMessages();
    return true;
  } catch (error) {
    reportFailure(error);
    return false;
  }
}

async function refreshMember(): Promise<void> {
  if (!memberTokens.auth) return;
  const { refreshMemberInBackground } = await import("./refresh_member");
  await refreshMemberInBackground();
}
