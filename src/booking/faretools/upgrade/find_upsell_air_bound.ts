import type { UpsellTeaserRule } from "#/booking/config/flight_selection_page_config";
import type { FareSelectionCtrl } from "#/booking/fare/fare_selection_ctrl";
import { unitAmount } from "#/booking/fare/rules/fare_prices";
import { cabinOfFareFamily } from "#/booking/fare/rules/offered_cabins";
import { flightIdsOf } from "#/booking/model/bound_details";
import type { AirBoundOffer } from "#/booking/model/flight_search_response";

export interface UpsellOffer {
  readonly airBound: AirBoundOffer;
  /** What one traveller pays more, in the currency's smallest unit. */
  readonly priceDifference: number;
  readonly teaser: UpsellTeaserRule;
}

/** A better fare for the same flights, where the airline wants to offer one to those who have chosen this one. */
export function findUpsellAirBound({
  pageConfig,
  bookingState,
  boundList,
}: Pick<FareSelectionCtrl, "pageConfig" | "bookingState" | "boundList">): UpsellOffer | undefined {
  const { selection, groups } = boundList;
  const { upsellTeaser } = pageConfig ?? {};
  const familyOf = ({ fareFamilyCode = "" }: AirBoundOffer) =>
    bookingState.fareAttributes?.fareFamilies?.[fareFamilyCode];
  if (!upsellTeaser?.isEnabled || !selection) return undefined;

  const { airBound: chosen, details, dictionaries } = selection;
  const { allowUpsell, category = "" } = familyOf(chosen) ?? {};
  const cabin = cabinOfFareFamily(chosen.fareFamilyCode, dictionaries) ?? "";
  const teaser = upsellTeaser.attributes?.[cabin]?.attributes;
  const wanted = teaser?.upsellFareCategory;
  if (!allowUpsell || !wanted || teaser.excludeFareCategories.includes(category)) return undefined;

  const ids = flightIdsOf(details).join();
  const group = groups.find(({ boundDetails }) => flightIdsOf(boundDetails).join() === ids);
  const differenceTo = (airBound: AirBoundOffer) => (unitAmount(airBound) ?? 0) - (unitAmount(chosen) ?? 0);
  // The same category exists in a lower cabin, too. What costs less is no upgrade.
  const airBound = group?.airBounds.find(
    (one) => familyOf(one)?.category === wanted && differenceTo(one) > 0,
  );
  return airBound && { airBound, priceDifference: differenceTo(airBound), teaser };
}
