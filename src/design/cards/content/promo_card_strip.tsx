import { observer } from "mobx-react-lite";
import { usePress } from "#/design/base/buttons/use_press";
import { cssSize, type Size } from "#/design/base/pictures/css_values";
import styles from "./promo_card_strip.module.css";
import { type PromoCardLook, PromoCardView, type Promotion } from "./promo_card_view";

interface Props<Item extends Promotion> extends PromoCardLook {
  width: Size;
  items: readonly Item[];
  onTap: (place: number, item: Item) => unknown;
}

/** Promotions side by side. */
export const PromoCardStrip = observer(function PromoCardStrip<Item extends Promotion>(strip: Props<Item>) {
  const { items, onTap, width, ...look } = strip;
  return (
    <ul className={styles.strip}>
      {items.map((item, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: nothing else tells two promotions apart
        <li key={place} style={{ inlineSize: cssSize(width) }}>
          <PromoCardButton look={look} item={item} onTap={() => onTap(place, item)} />
        </li>
      ))}
    </ul>
  );
});

/** A promotion that opens. */
export const PromoCardButton = observer(function PromoCardButton(button: {
  look: PromoCardLook;
  item: Promotion;
  /** What a screen reader says in place of all that stands on the card. */
  label?: string | undefined;
  onTap: () => unknown;
}) {
  const { pictureUrl, title, description, linkText } = button.item;
  const { busy, press } = usePress(button.onTap);
  return (
    <button
      type="button"
      className={styles.button}
      aria-label={button.label}
      aria-disabled={busy || undefined}
      onClick={press}
    >
      <PromoCardView
        {...button.look}
        pictureUrl={pictureUrl}
        title={title}
        description={description}
        linkText={linkText}
      />
    </button>
  );
});
