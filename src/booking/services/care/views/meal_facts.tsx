import type { ReactNode } from "react";
import { totalOf } from "#/booking/model/service_prices";
import type { ServicePrice } from "#/booking/model/services_catalogue";
import type { ServicePageCtrl } from "#/booking/services/service_page_ctrl";
import { AppImage } from "#/design/base/pictures/app_image";
import { translate } from "#/toolkit/translations";
import styles from "./meal_facts.module.css";

// Pictures and prices of meals aren't components, since a menu has many of both.

/** The picture of a meal. Without a source, its place is empty. */
export const mealPicture = (source: string): ReactNode => (
  <span className={styles.picture}>
    {source && <AppImage source={source} width="100%" height="100%" fit="cover" />}
  </span>
);

/** The price of one portion for the passenger. */
export function mealPrice(page: ServicePageCtrl, price: ServicePrice | undefined): ReactNode {
  const { total, originalTotal, currencyCode } = totalOf([price]);
  return (
    <span className={styles.price}>
      {originalTotal !== undefined && <s>{page.amountText(originalTotal, currencyCode)}</s>}
      <b>
        {total === 0
          ? translate("booking_special_dietary_free_charge")
          : page.amountText(total, currencyCode)}
      </b>
    </span>
  );
}
