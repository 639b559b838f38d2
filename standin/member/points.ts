import type { MemberProfile } from "#/member/session/member_profile";
import type { Text } from "../home/local_content";

/** Points that a member has earned, or spent when they are below 0. */
export interface PointsMovement {
  readonly title: Text;
  readonly at: number;
  readonly type: "pelora" | "elite";
  readonly points: number;
  /** The direction of a booking that somebody has flown for these points. */
  readonly flight?: string;
  /** How many of the points no longer expire with the others: somebody has extended them, or they have expired. */
  settled?: number;
}

/** How many points of a type there are, all in all or since some time. */
export const sumOf = (
  movements: readonly PointsMovement[],
  type: PointsMovement["type"],
  since = 0,
): number =>
  movements.reduce((sum, each) => (each.type === type && each.at >= since ? sum + each.points : sum), 0);

/** The year for which elite points count, as it is when the airline opens: nine months of the current one are over. */
export function tierYear(yearsAgo = 0): { readonly from: Date; readonly to: Date } {
  const today = new Date();
  const [year, month] = [today.getFullYear() - yearsAgo, today.getMonth() - 9];
  return { from: new Date(year, month, 1), to: new Date(year + 1, month, 0) };
}

/** What the airline knows of a member's points. */
export interface PointsAccount {
  /** All points earned and spent, the newest first. */
  readonly movements: PointsMovement[];
  /** When the year began whose elite points count for the tier. It ends on the day that the profile names. */
  readonly tierYearFrom: number;
}

/** The elite points that count for a member's tier. */
export const tierPointsOf = ({ movements, tierYearFrom }: PointsAccount): number =>
  sumOf(movements, "elite", tierYearFrom);

/** What a profile tells of a member's points. */
export function pointsFields(member: PointsAccount): MemberProfile {
  const { movements } = member;
  const balance = String(sumOf(movements, "pelora"));
  return {
    PREF_AIR_FREQ_MILES_1_1: balance,
    award: balance,
    lifetimePoints: String(sumOf(movements, "elite")),
    eliteMiles: String(tierPointsOf(member)),
    peloraExpiryPoints: pointsToExpire(movements),
  };
}

/** Points live for three years. Since when they must have been earned to be valid in a month to come. */
export const validSince = (monthsFromNow = 0): Date => firstOfMonth(monthsFromNow - 36);

const firstOfMonth = (monthsFromNow: number): Date =>
  new Date(new Date().getFullYear(), new Date().getMonth() + monthsFromNow, 1);

/** Points that expire, month by month, as far as any fall due. */
const pointsToExpire = (movements: readonly PointsMovement[]): MemberProfile["peloraExpiryPoints"] => {
  const due = expiringPoints(movements);
  return due.slice(0, due.findLastIndex((points) => points > 0) + 1).map((points, months) => ({
    milesExpiryDate: firstOfMonth(months).toLocaleDateString("en-GB", { month: "long", year: "numeric" }),
    expiringPeloraMiles: String(points),
  }));
};

/** How many points expire in each month of a year, beginning with this one. */
export const expiringPoints = (movements: readonly PointsMovement[]): number[] =>
  Array.from({ length: 12 }, (_, months) => {
    const [from, to] = [validSince(months).getTime(), validSince(months + 1).getTime()];
    const due = pointsLeft(movements).filter(([{ at }]) => at >= from && at < to);
    return Math.round(due.reduce((sum, [, left]) => sum + left, 0));
  });

/** Extends the life of so many points, those that expire first before all others. */
export function extendPoints(movements: readonly PointsMovement[], points: number): void {
  let missing = points;
  for (const [movement, left] of pointsLeft(movements).reverse()) {
    const extended = Math.min(left, missing);
    movement.settled = (movement.settled ?? 0) + extended;
    missing -= extended;
  }
}

export const EXPIRED: Text = ["Expired points", "Points expirés"];

/** Takes the points away that have expired since somebody last looked. */
export function expirePoints(movements: PointsMovement[]): void {
  const old = pointsLeft(movements).filter(([{ at }]) => at < validSince().getTime());
  const points = Math.round(old.reduce((sum, [, left]) => sum + left, 0));
  for (const [movement] of old) movement.settled = movement.points;
  if (points) movements.unshift({ title: EXPIRED, at: Date.now(), type: "pelora", points: -points });
}

/** How many points of each movement would still expire. What was spent counts against all points alike. */
function pointsLeft(
  movements: readonly PointsMovement[],
): (readonly [movement: PointsMovement, left: number])[] {
  const earned = movements.filter(({ type, points }) => type === "pelora" && points > 0);
  const kept = movements.filter(({ title }) => title !== EXPIRED);
  const unspent = sumOf(kept, "pelora") / sumOf(earned, "pelora");
  return earned.map((movement) => [
    movement,
    Math.max(movement.points * unspent - (movement.settled ?? 0), 0),
  ]);
}
