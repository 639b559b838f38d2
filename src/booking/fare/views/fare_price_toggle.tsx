import { observer } from "mobx-react-lite";
import { effectivePrice, formatPrice } from "#/booking/fare/rules/fare_prices";
import type { BookingDictionaries } from "#/booking/model/dictionaries";
import type { PriceBreakdown } from "#/booking/model/prices";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { LinkedText } from "#/design/base/texts/linked_text";
import { ownText } from "#/toolkit/own_text";
import { translate } from "#/toolkit/translations";
import styles from "./fare_price_toggle.module.css";

interface Props {
  /** The lowest price for one traveller. */
  price: PriceBreakdown | undefined;
  dictionaries: BookingDictionaries | undefined;
  isExpanded: boolean;
  onToggle: () => unknown;
}

/** The button with the price from which a flight can be had. It opens and closes the choice of the flight's fares. */
export const FarePriceToggle = observer(function FarePriceToggle(toggle: Props) {
  const { price, dictionaries, isExpanded } = toggle;
  const current = effectivePrice(price);
  const formatted = formatPrice(current, dictionaries, { showsCurrency: false });
  return (
    <div className={styles.toggle}>
      <button
        type="button"
        className={styles.button}
        aria-label={ownText`Select fare family with price ${formatPrice(current, dictionaries)}`}
        aria-expanded={isExpanded}
        onClick={toggle.onToggle}
      />
      <div className={styles.price} aria-hidden>
        {current && (
          <span className={styles.from}>
            {translate("booking_fare_selection_card_from_price", { currency: current.currencyCode ?? "" })}{" "}
            {price?.discount?.amount !== undefined && (
              <s>{formatPrice(price.original, dictionaries, { showsCurrency: false })}</s>
            )}
          </span>
        )}
        <LinkedText
          text={translate("booking_fare_selection_card_current_price")}
          spans={[{ key: "price", text: formatted, style: { type: "h5b", color: "primary1.base" } }]}
          style={{ type: "b3bk" }}
        />
      </div>
      <AppSvgIcon name="chevron_down" size={20} color="primary1.base" className={styles.chevron} />
    </div>
  );
});
