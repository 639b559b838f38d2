import type { BookingOrder } from "#/booking/model/order";
import { shortNameOf } from "#/core/people_names";
import { addBuiltInTexts, translate } from "#/toolkit/translations";
import { numbered, numbersOfNamesakes } from "#/travel/travellers/same_names";
import texts from "./extras_built_in_texts";

addBuiltInTexts(texts);

/** The text that says who has a bundle that still lacks its seat. Nothing when nobody has. */
export function missingSeatText(
  order: Pick<BookingOrder, "services" | "travelers"> | undefined,
): string | undefined {
  const { services = [], travelers = [] } = order ?? {};
  const incomplete = services.filter(({ packDetails }) => packDetails?.isIncomplete);
  if (!incomplete.length) return undefined;
  const sitters = travelers.filter(({ passengerTypeCode }) => passengerTypeCode !== "INF");
  const holders = sitters.filter(({ id }) => incomplete.some(({ travelerId }) => travelerId === id));
  if (!holders.length || holders.length === sitters.length)
    return translate("booking_select_seat_to_continue_alert_msg");
  const namesakes = numbersOfNamesakes(travelers);
  const names = holders.map(({ id, name }) => numbered(shortNameOf(name), namesakes.get(id)));
  return translate("booking_bundle_seat_missing", { passengers: names.join(", ") });
}
