import { observer } from "mobx-react-lite";
import type { BookingDictionaries } from "#/booking/model/dictionaries";
import type { FareAttributeData } from "#/booking/model/fare_attributes";
import type { AirBoundGroup } from "#/booking/model/flight_search_response";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { translate } from "#/toolkit/translations";
import styles from "./fare_family_panel.module.css";
import { FarePriceToggle } from "./fare_price_toggle";
import type { FlightCardActions } from "./flight_card_actions";
import type { FlightCardModel } from "./flight_card_model";
import { FlightCardPager } from "./flight_card_pager";

interface Props {
  group: AirBoundGroup;
  model: FlightCardModel;
  dictionaries: BookingDictionaries | undefined;
  fareFamilies: FareAttributeData["fareFamilies"];
  isExpanded: boolean;
  selectedFareFamily: string | undefined;
  selectedCabin: string | undefined;
  actions: FlightCardActions;
}

/** The foot of a flight's card: its fares, or why there are none. */
export const FareFamilyPanel = observer(function FareFamilyPanel(panel: Props) {
  const { group, model, actions, isExpanded } = panel;
  return (
    <div className={styles.panel}>
      {model.hasNoFare ? (
        <FareUnavailablePanel />
      ) : model.isLastMinute ? (
        <LastMinutePanel />
      ) : (
        <>
          <FarePriceToggle
            price={model.lowestUnitPrice}
            dictionaries={panel.dictionaries}
            isExpanded={isExpanded}
            onToggle={() => actions.onToggle(group)}
          />
          {isExpanded && (
            <FlightCardPager
              // Another cabin begins with its first fare.
              key={panel.selectedCabin}
              airBounds={group.airBounds}
              dictionaries={panel.dictionaries}
              fareFamilies={panel.fareFamilies}
              selectedFareFamily={panel.selectedFareFamily}
              selectedCabin={panel.selectedCabin}
              onChoose={(airBound) => actions.onChooseFare(group, airBound)}
              onLinkTap={actions.onLinkTap}
            />
          )}
        </>
      )}
    </div>
  );
});

const FareUnavailablePanel = observer(function FareUnavailablePanel() {
  return <p className={styles.note}>{translate("booking_fare_family_not_available")}</p>;
});

const LastMinutePanel = observer(function LastMinutePanel() {
  return (
    <p className={styles.note}>
      <AppSvgIcon name="circle_icon_info" size={16} color="primary1.base" />
      <span>{translate("booking_fare_family_last_minute")}</span>
    </p>
  );
});
