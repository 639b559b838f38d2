import { computed, observable, observableRef } from "mobx";
import { observer } from "mobx-react-lite";
import { trackButtonTap } from "#/analytics/tracking";
import { resolveResourcePath } from "#/core/assets/resource_kit";
import { logDebug } from "#/core/report/app_log";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppImage } from "#/design/base/pictures/app_image";
import { ShimmerBox } from "#/design/base/pictures/shimmer_box";
import { textLook } from "#/design/base/tokens/text_look";
import { PromoCardStrip } from "#/design/cards/content/promo_card_strip";
import { HomePartCtrl } from "#/pages/home/home_part";
import { HomeSectionHeading } from "#/pages/home/home_section_heading";
import { useCtrl } from "#/toolkit/entry_context";
import { appNavigator } from "#/toolkit/navigator";
import { translate } from "#/toolkit/translations";
import { fetchPromoBanners, type PromoBannersResponse } from "./promo_banners";
import { openPromotion, type PromoContentCard, toPromoContentCard } from "./promo_content_card";
import { promotionLook, promotionOf } from "./promotion_look";
import styles from "./promotion_section.module.css";

/** The others are in the list. */
const MOST_ON_HOME = 6;

export class PartCtrl extends HomePartCtrl {
  readonly data = "network";
  @observable accessor isLoaded = false;
  @observableRef accessor #promos: PromoBannersResponse = {};
  readonly #loads = this.latestRun();

  @computed get cards(): readonly PromoContentCard[] {
    return (this.#promos.listing ?? []).slice(0, MOST_ON_HOME).map(toPromoContentCard);
  }

  async reload(): Promise<boolean> {
    const signal = this.#loads.start();
    try {
      this.#promos = await fetchPromoBanners(signal);
    } catch (error) {
      if (signal.aborted) return true;
      logDebug("homepage promotion list", error);
      this.isLoaded = true;
      return false;
    }
    this.isLoaded = true;
    return true;
  }

  openList(): Promise<unknown> {
    trackButtonTap("Promotion Section View All", "/home");
    return appNavigator.open("/promotion_list_page", { promos: this.#promos });
  }

  open(card: PromoContentCard): Promise<unknown> {
    trackButtonTap(card.title ?? "", "/home");
    return openPromotion(card);
  }
}

export default observer(function HomePromotionsSection() {
  const promotions = useCtrl(PartCtrl);
  const { cards, isLoaded } = promotions;
  return (
    <section className={styles.section} aria-busy={!isLoaded}>
      <HomeSectionHeading text={translate("home_promotion")}>
        {cards.length > 0 && (
          <TapArea onTap={() => promotions.openList()}>
            <span style={textLook({ type: "b2", color: "primary1.base" })}>
              {translate("home_promotion_view_all")}
            </span>
          </TapArea>
        )}
      </HomeSectionHeading>
      {cards.length > 0 && (
        <PromoCardStrip
          {...promotionLook()}
          width="70vw"
          pictureHeight="40vw"
          items={cards.map((card) => ({ ...promotionOf(card), card }))}
          onTap={(_, { card }) => promotions.open(card)}
        />
      )}
      {!cards.length && (isLoaded ? <HomePromotionsEmpty /> : <HomePromotionsPlaceholder />)}
    </section>
  );
});

const HomePromotionsPlaceholder = observer(function HomePromotionsPlaceholder() {
  return (
    <div className={styles.waiting}>
      <ShimmerBox width="70vw" height="40vw" radius={10} />
      {["60vw", "66vw", "30vw"].map((width) => (
        <ShimmerBox key={width} width={width} height={20} />
      ))}
    </div>
  );
});

const HomePromotionsEmpty = observer(function HomePromotionsEmpty() {
  return (
    <div className={styles.empty}>
      <AppImage source={resolveResourcePath("baggage_lady.webp")} width={80} height={80} />
      <div className={styles.texts}>
        <p style={textLook({ type: "b2" })}>{translate("home_promo_empty_title")}</p>
        <p style={textLook({ type: "b3bk" })}>{translate("home_promo_empty_desc")}</p>
      </div>
    </div>
  );
});
