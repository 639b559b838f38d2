import type { CoBrandCard } from "#/member/session/member_profile";

/** Keys of what people read of their co-branded card. */
export interface CoBrandTexts {
  readonly caption: string;
  readonly description: string;
}

const SUPPLEMENTARY = "S";

export function findCoBrandTexts(cards: readonly CoBrandCard[] = []): CoBrandTexts | undefined {
  if (cards.some(({ isPrinciple }) => isPrinciple)) {
    return {
      caption: "pelora_corvessa_primary_caps_title",
      description: "pelora_corvessa_holder_bottom_sheet_desc",
    };
  }
  if (cards.length !== 1 || cards[0]?.cardType !== SUPPLEMENTARY) return undefined;
  return {
    caption: "pelora_corvessa_supplementary_caps_title",
    description: "pelora_corvessa_supplementary_bottom_sheet_desc",
  };
}
