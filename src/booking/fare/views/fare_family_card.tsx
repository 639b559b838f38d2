import { observer } from "mobx-react-lite";
import { useId } from "react";
import { effectivePrice, formatPrice } from "#/booking/fare/rules/fare_prices";
import type { BookingDictionaries } from "#/booking/model/dictionaries";
import type { FareAttributeData } from "#/booking/model/fare_attributes";
import type { AirBoundOffer, AvailabilityDetail } from "#/booking/model/flight_search_response";
import { findDictionaryFlight } from "#/booking/model/order_facts";
import { fareFamilyName } from "#/booking/shared/flights/fare_family_name";
import { SelectionMark } from "#/booking/shared/price/selection_mark";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { ownText } from "#/toolkit/own_text";
import { translate } from "#/toolkit/translations";
import { FareAttributeList } from "./fare_attribute_list";
import styles from "./fare_family_card.module.css";

interface Props {
  airBound: AirBoundOffer;
  /** The way in which the app shows the fares of each family. */
  fareFamilies: FareAttributeData["fareFamilies"];
  dictionaries: BookingDictionaries | undefined;
  isSelected: boolean;
  selectedCabin: string | undefined;
  onChoose: () => unknown;
  onLinkTap: (address: string) => unknown;
}

/** A fare with its price and all it includes. The whole card chooses it, apart from the links on it. */
export const FareFamilyCard = observer(function FareFamilyCard(card: Props) {
  const { airBound, dictionaries, isSelected, selectedCabin } = card;
  const { extraProperties, prices, availabilityDetails } = airBound;
  const price = useId();
  return (
    <div
      className={styles.card}
      data-selected={isSelected}
      data-cabin={selectedCabin === "eco" ? "eco" : "other"}
    >
      <div className={styles.title}>
        <button
          type="button"
          className={styles.choose}
          aria-pressed={isSelected}
          aria-describedby={price}
          onClick={card.onChoose}
        >
          {fareFamilyName(airBound.fareFamilyCode, card.fareFamilies, dictionaries)}
        </button>
        {extraProperties?.isSalesTagApplicable && (
          <AppSvgIcon
            name="ic_tag_sale"
            size={16}
            color="semantic1.base"
            label={translate("booking_fare_selection_card_tag_sale")}
          />
        )}
        <span className={styles.mark}>
          <SelectionMark isSelected={isSelected} cabin={selectedCabin === "eco" ? "economy" : "business"} />
        </span>
      </div>
      {extraProperties?.isRecommended && (
        <span className={styles.recommended}>{translate("booking_fare_family_recommended")}</span>
      )}
      <p id={price} className={styles.price}>
        {prices?.unitPrice?.discount?.amount !== undefined && (
          <s className={styles.before}>{formatPrice(prices.unitPrice.original, dictionaries)}</s>
        )}
        <span>{priceText(airBound, dictionaries)}</span>
      </p>
      <hr className={styles.line} />
      {airBound.isMixedCabin && availabilityDetails.length > 0 && (
        <div className={styles.mixed}>
          <span className={styles.mixedTitle}>{translate("booking_fare_family_mixed_class")}</span>
          {availabilityDetails.map((detail, position) => (
            <span key={detail.flightId ?? position}>{cabinOfFlight(detail, dictionaries)}</span>
          ))}
        </div>
      )}
      <FareAttributeList
        attributes={card.fareFamilies?.[airBound.fareFamilyCode ?? ""]?.characteristics}
        onLinkTap={card.onLinkTap}
      />
    </div>
  );
});

/** The price on a fare's card: what it costs more than the fare it is compared with, or else what one traveller pays for it. */
function priceText(
  { prices, priceDifference }: AirBoundOffer,
  dictionaries: BookingDictionaries | undefined,
): string {
  const price = effectivePrice(prices?.unitPrice);
  return price && priceDifference !== undefined
    ? `+${formatPrice({ ...price, amount: priceDifference }, dictionaries)}`
    : formatPrice(price, dictionaries);
}

const cabinNames: ReadonlyMap<string, string> = new Map([
  ["business", "booking_fare_family_bus"],
  ["first", "booking_fare_family_first"],
]);

/** The way and the cabin of a flight: "QVZ - LHR in Economy". */
function cabinOfFlight(
  { flightId = "", cabin = "" }: AvailabilityDetail,
  dictionaries: BookingDictionaries | undefined,
): string {
  const { departure, arrival } = findDictionaryFlight({ dictionaries }, flightId) ?? {};
  const cabinName = translate(cabinNames.get(cabin) ?? "booking_fare_family_eco");
  return ownText`${departure?.locationCode ?? ""} - ${arrival?.locationCode ?? ""} in ${cabinName}`;
}
