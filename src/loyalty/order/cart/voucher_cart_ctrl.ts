import { observable } from "mobx";
import { reportFailure } from "#/core/http/api_error";
import { describeFailure } from "#/core/http/describe_failure";
import { isRefused } from "#/core/http/is_refused";
import { logDebug } from "#/core/report/app_log";
import { inTime } from "#/loyalty/in_time";
import { spendablePoints } from "#/loyalty/vouchers/rules/voucher_points";
import { leadToWallet, tellOpenOutcome } from "#/loyalty/vouchers/spending";
import { trackVoucherError } from "#/loyalty/vouchers/voucher_tracking";
import { announceWalletChange } from "#/loyalty/vouchers/wallet_changes";
import { openMemberCheck } from "#/member/session/member_check";
import { getPeloraRemoteDataSource } from "#/member/session/member_services";
import { refreshProfile } from "#/member/session/profile_refresh";
import { checkLogoutNeeded } from "#/member/session/session_expired";
import { requestSignIn } from "#/member/session/sign_in_request";
import { isMember } from "#/member/session/signed_in";
import { onNetworkChange } from "#/platform/network";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { appNavigator } from "#/toolkit/navigator";
import { ToastType } from "#/toolkit/toaster";
import { translate } from "#/toolkit/translations";
import type { CartLine, CartTraits } from "./cart_traits";
import { findEarlierOrder, orderOnce } from "./order_once";

/** The last look before points are spent, and the spending itself. */
export class VoucherCartCtrl extends BaseCtrl {
  readonly line: CartLine;
  readonly traits: CartTraits;
  @observable accessor isPointsLoading = true;
  /** Whether the hosted check is being prepared. */
  @observable accessor isPreparing = false;
  /** Whether the order is on its way. Nothing disturbs it, nor follows it from here. */
  @observable accessor isOrdering = false;
  /** The member's points. Nothing when the airline hasn't told them to this cart. */
  #points: Promise<number | undefined> = Promise.resolve(undefined);
  /** The terms. Nothing when they couldn't be read. Then the next tap asks for them again. */
  #terms: Promise<string> | undefined;

  constructor(line: CartLine, traits: CartTraits) {
    super();
    this.line = line;
    this.traits = traits;
  }

  override onStart(): void {
    this.traits.track.open?.();
    void this.#loadPoints();
    this.#loadTerms().catch(() => {});
    // An order may have come through before the connection broke off.
    this.own(onNetworkChange((isUp) => isUp && !this.isOrdering && void this.#loadPoints()));
  }

  override onBack(): boolean {
    return this.isOrdering;
  }

  async #loadPoints(): Promise<void> {
    this.#points = refreshProfile(getPeloraRemoteDataSource()).then(
      (profile) => profile && spendablePoints(profile),
    );
    await this.#points;
    this.isPointsLoading = false;
  }

  #loadTerms(): Promise<string> {
    this.#terms ??= this.traits.loadTerms(this.signal).catch((error) => {
      this.#terms = undefined;
      if (!this.signal.aborted) {
        const text = "failed to get catalogue";
        logDebug(text);
        reportFailure(error);
        trackVoucherError(text);
      }
      throw error;
    });
    return this.#terms;
  }

  get isBusy(): boolean {
    return this.isPreparing || this.isOrdering;
  }

  /** Opens the terms, which may still be on their way. */
  async openTerms(): Promise<void> {
    if (this.isBusy) return;
    this.traits.track.terms();
    try {
      const data = await this.#loadTerms();
      if (this.isBusy || !this.isInFront) return;
      void appNavigator.open("/general_text", { title: translate(this.traits.texts.terms), data });
    } catch (error) {
      if (!this.signal.aborted)
        this.showToaster({ message: describeFailure(error).line, type: ToastType.error });
    }
  }

  /** Members prove who they are, then the order goes out, once. */
  async confirm(): Promise<void> {
    if (this.isBusy) return;
    if (!isMember()) {
      // Whoever signs in looks at the cart again first: it may be somebody else.
      await requestSignIn(appNavigator.currentRouteName);
      return;
    }
    if (await this.#hasOrderedBefore()) return;
    if (this.traits.hasCheck && !(await this.#checkMember())) return;
    if (this.isOrdering) return;
    this.traits.track.confirm();
    this.isOrdering = true;
    const { line, traits } = this;
    try {
      const points = await inTime(this.#points).catch(() => undefined);
      await orderOnce(line, points, () => traits.order(line));
    } catch (error) {
      // The loading layer goes before people are told: it would lie over what they have to answer.
      this.isOrdering = false;
      await this.#tellFailure(error);
      return;
    }
    logDebug("confirm cart success");
    announceWalletChange("other", line);
    this.leadOn(() => this.#thank(), { orLater: true });
  }

  /**
   * Leads on to the thanks. Until that page is there, the cart stays closed to a second order. Should it not come, the cart
   * goes all the same.
   */
  #thank(): void {
    this.traits.openThanks(this.line);
    this.leadOn(() => this.closePage(), { orLater: true });
  }

  /** People may be about to order again what has come through. As long as nobody knows, they can't. */
  async #hasOrderedBefore(): Promise<boolean> {
    this.isPreparing = true;
    try {
      const place = await findEarlierOrder();
      if (!place) return false;
      void leadToWallet("voucher_order_arrived", place);
    } catch (error) {
      reportFailure(error);
      void tellOpenOutcome(this.line);
    } finally {
      this.isPreparing = false;
    }
    return true;
  }

  #checkMember(): Promise<boolean> {
    return openMemberCheck(translate(this.traits.texts.title), (isPreparing) => {
      this.isPreparing = isPreparing;
    });
  }

  async #tellFailure(error: unknown): Promise<void> {
    reportFailure(error);
    if (await checkLogoutNeeded(error)) return;
    if (!isRefused(error)) {
      // Nobody comes back to a cart that may have been ordered.
      this.closePage();
      await tellOpenOutcome(this.line);
      return;
    }
    const message = this.traits.errorText(error);
    this.showToaster({ message, type: ToastType.error });
    trackVoucherError(message);
  }
}
