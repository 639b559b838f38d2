import { colorFromToken } from "#/design/base/tokens/style_kit";
import { enumeration, type ValueOf } from "#/toolkit/enumeration";
import { CabinClass } from "#/travel/lists/cabins";

/** The tiers that count with all airlines of the alliance. */
const PassTierLevel = enumeration("PassTierLevel", "silver", "gold", "platinum");
type PassTierLevel = ValueOf<typeof PassTierLevel>;

const ALLIANCE_NAMES = { silver: "Amber", gold: "Vuzududu", platinum: "Jade" };

const levelOf = (tier = ""): PassTierLevel | undefined => PassTierLevel.byName(tier.toLowerCase());

export const hasAllianceTier = (tier: string | undefined): boolean => levelOf(tier) !== undefined;

/** What the alliance calls the tier; empty for others. */
export function allianceTierName(tier: string | undefined): string {
  const level = levelOf(tier);
  return level ? ALLIANCE_NAMES[level] : "";
}

export const allianceTierImage = (tier: string | undefined): string =>
  `alliance_${allianceTierName(tier).toLowerCase() || "zq"}.webp`;

/** The ground of a pass's header. */
export function passHeaderColor(tier: string | undefined, cabin: CabinClass | undefined): string {
  const level = levelOf(tier);
  if (level === "platinum" || cabin === CabinClass.businessSuite)
    return colorOr("gradient4.second", "#AC162C");
  if (level || cabin === CabinClass.business) return colorOr("gradient4.first", "#B0851E");
  return colorOr("primary1.base", "white");
}

/** The colour of a token, or another one: a set of colours may lack it, or have it without any colour. */
function colorOr(token: string, other: string): string {
  const color = colorFromToken(token);
  return color && color !== "#00000000" ? color : other;
}
