import { observer } from "mobx-react-lite";
import { type ReactNode, useEffect, useState } from "react";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { TitleContext, useEntry } from "#/toolkit/entry_context";
import HomeBanners from "./banners/home_banners";
import { HomeBannersCtrl } from "./banners/home_banners_ctrl";
import { InAppBannerView, openInAppBanner } from "./banners/in_app_banner";
import { InAppBannerCtrl } from "./banners/in_app_banner_ctrl";
import { DetailCtrl } from "./details/detail_ctrl";
import DetailPage from "./details/detail_page";
import GeneralTextPage from "./details/general_text_page";
import styles from "./home_offers_gallery.module.css";
import { HomePromotionsCtrl } from "./promotions/home_promotions_ctrl";
import { PromotionListCtrl } from "./promotions/promotion_list_ctrl";
import PromotionListPage from "./promotions/promotion_list_page";
import PromotionSection from "./promotions/promotion_section";

const message = {
  pageTitle: "Winter sun",
  title: "Return flights from £119",
  content: '<p>Travel until 31 March.</p><p>Read our <a href="https://www.example.com">terms</a>.</p>',
  imagePath: "https://www.example.com/nowhere.webp",
  ctaLabel: "Find a flight",
  ctaValue: { action: "bookaflight" },
  showMenu: true,
};

const lifestyles = [
  {
    title: "Dinner with a view",
    shortDescription: "The starter is on us.",
    category: "eats",
    buttonLabel: "Go",
  },
  { title: "Museums after dark", category: "shop" },
];

const display = {
  primaryMessage: "A new lounge in Singapore",
  secondaryMessage: "Showers, quiet rooms and breakfast from five in the morning.",
  ctaText: "Look inside",
};

/** What the airline has to offer, as the stand-in's switches have it. */
export default observer(function HomeOffersGallery() {
  const { scope } = useEntry();
  const [[banners, promotions]] = useState(() => {
    scope.provide(HomeBannersCtrl, () => new HomeBannersCtrl());
    scope.provide(HomePromotionsCtrl, () => new HomePromotionsCtrl());
    scope.provide(PromotionListCtrl, () => new PromotionListCtrl({ lifestyles }));
    scope.provide(DetailCtrl, () => new DetailCtrl(message));
    scope.provide(InAppBannerCtrl, () => new InAppBannerCtrl({ display }, undefined));
    return [scope.find(HomeBannersCtrl), scope.find(HomePromotionsCtrl)] as const;
  });
  useEffect(() => void Promise.all([banners.reload(), promotions.reload()]), [banners, promotions]);
  const phones: Readonly<Record<string, ReactNode>> = {
    List: <PromotionListPage />,
    Details: <DetailPage {...message} />,
    Advert: <DetailPage {...message} ctaLabel="" showTargetedAdvert />,
    Text: <GeneralTextPage title="Terms" data={message.content} />,
    "Full screen": <InAppBannerView />,
  };
  return (
    <div className={styles.examples}>
      <HomeBanners />
      <PromotionSection />
      {["manual", "auto", "auto_no_close"].map((type) => (
        <AppSecondaryButton
          key={type}
          label={`Fill the screen: ${type.replaceAll("_", " ")}`}
          onPress={() =>
            openInAppBanner({ display: { ...display, action: { type, durationSeconds: 3 } } }, [])
          }
        />
      ))}
      {Object.entries(phones).map(([name, phone]) => (
        <TitleContext key={name} value={`example ${name}`}>
          <section className={styles.phone} aria-label={name}>
            {phone}
          </section>
        </TitleContext>
      ))}
    </div>
  );
});
