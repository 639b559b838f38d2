import { formatTripAmount, type TripCost } from "#/booking/model/trip_cost";
import texts from "#/booking/shared/extras/total_built_in_texts";
import { aboveLoading } from "#/design/base/panels/above_loading";
import { ask } from "#/design/base/panels/ask";
import { addBuiltInTexts, translate } from "#/toolkit/translations";

interface ReadPrice {
  readonly total: number;
  readonly flights: Partial<Pick<TripCost["flights"], "total">>;
}

/**
 * The airline has just said anew what a booking costs. Its flights may have become dearer since people have last `read` their price, and a
 * bag for which an earlier one has come back can still arrive. Answers whether they go on although it costs more.
 */
export async function confirmNewTotal(
  cost: TripCost | undefined,
  read: ReadPrice | undefined,
): Promise<boolean> {
  if (!read || !cost || cost.total <= read.total) return true;
  addBuiltInTexts(texts);
  const hasFareRisen = (cost.flights.total ?? 0) > (read.flights.total ?? 0);
  const amounts = { total: formatTripAmount(cost), before: formatTripAmount(cost, read.total) };
  const goesOn = await aboveLoading(
    ask({
      title: translate("booking_total_higher"),
      message: translate(hasFareRisen ? "booking_total_higher_fare" : "booking_total_higher_desc", amounts),
      yes: translate("booking_total_higher_yes"),
      no: translate("booking_cancel"),
    }),
  );
  return goesOn === true;
}
