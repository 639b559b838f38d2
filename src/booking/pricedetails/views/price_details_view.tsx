import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { currentBookingState } from "#/booking/engine/current_booking";
import { formatTripAmount, inOrderCurrency, type TripCost } from "#/booking/model/trip_cost";
import { PriceDetailsCtrl } from "#/booking/pricedetails/price_details_ctrl";
import { describeExtras, type TravellerExtras } from "#/booking/pricedetails/rules/extra_texts";
import {
  cardFee,
  type PriceDetailsData,
  type TypePrice,
  taxesAndSurcharges,
  unitAmount,
} from "#/booking/pricedetails/rules/price_details";
import { PriceLine } from "#/booking/shared/price/price_line";
import { translateOrFallback } from "#/design/base/texts/translation_helpers";
import { ExpandablePanel } from "#/design/cards/panels/expandable_panel";
import { useCtrl } from "#/toolkit/entry_context";
import { translate } from "#/toolkit/translations";
import styles from "./price_details_view.module.css";
import { Loaded } from "./sheet_tab";

interface Props {
  details: PriceDetailsData;
  cost: TripCost | undefined;
}

/** The first tab: the parts of the price. */
export const PriceDetailsView = observer(function PriceDetailsView() {
  const { price } = useCtrl(PriceDetailsCtrl);
  return <Loaded of={price}>{(shown) => <PriceBreakdown {...shown} />}</Loaded>;
});

const PriceBreakdown = observer(function PriceBreakdown({ details, cost }: Props) {
  return (
    <div className={styles.list}>
      <TotalCard cost={cost} />
      {details.typePrices.map((typePrice) => (
        <TypeSection key={typePrice.type} typePrice={typePrice} cost={cost} />
      ))}
      {details.extras.length > 0 && <ExtrasSection details={details} cost={cost} />}
      <FeesSection details={details} cost={cost} />
    </div>
  );
});

const TotalCard = observer(function TotalCard({ cost }: { cost: TripCost | undefined }) {
  const { totalBeforeDiscount, flights, timeToThink, toPayNow } = cost ?? {};
  const isPaid = currentBookingState().paymentResult?.status;
  return (
    <div className={styles.total}>
      <p className={styles.totalLine}>
        <span>{translate("booking_trip_summary_total_paid")}</span>
        <strong>{formatTripAmount(cost)}</strong>
      </p>
      {totalBeforeDiscount !== undefined && (
        <PriceLine label={translate("booking_trip_summary_initial_price")}>
          {formatTripAmount(cost, totalBeforeDiscount)}
        </PriceLine>
      )}
      {cost?.currencyCode !== flights?.currencyCode && (
        <PriceLine label={translate("booking_trip_summary_original_price")}>
          {formatTripAmount(inOrderCurrency(cost))}
        </PriceLine>
      )}
      <p className={styles.note}>{translate("booking_trip_summary_total_paid_desc")}</p>
      {timeToThink && !isPaid && (
        <PriceLine isStrong label={translate("booking_bottom_sheet_price_to_pay_now")}>
          {formatTripAmount(cost, toPayNow)}
        </PriceLine>
      )}
    </div>
  );
});

interface SectionProps {
  name: string;
  title: string;
  amount: string;
  children: ReactNode;
}

const Section = observer(function Section({ name, title, amount, children }: SectionProps) {
  return (
    <ExpandablePanel
      panelKey={`price ${name}`}
      headerPadding="0 20px"
      collapsedLineColor="neutral2.light"
      titleBuilder={() => (
        <span className={styles.heading}>
          <span>{title}</span>
          <span className={styles.amount}>{amount}</span>
        </span>
      )}
    >
      <div className={styles.body}>{children}</div>
    </ExpandablePanel>
  );
});

/** The travellers of a type, as in "2 adults". */
const countLabel = ({ type, count }: TypePrice): string =>
  translate(`booking_trip_summary_num_${count === 1 ? "" : "plurals_"}${type}`, {
    number: count,
    passengerType: type,
  });

interface TypeProps {
  typePrice: TypePrice;
  cost: TripCost | undefined;
}

const TypeSection = observer(function TypeSection({ typePrice, cost }: TypeProps) {
  const amount = formatTripAmount(cost, typePrice.count * unitAmount(typePrice));
  return (
    <Section name={typePrice.type} title={countLabel(typePrice)} amount={amount}>
      <TypeLines typePrice={typePrice} cost={cost} />
    </Section>
  );
});

// The content of a section is a component of its own: it takes no time until people open it.

const TypeLines = observer(function TypeLines({ typePrice, cost }: TypeProps) {
  const { type, price } = typePrice;
  const format = (amount: number | undefined) =>
    amount === undefined ? "-" : formatTripAmount(cost, amount);
  const text = (name: string) => translate(`booking_trip_summary_${name}`);
  // There are hundreds of taxes, and names for the usual ones.
  const taxText = (code: string) =>
    translateOrFallback(`dsp_taxes_${code}`, code || text("taxes_fees_charges"));
  return (
    <>
      <PriceLine isStrong label={text("air_transportation_charges")}>
        {format(price.base)}
      </PriceLine>
      <PriceLine label={text("base_fare")}>{format(price.base)}</PriceLine>
      <PriceLine isStrong label={text("taxes_fees_charges")}>
        {format(taxesAndSurcharges(price))}
      </PriceLine>
      {[...(price.surcharges ?? []), ...(price.taxes ?? [])].map(({ code = "", value }, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a code may come twice
        <PriceLine key={place} label={taxText(code)}>
          {format(value)}
        </PriceLine>
      ))}
      <PriceLine isStrong label={text(`total_per_${type}`)}>
        {format(unitAmount(typePrice))}
      </PriceLine>
      <PriceLine isStrong label={countLabel(typePrice)}>
        {format(typePrice.count * unitAmount(typePrice))}
      </PriceLine>
    </>
  );
});

const ExtrasSection = observer(function ExtrasSection({ details, cost }: Props) {
  return (
    <Section
      name="extras"
      title={translate("booking_trip_summary_extra_services")}
      amount={formatTripAmount(cost, cost?.extras ?? 0)}
    >
      <ExtraCategories details={details} cost={cost} />
    </Section>
  );
});

const ExtraCategories = observer(function ExtraCategories({ details, cost }: Props) {
  return describeExtras(details, (amount) => formatTripAmount(cost, amount)).map(
    ({ category, title, price, insurances, travellers }) => (
      <section key={category} className={styles.category}>
        <PriceLine isStrong label={title}>
          {price}
        </PriceLine>
        {insurances.map((insurance) => (
          <PriceLine key={insurance.label} label={insurance.label}>
            {insurance.price}
          </PriceLine>
        ))}
        {travellers.map((traveller) => (
          <TravellerBlock key={traveller.id} {...traveller} />
        ))}
      </section>
    ),
  );
});

const TravellerBlock = observer(function TravellerBlock({ label, flights }: TravellerExtras) {
  return (
    <div className={styles.traveller}>
      <p className={styles.name}>{label}</p>
      {flights.map(({ id, heading, services }) => (
        <div key={id} className={styles.flight}>
          <p>{heading}</p>
          {services.map((service, place) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: people may have the same twice
            <p key={place} className={styles.service}>
              <span>{service.label}</span>
              <span>{service.price}</span>
            </p>
          ))}
        </div>
      ))}
    </div>
  );
});

const FeesSection = observer(function FeesSection({ details, cost }: Props) {
  const fees = details.typePrices
    .map((typePrice) => ({ typePrice, fee: cardFee(typePrice) }))
    .filter(({ fee }) => fee > 0);
  if (!fees.length) return null;
  const total = formatTripAmount(
    cost,
    fees.reduce((sum, { fee }) => sum + fee, 0),
  );
  return (
    <Section name="fees" title={translate("refx-price-details-pres.otherFees")} amount={total}>
      <PriceLine isStrong label={translate("refx-payment-card-fee-pres.label")}>
        {total}
      </PriceLine>
      {fees.map(({ typePrice, fee }) => (
        <PriceLine key={typePrice.type} label={countLabel(typePrice)}>
          {formatTripAmount(cost, fee)}
        </PriceLine>
      ))}
    </Section>
  );
});
