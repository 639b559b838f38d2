import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { formatBookingAmount } from "#/booking/model/amounts";
import { type InsuranceOffer, NO_INSURANCE } from "#/booking/model/insurance_offers";
import { extraName } from "#/booking/model/order_extras";
import { currencyDecimals } from "#/booking/model/order_facts";
import { BookingTripSummaryCtrl } from "#/booking/tripsummary/booking_trip_summary_ctrl";
import {
  type CoverLine,
  describeInsuranceMarket,
  offerDescription,
} from "#/booking/tripsummary/rules/insurance_market";
import { openInsurancePolicy, openInsuranceTerms } from "#/booking/tripsummary/trip_summary_ways";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { HtmlText } from "#/design/base/texts/html_text";
import { withColon } from "#/design/base/texts/with_colon";
import { ExpandablePanel } from "#/design/cards/panels/expandable_panel";
import { CheckRow } from "#/design/forms/fields/check_row";
import { useCtrl } from "#/toolkit/entry_context";
import { translate } from "#/toolkit/translations";
import { useFirstPicture } from "#/toolkit/use_first_picture";
import styles from "./insurance_offer_block.module.css";

/** How many people were protected last month. The insurer tells this for every offer. */
const PROTECTED_LAST_MONTH = 1500;

/** The insurances that people can take for their trip, and what they have to know before. */
export const InsuranceOfferBlock = observer(function InsuranceOfferBlock() {
  const { offers } = useCtrl(BookingTripSummaryCtrl).choices;
  const market = describeInsuranceMarket(offers[0]?.countryCode);
  const title = translate("booking_zqinsure_travel_protection");
  return (
    <section className={styles.block}>
      <ExpandablePanel
        panelKey="insurance"
        initiallyExpanded
        headerPadding="12px 16px"
        titleBuilder={(isExpanded) => (
          <span className={styles.header}>
            <b>{title}</b>
            {!isExpanded && (
              <span className={styles.hint}>
                <AppSvgIcon name="ci_check_circle" size={12} color="neutral2.base" />
                {translate("booking_please_select_an_option")}
              </span>
            )}
          </span>
        )}
      >
        <div className={styles.content}>
          {market.eligibility && (
            <p>
              {market.eligibility}
              <span className={styles.link}>{translate("booking_insurance_of_au")}</span>
            </p>
          )}
          <CoverList lines={market.steps} />
          <hr />
          <CoverList lines={market.benefits} />
          <div role="radiogroup" aria-label={title} className={styles.offers}>
            <InsuranceOfferTile offer={NO_INSURANCE} name={translate("booking_take_risk")}>
              <span className={styles.small}>{translate("booking_decline_coverage")}</span>
            </InsuranceOfferTile>
            {offers.map((offer) => (
              <Offer key={offer.id} offer={offer} />
            ))}
          </div>
          {market.note && <p className={styles.small}>{market.note}</p>}
          <Declaration terms={market.terms} />
          {market.disclaimer && (
            <p className={styles.small}>
              <b>{translate("booking_important_disclaimer_colon")}</b> {market.disclaimer}
            </p>
          )}
        </div>
      </ExpandablePanel>
    </section>
  );
});

const CoverList = observer(function CoverList({ lines }: { lines: readonly CoverLine[] }) {
  if (!lines.length) return null;
  return (
    <ul className={styles.lines}>
      {lines.map(({ text, icon }) => (
        <li key={text}>
          <AppSvgIcon name={icon} color="primary1.base" />
          <span>{text}</span>
        </li>
      ))}
    </ul>
  );
});

const Offer = observer(function Offer({ offer }: { offer: InsuranceOffer }) {
  const { booking, choices } = useCtrl(BookingTripSummaryCtrl);
  const { countryCode, productCode, prices } = offer;
  const { amount = 0, currencyCode: currency } = prices?.totalPrice?.original ?? {};
  const decimals = currencyDecimals(
    currency,
    choices.insuranceOffers?.dictionaries,
    booking.orderDetails?.dictionaries,
  );
  return (
    <InsuranceOfferTile offer={offer} name={extraName({ code: "INSURANCE", detail: productCode })}>
      {countryCode === "AU" && (
        <span className={styles.small}>{translate("booking_insurance_confirm_age_title")}</span>
      )}
      <span className={styles.small}>
        {amount > 0 && (
          <>
            <b className={styles.price}>{formatBookingAmount(amount, decimals, { currency })}</b>{" "}
          </>
        )}
        {offerDescription(countryCode)}
      </span>
      <span className={styles.tag}>
        <AppSvgIcon name="thumbs_up_icon" size={16} color="secondary2.base" />
        <span>{translate("booking_people_protected_last_month", { nof: PROTECTED_LAST_MONTH })}</span>
      </span>
    </InsuranceOfferTile>
  );
});

interface TileProps {
  offer: InsuranceOffer;
  name: string;
  children: ReactNode;
}

const InsuranceOfferTile = observer(function InsuranceOfferTile({ offer, name, children }: TileProps) {
  const { booking, choices } = useCtrl(BookingTripSummaryCtrl);
  const isSelected = choices.selectedInsuranceOfferId === offer.id;
  return (
    <div className={styles.tile} data-selected={isSelected}>
      <CheckRow
        group="insurance"
        isBoxFirst
        value={isSelected}
        onChanged={() => void choices.selectInsurance(offer, name)}
      >
        <span className={styles.offer}>
          <b>{name}</b>
          {children}
        </span>
      </CheckRow>
      {choices.policyLink(offer) && (
        <TapArea
          label={`${withColon(translate("booking_insurance_policy"))} ${name}`}
          onTap={() => openInsurancePolicy(booking, choices.policyLink(offer))}
        >
          <AppSvgIcon name="arrow-up-right" size={20} color="primary1.base" />
        </TapArea>
      )}
    </div>
  );
});

/** The terms that people accept. Only with an insurance is there anything to accept. */
const Declaration = observer(function Declaration({ terms }: { terms: string }) {
  const { booking, choices } = useCtrl(BookingTripSummaryCtrl);
  const { selectedInsuranceOfferId, insuranceDeclarationConfirmed: isConfirmed } = choices;
  // People see at once what they have tapped; the terms follow.
  const isFirstPicture = useFirstPicture(Boolean(selectedInsuranceOfferId));
  if (!selectedInsuranceOfferId || isFirstPicture) return null;
  return (
    <div>
      <CheckRow isBoxFirst value={isConfirmed} onChanged={(value) => choices.confirmDeclaration(value)}>
        <HtmlText html={terms} onLinkTap={(url) => openInsuranceTerms(booking, url)} />
      </CheckRow>
      {!isConfirmed && <p className={styles.missing}>{translate("booking_confirm_terms_and_condition")}</p>}
    </div>
  );
});
