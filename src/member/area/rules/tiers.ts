import { enumeration, type ValueOf } from "#/toolkit/enumeration";
import { translate } from "#/toolkit/translations";

/** The programme's tiers, from the lowest to the highest. */
export const PeloraTierLevel = enumeration("PeloraTierLevel", "blue", "silver", "gold", "platinum");
export type PeloraTierLevel = ValueOf<typeof PeloraTierLevel>;

const codes: Readonly<Record<string, PeloraTierLevel>> = {
  BLUE: "blue",
  SILV: "silver",
  GOLD: "gold",
  PLAT: "platinum",
};

/** The tier that a code stands for. Members without a known one are blue. */
export const tierFromCode = (code: string | null | undefined): PeloraTierLevel =>
  codes[code?.toUpperCase() ?? ""] ?? PeloraTierLevel.blue;

const tierTranslationKey = (tier: PeloraTierLevel): string => `pelora_tier_${tier}`;

export const nameOfTier = (tier: PeloraTierLevel): string => translate(tierTranslationKey(tier));

export const isHigherTier = (tier: PeloraTierLevel, than: PeloraTierLevel): boolean =>
  PeloraTierLevel.position(tier) > PeloraTierLevel.position(than);

/** The tiers of the alliance, which has its own. */
export const PeloraAllianceTier = enumeration("PeloraAllianceTier", "amber", "vuzududu", "jade");
export type PeloraAllianceTier = ValueOf<typeof PeloraAllianceTier>;

export const parseAllianceTier = (text: string | null | undefined): PeloraAllianceTier | undefined =>
  PeloraAllianceTier.byName(text?.toLowerCase());
