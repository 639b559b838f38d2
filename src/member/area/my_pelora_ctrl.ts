import { observable, observableRef, runInAction } from "mobx";
import { fetchHomeBanners } from "#/analytics/propositions/banner_calls";
import {
  reportBannerSeen,
  reportBannersShown,
  reportBannerTapped,
} from "#/analytics/propositions/banner_reports";
import type { BannerResponse } from "#/analytics/propositions/banner_response";
import { maintenanceActive } from "#/core/config/maintenance";
import { reportFailure } from "#/core/http/api_error";
import { describeFailure } from "#/core/http/describe_failure";
import { memberTokens } from "#/core/http/member_tokens";
import { logDebug } from "#/core/report/app_log";
import { localEntry } from "#/core/store/local_entry";
import { showLoadingDuring } from "#/design/base/panels/show_loading_during";
import { getPeloraBirthdayStatus } from "#/member/features/member_age";
import { getPeloraRemoteDataSource } from "#/member/session/member_services";
import { askForSession } from "#/member/session/own_session";
import { getUserTransactions, PointsType, type RecentActivityItem } from "#/member/session/points_activities";
import { pointsBalance } from "#/member/session/profile_readers";
import { updateProfile } from "#/member/session/profile_refresh";
import { getQuilloStatus, QuilloPassStatus } from "#/member/session/quillo_status";
import { onSignedIn, onSignedOut } from "#/member/session/session_events";
import { checkLogoutNeeded } from "#/member/session/session_expired";
import { SessionManager } from "#/member/session/session_manager";
import { hasSession, isMember } from "#/member/session/signed_in";
import { leadBackTo } from "#/member/session/ways_back";
import type { MainNavigationCtrl } from "#/pages/navigation/main_navigation_ctrl";
import { PROFILE_TAB } from "#/pages/navigation/tab_page";
import { onNetworkChange } from "#/platform/network";
import { onForegroundChange } from "#/platform/phone_app";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { ToastType } from "#/toolkit/toaster";
import { buyQuillo } from "./member_web_pages";
import { ExpiringPointsOption } from "./rules/expiring_points";
import { latestActivities } from "./rules/recent_activities";

/** What the member area needs of the frame of the tabs. */
type Navigation = Pick<MainNavigationCtrl, "navigateFromTab"> & {
  readonly tabs: Pick<MainNavigationCtrl["tabs"], "currentIndex">;
};

const storedPasses = localEntry("member", "quillo_status", QuilloPassStatus);

/** Somebody who has no passes, or of whom that isn't known. */
const NO_PASSES = -1;

/**
 * What the member area has loaded, and what people have chosen there. It lives as long as the main navigation, so it outlives
 * its member: all else is read from the session while the page is drawn.
 */
export class MyPeloraCtrl extends BaseCtrl {
  /** The latest movements of the member's points; nothing until they have come. */
  @observableRef accessor activities: readonly RecentActivityItem[] | undefined;
  /** Why there are no movements. */
  @observable accessor activitiesFailure = "";
  @observableRef accessor offers: BannerResponse | undefined;
  @observable accessor quilloCount = NO_PASSES;
  @observable accessor selectedTab = 0;
  @observable accessor expiryWindow: ExpiringPointsOption = ExpiringPointsOption.current;
  @observable accessor isBirthday = false;
  readonly #loads = this.latestRun();
  #isLoading = false;
  /** Whether something hasn't come, so that what is shown is old or missing. */
  #isIncomplete = false;
  /** Whether people have read that something hasn't come. What the app asks for again by itself doesn't tell them once more. */
  #isTold = false;
  readonly #navigation: Navigation;

  constructor(navigation: Navigation) {
    super();
    this.#navigation = navigation;
  }

  override onStart(): void {
    this.#noteBirthday();
    this.#notePasses();
    this.own(onSignedOut(() => this.#forget()));
    this.own(onSignedIn(this.#begin));
    const comeBack = () => this.#navigation.navigateFromTab("", "/profile");
    this.own(leadBackTo(() => (this.#isChosen ? comeBack : undefined)));
  }

  override onReady(): void {
    this.watch(() => SessionManager.profile, this.#noteBirthday);
    // What has been earned or spent since is missing among the movements.
    this.watch(
      () => `${pointsBalance(SessionManager.profile)} ${SessionManager.profile.lifetimePoints}`,
      () => this.#tryAgain(this.activities !== undefined),
    );
    this.own(onForegroundChange((inForeground) => inForeground && this.#onReturn()));
    this.watch(() => this.#isForNobody, this.#leadHome);
    this.watch(maintenanceActive, this.#begin);
    // Calls that were sent without a network may hang for long.
    this.own(onNetworkChange((isUp) => isUp && this.#tryAgain(this.#isLoading || this.#isIncomplete)));
    this.watch(
      () => this.#isChosen,
      (isChosen) => isChosen && this.#tryAgain(this.#isIncomplete),
    );
    this.#leadHome();
    this.#begin();
  }

  override onShownAgain(): void {
    this.#noteBirthday();
  }

  /**
   * Has everything come anew, also for people who pull the page down. None of the loads waits for another, and what there is
   * stays until then. When several fail, people are told once.
   */
  readonly loadMemberArea = (): Promise<void> => {
    this.#isTold = false;
    return this.#load();
  };

  async #load(): Promise<void> {
    const signal = this.#loads.start();
    const { session } = memberTokens;
    this.#isLoading = true;
    this.#isIncomplete = false;
    const loads = [
      this.#loadPasses,
      this.#loadRecentActivities,
      this.#loadPersonalisedOffers,
      this.#loadProfile,
    ];
    const run = async (load: (signal: AbortSignal) => Promise<unknown>) => {
      try {
        await load(signal);
      } catch (error) {
        if (signal.aborted || session !== memberTokens.session) return;
        this.#isIncomplete = true;
        reportFailure(error);
        if (this.#isTold || !this.isInFront) return;
        this.#isTold = true;
        this.showToaster({ message: describeFailure(error).line, type: ToastType.error });
      }
    };
    await Promise.all(loads.map(run));
    if (!signal.aborted) this.#isLoading = false;
  }

  /** Leads to the shop for flight passes, from which people may come back with one more. */
  readonly buyPass = async (): Promise<void> => {
    await buyQuillo();
    this.#tryAgain(true);
  };

  /** Reports that an offer is in sight. */
  onOfferShown(place: number): void {
    const offer = this.offers?.contents?.[place];
    if (this.offers && offer) reportBannerSeen(this.offers, offer);
  }

  async openOffer(place: number): Promise<void> {
    const offer = this.offers?.contents?.[place];
    if (!this.offers || !offer) return;
    reportBannerTapped(this.offers, offer);
    await this.#navigation.navigateFromTab(offer.display?.targetUrl);
  }

  readonly #loadPasses = async (signal: AbortSignal): Promise<void> => {
    try {
      const status = await askForSession(() => getQuilloStatus(getPeloraRemoteDataSource(), signal));
      if (!status) return;
      this.#notePasses(status);
      await storedPasses.write(status);
    } catch (error) {
      logDebug("refresh data failed", error);
      // The end of a session is told by the check itself.
      if (!signal.aborted) await checkLogoutNeeded(error);
      throw error;
    }
  };

  readonly #loadRecentActivities = async (signal: AbortSignal): Promise<void> => {
    const service = getPeloraRemoteDataSource();
    const ask = async (type: PointsType) => {
      const latest = await getUserTransactions(service, type, signal);
      // What was earned once stays the latest of its kind until there is more. An answer without any doesn't tell.
      return latest.length ? latest : (this.activities ?? []).filter(({ pointsType }) => pointsType === type);
    };
    try {
      const lists = await askForSession(() => Promise.all(PointsType.values.map(ask)));
      if (!lists) return;
      this.activities = latestActivities(lists.flat());
      this.activitiesFailure = "";
    } catch (error) {
      if (!signal.aborted && !this.activities) this.activitiesFailure = describeFailure(error).line;
      throw error;
    }
  };

  readonly #loadPersonalisedOffers = async (signal: AbortSignal): Promise<void> => {
    try {
      const offers = await askForSession(() => fetchHomeBanners("pelora", signal));
      if (!offers) return;
      this.offers = offers;
      reportBannersShown(offers);
    } catch (error) {
      // Without an answer, there are no offers, unless some are known.
      if (!signal.aborted) this.offers ??= {};
      throw error;
    }
  };

  readonly #loadProfile = (): Promise<unknown> => updateProfile(getPeloraRemoteDataSource());

  /** During maintenance nothing is asked for: that is done when it ends. */
  readonly #begin = (): void => {
    if (isMember() && !maintenanceActive()) void this.loadMemberArea();
  };

  #onReturn(): void {
    // Another day may have begun.
    this.#noteBirthday();
    this.#tryAgain(this.#isIncomplete);
  }

  #tryAgain(isNeeded: boolean): void {
    if (isNeeded && isMember() && !maintenanceActive()) void this.#load();
  }

  /**
   * Notes how many passes the member has. Only active ones change the number: those that have run out are shown until the next
   * start.
   */
  #notePasses({ isActive, totalActive }: QuilloPassStatus = storedPasses.read() ?? {}): void {
    if (isActive) this.quilloCount = totalActive ?? NO_PASSES;
  }

  readonly #noteBirthday = (): void => {
    this.isBirthday = getPeloraBirthdayStatus("my_pelora_ctrl") ?? false;
  };

  get #isChosen(): boolean {
    return this.#navigation.tabs.currentIndex === PROFILE_TAB;
  }

  get #isForNobody(): boolean {
    return this.#isChosen && !isMember();
  }

  /** Leads whoever isn't a member to the home page: links can bring guests here, and members can be signed out. */
  readonly #leadHome = async (): Promise<void> => {
    if (!this.#isForNobody || (hasSession() && (await this.#findMember()))) return;
    await this.#navigation.navigateFromTab("", "/home");
  };

  /** The phone may have lost the profile of whoever is signed in. Answers whether the airline has told who it is. */
  async #findMember(): Promise<boolean> {
    try {
      await showLoadingDuring(updateProfile(getPeloraRemoteDataSource()));
      this.#begin();
    } catch (error) {
      this.showToaster({ message: describeFailure(error).line, type: ToastType.error });
    }
    return isMember();
  }

  /** Forgets all of the member, so that nothing is left for the next one. */
  #forget(): void {
    this.#loads.end();
    runInAction(() => {
      this.activities = undefined;
      this.activitiesFailure = "";
      this.offers = undefined;
      this.quilloCount = NO_PASSES;
      this.selectedTab = 0;
      this.expiryWindow = ExpiringPointsOption.current;
    });
  }
}
