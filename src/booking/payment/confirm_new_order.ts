import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { areExtrasUnsure } from "#/booking/shared/extras/change_extras";
import { ask } from "#/design/base/panels/ask";
import { addBuiltInTexts, translate } from "#/toolkit/translations";
import texts from "./new_order_built_in_texts";

addBuiltInTexts(texts);

/**
 * Asks whether people want another order. Whoever comes back to the passengers or has chosen other flights has one made, which
 * takes the place of the one before, and the extras chosen for that go with it.
 */
export async function confirmNewOrder(booking: BookingStateDataProvider): Promise<boolean | undefined> {
  const { seats = [], services = [], insurances = [] } = booking.orderDetails?.data ?? {};
  const hasExtras = seats.length + services.length + insurances.length > 0;
  if (!hasExtras && !areExtrasUnsure(booking)) return true;
  return ask({
    title: translate("booking_pax_info_new_order_title"),
    message: translate("booking_pax_info_new_order_desc"),
    yes: translate("booking_pax_info_cta_continue"),
    no: translate("booking_cancel"),
  });
}
