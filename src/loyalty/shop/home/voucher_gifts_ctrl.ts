import { observableRef, runInAction } from "mobx";
import { reportFailure } from "#/core/http/api_error";
import { describeFailure } from "#/core/http/describe_failure";
import { isRefused } from "#/core/http/is_refused";
import { lacksItems } from "#/core/records";
import { logDebug } from "#/core/report/app_log";
import { showLoadingDuring } from "#/design/base/panels/show_loading_during";
import { trackVoucherDetails } from "#/loyalty/shop/voucher_actions";
import type { VoucherShop } from "#/loyalty/shop/voucher_shop";
import { claimAssignedVouchers, getActiveVouchers, getGifts } from "#/loyalty/vouchers/calls/voucher_calls";
import type { ActiveVoucherDetail } from "#/loyalty/vouchers/records/owned_vouchers";
import type { VoucherCatalogueItem } from "#/loyalty/vouchers/records/voucher_catalogue";
import { tellOpenOutcome } from "#/loyalty/vouchers/spending";
import { trackVoucherError, trackVoucherTap } from "#/loyalty/vouchers/voucher_tracking";
import { onWalletChange } from "#/loyalty/vouchers/wallet_changes";
import { takeOwnedVoucher, takeVouchers } from "#/loyalty/wallet/use/take_vouchers";
import { membershipNumber, pointsBalance, tierCode } from "#/member/session/profile_readers";
import { checkLogoutNeeded } from "#/member/session/session_expired";
import { SessionManager } from "#/member/session/session_manager";
import { onNetworkChange } from "#/platform/network";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { appNavigator } from "#/toolkit/navigator";
import { ToastType } from "#/toolkit/toaster";
import { addBuiltInTexts, translate } from "#/toolkit/translations";
import claimTexts from "./claim_built_in_texts";
import { type ClaimableVoucher, claims, joinClaimables } from "./claimable_voucher";
import { showClaimed } from "./show_claimed";

addBuiltInTexts(claimTexts);

const HOME = "/zqvoucher";

/**
 * The vouchers that the airline has given to the member, who claims each of them once and can use it then.
 *
 * After a claim that has failed, only the airline knows whether the voucher is still to be claimed. So they are read anew then, and
 * as long as that hasn't worked, again before the next claim is sent.
 */
export class VoucherGiftsCtrl extends BaseCtrl {
  /** The vouchers that the airline has given to the member. Nothing before they have been read. Guests have none. */
  @observableRef accessor vouchers: readonly ClaimableVoucher[] | undefined;
  readonly #shop: VoucherShop;
  readonly #reading = this.latestRun();
  /** How many claims had failed when the airline was asked for these vouchers. Nothing before they have come. */
  #failuresKnown: number | undefined;
  /** Whether some of the airline's answer couldn't be read. */
  #lacksSome = false;

  constructor(shop: VoucherShop) {
    super();
    this.#shop = shop;
  }

  override onStart(): void {
    this.own(onWalletChange((change) => void (change === "used" && this.#readAgain())));
    this.own(onNetworkChange((isUp) => void (isUp && this.#showWhatIsLeft())));
  }

  override onShownAgain(): void {
    this.#showWhatIsLeft();
  }

  /**
   * Finds out which vouchers are left, where that isn't certain. People may have read that nobody knows how their claim ended,
   * and have found its voucher among their own. Or no vouchers have come yet.
   */
  #showWhatIsLeft(): void {
    if (!this.#isCertain && !claims.underWay.size) void this.#readAgain();
  }

  get #isCertain(): boolean {
    return this.#failuresKnown === claims.failed;
  }

  /** Asks the airline for the vouchers. An answer that was asked for earlier comes too late then, and counts no more. */
  async read(): Promise<void> {
    const signal = this.#reading.start();
    const { profile } = SessionManager;
    if (!pointsBalance(profile)) {
      this.vouchers = undefined;
      return;
    }
    if (!this.vouchers) this.#failuresKnown = undefined;
    const failures = claims.failed;
    // The answer knows of claims that have ended by now, but perhaps not of those that end while it is on its way.
    const endedBefore = new Set(this.vouchers?.filter(({ claimed }) => claimed));
    const underWay = [...claims.underWay].flatMap(([voucher, member]) =>
      member === membershipNumber(profile) ? [voucher] : [],
    );
    const wish = { tier: tierCode(profile), market: this.#shop.market.code };
    const hasSome = this.vouchers?.some(({ claimed }) => !claimed) ?? false;
    try {
      const { catalogueItems } = (await getGifts(wish, { hasSome, signal })).data;
      if (signal.aborted) return;
      const known = new Set([...underWay, ...(this.vouchers ?? [])]);
      this.vouchers = joinClaimables(
        catalogueItems,
        [...known].filter((voucher) => !endedBefore.has(voucher)),
      );
      this.#failuresKnown = failures;
      this.#lacksSome = lacksItems(catalogueItems);
    } catch (error) {
      if (!signal.aborted) throw error;
    }
  }

  #readAgain = (): Promise<void> => this.read().catch(reportFailure);

  /** Claims a voucher, once, or leads to one that has been claimed. */
  async claimOrUse(voucher: ClaimableVoucher): Promise<void> {
    const place = { subSection: `sku: ${voucher.item.id ?? ""}` };
    if (voucher.claimed) {
      trackVoucherTap("Click use Now", HOME, place);
      const { registryIds, voucherType: type, isScanned } = voucher;
      if (registryIds.length === 1 && !isScanned) await takeVouchers({ registryIds, type });
      else await this.#takeOwned(voucher);
      return;
    }
    if (voucher.claiming) return;
    voucher.claiming = true;
    const member = membershipNumber(SessionManager.profile);
    claims.underWay.set(voucher, member);
    const isClaimed = await this.#claim(voucher).finally(() => {
      voucher.claiming = false;
      claims.underWay.delete(voucher);
    });
    trackVoucherTap("Claim Now", HOME, place);
    // Somebody else may look at the page by now.
    const isSame = member === membershipNumber(SessionManager.profile);
    if (isClaimed && isSame) this.leadOn(() => void showClaimed(voucher.quantity));
  }

  /** Uses a claimed voucher as from the wallet: there, people choose among several copies, and scan what has to be scanned. */
  async #takeOwned({ item, registryIds }: ClaimableVoucher): Promise<void> {
    const owned = registryIds.length
      ? await showLoadingDuring(findOwned(item, registryIds, this.signal)).catch(reportFailure)
      : undefined;
    this.leadOn(() => {
      if (owned) void takeOwnedVoucher(owned);
      else void appNavigator.open("/zqvoucher_my_page", { categories: item.categories });
    });
  }

  async #claim(voucher: ClaimableVoucher): Promise<boolean> {
    if (!this.#isCertain && !(await this.#isLeft(voucher))) return false;
    voucher.isSent = true;
    try {
      const order = { id: voucher.item.id ?? "", quantity: voucher.quantity };
      const { data } = await claimAssignedVouchers({ data: { orders: [order] } });
      logDebug("confirm cart success");
      runInAction(() => {
        voucher.registryIds = data.registryIds ?? [];
        voucher.voucherType = data.voucherType ?? "";
        voucher.isScanned = data.isQRValidation ?? false;
        voucher.claimed = true;
      });
      return true;
    } catch (error) {
      claims.failed++;
      voucher.isSent = !isRefused(error);
      await this.#tellFailedClaim(error, voucher.item);
      return false;
    }
  }

  /** Whether a voucher is still to be claimed. Asks the airline, and tells people when it has gone, or nobody can say. */
  async #isLeft(voucher: ClaimableVoucher): Promise<boolean> {
    await this.#readAgain();
    const isThere = this.vouchers?.includes(voucher) ?? false;
    if (this.#isCertain && isThere) return true;
    if (this.#isCertain && !this.#lacksSome) this.#tellGone();
    else this.showToaster({ message: describeFailure(undefined).line, type: ToastType.error });
    return false;
  }

  /** Tells people that a voucher has gone. It has been claimed elsewhere, or by a claim whose answer got lost. */
  #tellGone(): void {
    this.showToaster({ message: translate("voucher_gift_gone"), type: ToastType.neutral });
  }

  async #tellFailedClaim(error: unknown, { categories }: VoucherCatalogueItem): Promise<void> {
    reportFailure(error);
    if (await checkLogoutNeeded(error)) return;
    void this.#readAgain();
    if (!isRefused(error)) {
      void tellOpenOutcome({ categories });
      return;
    }
    const message = describeFailure(error, { inOwnWords: true }).line;
    this.showToaster({ message, type: ToastType.error });
    trackVoucherError(message);
  }

  /** Shows a voucher in full. From there, too, people can claim or use it. */
  async open(voucher: ClaimableVoucher): Promise<void> {
    const { item, claimed } = voucher;
    trackVoucherDetails(item);
    const gift = claimed ? "claimed" : "unclaimed";
    const isWanted = await appNavigator.open("/zqvoucher_details_page", { voucher: item, gift });
    if (!isWanted) return;
    // A claim that was under way may have ended meanwhile. Nobody who wants to claim a voucher is asked to use it.
    if (voucher.claimed) await (claimed ? this.claimOrUse(voucher) : showClaimed(voucher.quantity));
    else {
      // The vouchers may have been read anew meanwhile.
      const isSame = (other: ClaimableVoucher) => other.item.id === item.id && !other.claimed;
      const current = this.vouchers?.includes(voucher) ? voucher : this.vouchers?.find(isSame);
      await (current ? this.claimOrUse(current) : this.#tellGone());
    }
  }
}

/** Finds a claimed voucher as it lies in the wallet, with all its copies. */
async function findOwned(
  { name }: VoucherCatalogueItem,
  copies: readonly number[],
  signal: AbortSignal,
): Promise<ActiveVoucherDetail | undefined> {
  const { data } = await getActiveVouchers({ limit: 50, search: name }, signal);
  return data.vouchers.find(({ registry }) => registry.some(({ id }) => copies.includes(id)));
}
