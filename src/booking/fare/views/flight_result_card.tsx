import { observer } from "mobx-react-lite";
import { useCallback } from "react";
import type { BookingDictionaries } from "#/booking/model/dictionaries";
import type { FareAttributeData } from "#/booking/model/fare_attributes";
import type { AirBoundGroup } from "#/booking/model/flight_search_response";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { addBuiltInTexts, translate } from "#/toolkit/translations";
import texts from "./fare_built_in_texts";
import { FareFamilyPanel } from "./fare_family_panel";
import { FareFlightCard } from "./fare_flight_card";
import { FareTagChip } from "./fare_tag_chip";
import type { FlightCardActions } from "./flight_card_actions";
import { flightCardModel } from "./flight_card_model";
import { FlightHeading } from "./flight_heading";
import styles from "./flight_result_card.module.css";

addBuiltInTexts(texts);

interface Props {
  /** The flight, with its fares in the chosen cabin only. */
  group: AirBoundGroup;
  dictionaries: BookingDictionaries | undefined;
  fareFamilies: FareAttributeData["fareFamilies"];
  isExpanded: boolean;
  selectedFareFamily: string | undefined;
  selectedCabin: string | undefined;
  actions: FlightCardActions;
}

/** A flight and what it costs, as one of a list. */
export const FlightResultCard = observer(function FlightResultCard(card: Props) {
  const { group, dictionaries, actions } = card;
  const model = flightCardModel(group, dictionaries);
  const { hasSaleTag, tag, seatsLeft, isLastMinute, amenities, hasSeatMap } = model;
  // This function stays the same while the card opens and closes, so that only its foot is drawn again.
  const showDetails = useCallback(() => actions.onFlightDetails(group), [actions, group]);
  return (
    <li className={styles.item}>
      <article className={styles.card}>
        <FlightHeading bound={group.boundDetails} dictionaries={dictionaries} />
        {(hasSaleTag || tag) && (
          <div className={styles.tags}>
            {hasSaleTag && (
              <FareTagChip
                icon="ic_tag_sale"
                colour="semantic1.base"
                text={translate("booking_fare_selection_card_tag_sale")}
              />
            )}
            {tag && (
              <TapArea onTap={() => actions.onTagInformation(tag)}>
                <FareTagChip
                  icon="ic_circle_info_white"
                  colour="primary1.base"
                  text={translate(`booking_fare_selection_tag_${tag.toLowerCase()}_title`)}
                />
              </TapArea>
            )}
          </div>
        )}
        {seatsLeft !== undefined && (
          <p className={styles.seats}>
            {translate("booking_fare_selection_card_seat_left", { count: seatsLeft })}
          </p>
        )}
        <FareFlightCard
          bound={group.boundDetails}
          dictionaries={dictionaries}
          isLastMinute={isLastMinute}
          onFlightDetails={showDetails}
        />
        <div className={styles.board}>
          <span className={styles.amenities}>
            {amenities.map((icon) => (
              <AppSvgIcon
                key={icon}
                name={icon}
                size={16}
                color="neutral2.udark"
                label={translate(`fare_${icon}`)}
              />
            ))}
          </span>
          {hasSeatMap && (
            <TapArea onTap={() => actions.onSeatMap(group)}>
              <span className={styles.seatMap}>
                <AppSvgIcon name="ic_seat_blue" size={16} color="primary1.base" />
                {translate("booking_fare_selection_card_seat_map")}
              </span>
            </TapArea>
          )}
        </div>
        <FareFamilyPanel {...card} model={model} />
      </article>
    </li>
  );
});
