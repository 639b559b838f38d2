import { observer } from "mobx-react-lite";
import { AppPage } from "#/design/base/page/app_page";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { PromoCardButton } from "#/design/cards/content/promo_card_strip";
import { TabbedPagesView } from "#/design/cards/tabs/tabbed_pages_view";
import { useCtrl } from "#/toolkit/entry_context";
import type { Provide } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import { openPromotion, type PromoContentCard } from "./promo_content_card";
import { PromotionListCtrl } from "./promotion_list_ctrl";
import styles from "./promotion_list_page.module.css";
import { promotionLook, promotionOf } from "./promotion_look";

export const provide: Provide<"/promotion_list_page"> = (scope, shown) =>
  scope.provide(PromotionListCtrl, () => new PromotionListCtrl(shown));

export default observer(function PromotionListPage() {
  const list = useCtrl(PromotionListCtrl);
  const { categories = [], failure } = list;
  const title = translate("home_promotion");
  return (
    <AppPage
      title={title}
      loading={!list.categories}
      failure={failure && { ...failure, onRetry: () => list.load() }}
      selfScrolling
    >
      <TabbedPagesView
        label={title}
        tabs={categories.map(({ label }) => ({ label, name: label }))}
        tabPages={categories.map(({ label, cards }) =>
          cards.length ? <CardList key={label} cards={cards} /> : <NoCards key={label} />,
        )}
      />
    </AppPage>
  );
});

const CardList = observer(function CardList({ cards }: { cards: readonly PromoContentCard[] }) {
  return (
    <ul className={styles.cards}>
      {cards.map((card, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: nothing else tells two promotions apart
        <li key={place}>
          <PromoCardButton
            look={{ ...promotionLook(), pictureHeight: "50vw", cornerRadius: 20 }}
            item={promotionOf(card)}
            label={card.title}
            onTap={() => openPromotion(card)}
          />
        </li>
      ))}
    </ul>
  );
});

const NoCards = observer(function NoCards() {
  const title = translate("promotion_list_empty_title");
  return (
    <div className={styles.empty}>
      <AppSvgIcon name="promotion_empty" size={130} label={title} />
      <p className={styles.title}>{title}</p>
      <p className={styles.subtitle}>{translate("promotion_list_empty_subtitle")}</p>
    </div>
  );
});
