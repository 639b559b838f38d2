import { resolveResourcePath } from "#/core/assets/resource_kit";
import { AppImage } from "#/design/base/pictures/app_image";
import type { PromoCardLook, Promotion } from "#/design/cards/content/promo_card_view";
import type { PromoContentCard } from "./promo_content_card";

/** The look that the cards of the home page and of the list have in common. */
export const promotionLook = (): Omit<PromoCardLook, "pictureHeight"> => ({
  borderColour: "neutral2.light",
  tintColours: ["gradient1.first", "gradient2.second"],
  centreView: <AppImage source={resolveResourcePath("placeholder_img.webp")} />,
  backdropColours: ["gradient1.first", "gradient1.second", "gradient1.third"],
  titleStyle: { type: "b2b", color: "primary2.base" },
  descriptionStyle: { type: "b3", color: "primary2.base" },
  linkStyle: { type: "b2", color: "primary1.base" },
  bottomPadding: 20,
});

export const promotionOf = (card: PromoContentCard): Promotion => ({
  pictureUrl: card.thumbImage ?? "",
  title: card.title,
  description: card.shortDescription,
  linkText: card.buttonLabel,
});
