import { observer } from "mobx-react-lite";
import { typeText } from "#/booking/confirmation/rules/passenger_texts";
import { BookingBundleSelectionCtrl } from "#/booking/extras/bundles/booking_bundle_selection_ctrl";
import type { BundleCard, BundlePassengerRow } from "#/booking/extras/bundles/rules/bundle_cards";
import { totalOf } from "#/booking/services/rules/service_prices";
import { DiscountTag } from "#/booking/services/views/discount_tag";
import { UnavailableServiceNotice } from "#/booking/services/views/unavailable_service_notice";
import { ExpandablePanel } from "#/design/cards/panels/expandable_panel";
import { CheckRow } from "#/design/forms/fields/check_row";
import { useCtrl } from "#/toolkit/entry_context";
import { translate } from "#/toolkit/translations";
import styles from "./bundle_card_view.module.css";

/** What a bundle costs everybody on one way. */
export const BundleCardView = observer(function BundleCardView({ card }: { card: BundleCard }) {
  const page = useCtrl(BookingBundleSelectionCtrl);
  const { key, routeLabel, discountPercent, rows, serviceIds } = card;
  const description = page.args.bundleDescription;
  return (
    <section className={styles.card}>
      <ExpandablePanel
        panelKey={`bundle ${key}`}
        initiallyExpanded
        titleBuilder={() => (
          <span className={styles.title}>
            <b>{routeLabel}</b>
            <DiscountTag percent={discountPercent} decimals={1} />
          </span>
        )}
      >
        {description && <p className={styles.description}>{description}</p>}
        {serviceIds.length ? (
          <div className={styles.rows}>
            {rows.map((row) => (
              <PassengerRow key={row.key} row={row} />
            ))}
          </div>
        ) : (
          <UnavailableServiceNotice page={page} titleKey="booking_bundle_selection_service_unavailable" />
        )}
      </ExpandablePanel>
    </section>
  );
});

const PassengerRow = observer(function PassengerRow({ row }: { row: BundlePassengerRow }) {
  const page = useCtrl(BookingBundleSelectionCtrl);
  const { name, passengerTypeCode, eligible, loungeRestricted, prices } = row;
  if (!eligible || loungeRestricted) {
    const reason = eligible
      ? "booking_bundle_selection_restriction_desc"
      : "booking_unable_to_select_service";
    return (
      <p className={styles.row}>
        <span className={styles.name}>{name}</span>
        <span>{translate(reason)}</span>
      </p>
    );
  }
  const { total, originalTotal, currencyCode } = totalOf(prices);
  const price = page.amountText(total, currencyCode);
  return (
    <div className={styles.row}>
      <CheckRow
        value={page.isSelected(row)}
        onChanged={(isSelected) => page.setRowSelected(row, isSelected)}
        name={`${name}, ${price}`}
      >
        <span className={styles.name}>{name}</span>
        <span className={styles.price}>
          <span>{typeText(passengerTypeCode ?? "")} - </span>
          {originalTotal !== undefined && <s>{page.amountText(originalTotal, currencyCode)}</s>}
          <b>{price}</b>
        </span>
      </CheckRow>
    </div>
  );
});
