import { appNavigator } from "#/toolkit/navigator";
import type { PromoBannerItem } from "./promo_banners";

/** A promotion as lists show it. */
export interface PromoContentCard {
  readonly title?: string | undefined;
  readonly shortDescription?: string | undefined;
  /** The whole text: HTML when it begins with "<". */
  readonly longDescription?: string | undefined;
  readonly thumbImage?: string | undefined;
  readonly buttonLabel?: string | undefined;
  readonly cardLink?: string | undefined;
  readonly category?: string | undefined;
}

/** The card of a promotion. One that leads nowhere has no button either. */
export const toPromoContentCard = (promotion: PromoBannerItem): PromoContentCard => {
  const { title, description = "", image, path, ctaText } = promotion;
  return {
    title,
    shortDescription: wordsOf(description),
    longDescription: description,
    thumbImage: image,
    ...(path && { buttonLabel: ctaText, cardLink: `${path}${path.includes("?") ? "&" : "?"}empty` }),
  };
};

/** Shows a promotion whole. */
export const openPromotion = (card: PromoContentCard): Promise<unknown> =>
  appNavigator.open("/detail_page", {
    pageTitle: card.title ?? "",
    title: card.title ?? "",
    ctaLabel: card.buttonLabel ?? "",
    content: card.longDescription ?? "",
    imagePath: card.thumbImage ?? "",
    ctaValue: { action: "browser", link: card.cardLink },
    showTargetedAdvert: false,
  });

/**
 * A text without its markup, for the few lines that a card has. The markup is only read: nothing in it runs, loads or is drawn.
 */
function wordsOf(text: string): string {
  if (!text.startsWith("<")) return text;
  const apart = text.replace(/<\/?(p|div|br|li|h\d|t[dhr])\b/gi, " $&");
  const { body } = new DOMParser().parseFromString(apart, "text/html");
  for (const code of body.querySelectorAll("script, style")) code.remove();
  // No-break spaces stay: in French, a colon goes with its word.
  return (body.textContent ?? "").replace(/[ \t\r\n]+/g, " ").trim();
}
