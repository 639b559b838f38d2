import { observer } from "mobx-react-lite";
import { typeText } from "#/booking/confirmation/rules/passenger_texts";
import { BookingBundleSelectionCtrl } from "#/booking/extras/bundles/booking_bundle_selection_ctrl";
import type { BundleCard, BundlePassengerRow } from "#/booking/extras/bundles/rules/bundle_cards";
import { FoldingServiceCard } from "#/booking/services/views/folding_service_card";
import { ServiceNoteRow, ServiceRows, ServiceTickRow } from "#/booking/services/views/service_rows";
import { UnavailableServiceNotice } from "#/booking/services/views/unavailable_service_notice";
import { useCtrl } from "#/toolkit/entry_context";
import { translate } from "#/toolkit/translations";
import styles from "./bundle_card_view.module.css";

/** The card of one way, with what a bundle costs everybody there. */
export const BundleCardView = observer(function BundleCardView({ card }: { card: BundleCard }) {
  const page = useCtrl(BookingBundleSelectionCtrl);
  const { key, routeLabel, discountPercent, rows } = card;
  const description = page.args.bundleDescription;
  return (
    <FoldingServiceCard
      panelKey={`bundle ${key}`}
      title={routeLabel}
      discount={{ percent: discountPercent, decimals: 1 }}
    >
      {rows.length > 0 && description && <p className={styles.description}>{description}</p>}
      {rows.length ? (
        <ServiceRows>
          {rows.map((row) => (
            <PassengerRow key={row.key} row={row} />
          ))}
        </ServiceRows>
      ) : (
        <UnavailableServiceNotice page={page} titleKey="booking_bundle_selection_service_unavailable" />
      )}
    </FoldingServiceCard>
  );
});

const PassengerRow = observer(function PassengerRow({ row }: { row: BundlePassengerRow }) {
  const page = useCtrl(BookingBundleSelectionCtrl);
  const { name, passengerTypeCode = "", eligible, loungeRestricted, prices } = row;
  if (!eligible || loungeRestricted) {
    const reason = eligible
      ? "booking_bundle_selection_restriction_desc"
      : "booking_unable_to_select_service";
    return <ServiceNoteRow name={name} note={translate(reason)} />;
  }
  return (
    <ServiceTickRow
      page={page}
      name={name}
      kind={typeText(passengerTypeCode)}
      prices={prices}
      value={page.isSelected(row)}
      onChanged={(isSelected) => page.setRowSelected(row, isSelected)}
    />
  );
});
