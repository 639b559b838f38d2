import { randomUUID } from "node:crypto";
import type { PointServiceOrderRequest } from "#/loyalty/points/records/point_service_orders";
import { type Browser, slot } from "../core/browsers";
import { fail } from "../core/failure";
import type { Text } from "../home/local_content";
import { compactDate } from "../member/dates";
import { type Member, memberWithNumber } from "../member/members";
import { extendPoints, type PointsMovement, tierPointsOf, tierYear } from "../member/points";
import { type Tier, tierFields, tierReached } from "../member/tiers";
import { formerPurchases } from "./former_purchases";
import { nominations } from "./nominations";
import { productsFor, REACTIVATED } from "./point_products";

/** An order of points. It remembers who has ordered how many of what. */
export interface PointOrder {
  readonly id: string;
  readonly ppId: string;
  readonly authCode: string;
  readonly invoiceNumber: string;
  readonly memberId: string;
  readonly slug: string;
  readonly quantity: number;
  readonly beneficiaryId?: string | undefined;
  readonly amount: string;
  readonly currency: string;
  readonly at: number;
  status: string;
}

const formerOrders = (): PointOrder[] =>
  formerPurchases().map((purchase, place, { length }) => ({
    ...numbersOf(length - place),
    ...purchase,
    slug: "buy-points",
  }));

/** All orders of points, the newest first. */
export const pointOrders = slot(formerOrders);

const numbersOf = (count: number) => ({
  id: `PO-${100_000 + count}`,
  invoiceNumber: `INV-${700_000 + count}`,
  authCode: randomUUID(),
  ppId: randomUUID(),
});

export function createOrder(
  browser: Browser,
  member: Member,
  slug: string,
  { code, sku, quantity, beneficiaryId }: PointServiceOrderRequest,
): PointOrder {
  const product = productsFor(slug, member).find((each) => each.code === code && each.sku === sku);
  const { minimum = 0, maximum = 0, steps } = product?.valueRange ?? {};
  // Tier points have a highest balance, all others a largest order.
  const held = slug === "buy-tier-points" ? tierPointsOf(member) : 0;
  if (!product || quantity < minimum || held + quantity > maximum || quantity % (steps ?? 1))
    fail(400, "400001", "Nothing like that is on offer");
  if (slug === "gift-points" && !memberWithNumber(browser, beneficiaryId))
    fail(400, "400011", "Nobody has this membership number");
  const isNominee = browser
    .memory(nominations)
    .some(({ by, whom }) => by === member.profile.USER_ID && whom === beneficiaryId);
  if (slug === "transfer-points" && !isNominee) fail(400, "400011", "This member isn't a nominee");
  const all = browser.memory(pointOrders);
  const { currency = "", unitPrice } = product.rates?.[0] ?? {};
  const order: PointOrder = {
    ...numbersOf(all.length + 1),
    memberId: member.id,
    slug,
    quantity,
    beneficiaryId,
    amount: (quantity * Number(unitPrice?.current)).toFixed(2),
    currency,
    at: Date.now(),
    status: "pending",
  };
  all.unshift(order);
  return order;
}

/** Brings what has been paid for. Each order does so once. */
export function completeOrder(browser: Browser, member: Member, order: PointOrder): void {
  if (order.status === "completed") return;
  order.status = "completed";
  const { slug, quantity } = order;
  const add = (title: Text, to = member, type: PointsMovement["type"] = "pelora") =>
    to.movements.unshift({ title, at: Date.now(), type, points: quantity });
  if (slug === "gift-points")
    add(["A gift of points", "Points offerts"], memberWithNumber(browser, order.beneficiaryId));
  else if (slug === "transfer-points") {
    const title: Text = ["Points given to a nominee", "Points transférés à un bénéficiaire"];
    member.movements.unshift({ title, at: Date.now(), type: "pelora", points: -quantity });
    add(["Points from a sponsor", "Points d'un parrain"], memberWithNumber(browser, order.beneficiaryId));
  } else if (slug === "extend-points") extendPoints(member.movements, quantity);
  else if (slug === "reactivate-points") add(REACTIVATED);
  else if (slug === "buy-points") add(["Bought points", "Points achetés"]);
  else {
    add(["Bought elite points", "Points élite achetés"], member, "elite");
    const { profile } = member;
    const total = tierPointsOf(member) + Number(profile.tepCarryForwardAmount);
    const tier = tierReached(total, (profile.ffTier ?? "BLUE") as Tier);
    // The card of a tier that somebody has reached lasts until the end of the next year.
    const card = tier !== profile.ffTier && { expireDateOnCard: compactDate(tierYear(-1).to) };
    Object.assign(profile, tierFields(tier), card);
  }
}
