import { observer } from "mobx-react-lite";
import { BookingPriceBar } from "#/booking/shared/price/booking_price_bar";
import { FareSelectionPriceBarTexts } from "#/booking/shared/price/price_bar_sets";
import { TripType, tripTypeOfCode } from "#/travel/lists/trip_types";
import { confirmFare } from "./fare_actions";
import type { FareSelectionCtrl } from "./fare_selection_ctrl";
import { differentAirports, totalBeforeDiscount, totalToPay } from "./rules/selection_facts";

/** The price of the fares chosen so far, and the way on. */
export const FarePriceBar = observer(function FarePriceBar({ fares }: { fares: FareSelectionCtrl }) {
  const { pricedSelection: selection } = fares;
  if (!selection) return null;
  const earlier = fares.earlierSelections.map(([, chosen]) => chosen);
  const selections = [...earlier, selection];
  const { discountCode, isMixedCabin } = selection.airBound;
  // Who travels on to a third city comes back to no airport.
  const comesBack = tripTypeOfCode(fares.search.flightType) !== TripType.multiCity;
  return (
    <BookingPriceBar
      texts={FareSelectionPriceBarTexts}
      priceText={totalToPay(selections)}
      subtitle={discountCode && totalBeforeDiscount(selections)}
      subtitleIsStruck
      isMixedCabin={isMixedCabin}
      discountCode={discountCode}
      differentAirports={comesBack ? differentAirports(earlier.at(-1), selection) : undefined}
      action={{
        label: FareSelectionPriceBarTexts.priceBarConfirmText(),
        onPress: () => confirmFare(fares),
      }}
    />
  );
});
