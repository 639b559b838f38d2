import type { BookingTraveler } from "#/booking/model/traveler";
import { infantOf } from "#/booking/pricedetails/rules/traveller_names";
import { translate } from "#/toolkit/translations";

const nameOf = ({ name }: BookingTraveler): string =>
  [name?.firstName, name?.lastName].filter(Boolean).join(" ");

/** "Ada Marsh with infant Ben Marsh": infants have no row of their own where people choose extras. */
export function nameWithInfant(traveller: BookingTraveler, travelers: readonly BookingTraveler[]): string {
  const name = nameOf(traveller);
  const infant = infantOf(traveller, travelers);
  return infant ? translate("check_in_pax_selection_name_infant", { name, infant: nameOf(infant) }) : name;
}
