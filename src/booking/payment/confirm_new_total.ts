import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { formatTripAmount, type TripCost, tripCost } from "#/booking/model/trip_cost";
import texts from "#/booking/shared/extras/total_built_in_texts";
import { aboveLoading } from "#/design/base/panels/above_loading";
import { ask } from "#/design/base/panels/ask";
import { addBuiltInTexts, translate } from "#/toolkit/translations";

/**
 * The order has just been read again, and may hold more than people know of: a bag for which an earlier one has come back can still
 * arrive. Answers whether they go on although it costs more than what they have `read`.
 */
export async function confirmNewTotal(
  booking: BookingStateDataProvider,
  read: TripCost | undefined,
): Promise<boolean> {
  const cost = tripCost(booking);
  if (!read || !cost || cost.total <= read.total) return true;
  addBuiltInTexts(texts);
  const amounts = { total: formatTripAmount(cost), before: formatTripAmount(read) };
  const goesOn = await aboveLoading(
    ask({
      title: translate("booking_total_higher"),
      message: translate("booking_total_higher_desc", amounts),
      yes: translate("booking_total_higher_yes"),
      no: translate("booking_cancel"),
    }),
  );
  return goesOn === true;
}
