import { observer } from "mobx-react-lite";
import { resolveResourcePath } from "#/core/assets/resource_kit";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppImage } from "#/design/base/pictures/app_image";
import { ShimmerBox } from "#/design/base/pictures/shimmer_box";
import { RefreshLink } from "#/design/base/refresh/refresh_link";
import { textLook } from "#/design/base/tokens/text_look";
import { PromoCardStrip } from "#/design/cards/content/promo_card_strip";
import { HomeSectionHeading } from "#/pages/home/home_section_heading";
import { useCtrl } from "#/toolkit/entry_context";
import { translate } from "#/toolkit/translations";
import { HomePromotionsCtrl } from "./home_promotions_ctrl";
import { promotionLook, promotionOf } from "./promotion_look";
import styles from "./promotion_section.module.css";

export { HomePromotionsCtrl as PartCtrl };

export default observer(function HomePromotionsSection() {
  const promotions = useCtrl(HomePromotionsCtrl);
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
  const promotions = useCtrl(HomePromotionsCtrl);
  const { title, message } = promotions.failure ?? {
    title: translate("home_promo_empty_title"),
    message: translate("home_promo_empty_desc"),
  };
  return (
    <div className={styles.empty}>
      <AppImage source={resolveResourcePath("baggage_lady.webp")} width={80} height={80} />
      <div className={styles.texts}>
        <p style={textLook({ type: "b2" })}>{title}</p>
        {message && <p style={textLook({ type: "b3bk" })}>{message}</p>}
        {promotions.failure && <RefreshLink onTap={() => promotions.reload()} />}
      </div>
    </div>
  );
});
