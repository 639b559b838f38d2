import type { FareSelectionCtrl } from "#/booking/fare/fare_selection_ctrl";
import { trackFareTap } from "#/booking/fare/fare_tracking";
import { effectivePrice, formatPrice } from "#/booking/fare/rules/fare_prices";
import type { SelectedAirBound } from "#/booking/model/selected_air_bound";
import { fareFamilyName } from "#/booking/shared/flights/fare_family_name";
import { loadOnce } from "#/toolkit/load_once";
import { findUpsellAirBound } from "./find_upsell_air_bound";

const loadDialog = loadOnce(() => import("./fare_upsell_dialog"));

/** Offers a better fare, if there is one. Answers with the fare that people want, or nothing when they go back. */
export async function offerUpgrade(fares: FareSelectionCtrl): Promise<SelectedAirBound | undefined> {
  const { boundList, bookingState, itineraryIndex } = fares;
  const { selection } = boundList;
  const offer = findUpsellAirBound(fares);
  if (!selection || !offer) return selection;

  const { airBound, priceDifference, teaser } = offer;
  const familyOf = (code = "") => bookingState.fareAttributes?.fareFamilies?.[code];
  const upsellFamily = familyOf(airBound.fareFamilyCode);
  const price = effectivePrice(airBound.prices?.unitPrice);
  const { showFareUpsellDialog } = await loadDialog();
  const wantsIt = await showFareUpsellDialog({
    teaser,
    currentFamily: familyOf(selection.airBound.fareFamilyCode),
    fare: fareFamilyName(
      airBound.fareFamilyCode,
      bookingState.fareAttributes?.fareFamilies,
      selection.dictionaries,
    ),
    priceDifference: formatPrice(price && { ...price, amount: priceDifference }, selection.dictionaries),
  });
  if (wantsIt === undefined) return undefined;
  const button = wantsIt ? "Upgrade" : "No";
  trackFareTap(`${button} button on ${upsellFamily?.category ?? ""} class upsell teaser`, itineraryIndex);
  return wantsIt ? { ...selection, airBound } : selection;
}
