import { fillPath } from "#/core/addresses";
import { formatParsedDateText } from "#/core/dates/date_texts";
import { areaSettings } from "#/member/area/area_settings";
import { greetedName } from "#/member/session/member_name";
import type { MemberProfile } from "#/member/session/member_profile";
import { translate } from "#/toolkit/translations";
import { nameOfTier, PeloraTierLevel, tierFromCode } from "./tiers";

/** What a card says of its member. */
export interface MemberCardData {
  /** The number that scanners read, and people below the code. */
  readonly cardNumber: string;
  /** The member's name, with the title. */
  readonly name: string;
  readonly memberSinceYear: string;
  /** Until when the card is valid; empty when that can't be told. */
  readonly cardValidTill: string;
}

/** How a tier shows. */
export interface TierCardDisplay {
  readonly tier: PeloraTierLevel;
  readonly tierName: string;
  readonly cardImageUrl: string;
  /** The ground of the codes, a packaged picture. */
  readonly qrCardImage: string;
}

/** The code of the tier that a card shows. One that somebody was given comes before the one that they have earned. */
export const shownTierCode = (profile: MemberProfile): string =>
  profile.complementaryFfTier || profile.ffTier || "";

export const shownTier = (profile: MemberProfile): PeloraTierLevel => tierFromCode(shownTierCode(profile));

export const isPlatinumForLife = (profile: MemberProfile): boolean =>
  Boolean(profile.isLifetime) && shownTier(profile) === PeloraTierLevel.platinum;

export function buildMemberCardData(profile: MemberProfile): MemberCardData {
  const { enrolmentDate, expireDateOnCard } = profile;
  return {
    cardNumber: `${profile.PREF_AIR_FREQ_AIRLINE_1_1 ?? ""}${profile.USER_ID ?? ""}`,
    name: greetedName(profile),
    memberSinceYear: formatParsedDateText(enrolmentDate, "yyyy"),
    cardValidTill: isPlatinumForLife(profile)
      ? translate("pelora_status_lifetime")
      : formatParsedDateText(expireDateOnCard, "MM/yyyy"),
  };
}

const qrCardImages: Readonly<Record<PeloraTierLevel, string>> = {
  blue: "pelora_qr_blue.webp",
  silver: "pelora_qr_silver.webp",
  gold: "pelora_qr_gold.webp",
  platinum: "pelora_qr_plat.webp",
};

export function buildTierCardDisplay(profile: MemberProfile): TierCardDisplay {
  const tier = shownTier(profile);
  return {
    tier,
    tierName: nameOfTier(tier),
    cardImageUrl: profile.cardImageUrl || defaultCardImageUrl(tier, Boolean(profile.isSpecialCard)),
    qrCardImage: qrCardImages[tier],
  };
}

const CARD_PICTURE = `${areaSettings.cardPictures}/content/dam/kvr/mobile_app/{0}`;
const BENEFIT_PICTURE = `${areaSettings.benefitPictures}/content/dam/kvr/mobile_app/pelora/pelora_benefit_{0}.png`;

const defaultCardImageUrl = (tier: PeloraTierLevel, isSpecialCard: boolean): string =>
  fillPath(CARD_PICTURE, `${tier}${isSpecialCard ? "_special" : ""}.png`);

/** What a tier brings, as a picture. Platinum for life has its own. */
export const benefitImageUrl = (tier: PeloraTierLevel, isLifetime: boolean): string =>
  fillPath(BENEFIT_PICTURE, isLifetime && tier === PeloraTierLevel.platinum ? "platinumlifetime" : tier);
