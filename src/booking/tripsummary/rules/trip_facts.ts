import type { ExtraServiceConfigResponse } from "#/booking/model/extra_service_config";
import type { BookingOrder } from "#/booking/model/order";
import { orderExtras } from "#/booking/model/order_extras";
import { translate } from "#/toolkit/translations";
import { PassengerType } from "#/travel/lists/passenger_types";

/** Keys for the types of passengers, in singular and plural, in the order in which people read them. */
const nounKeys = [
  [PassengerType.adult, "booking_passenger_adult", "booking_passenger_adults"],
  [PassengerType.teen, "booking_passenger_teenager", "booking_passenger_teenagers"],
  [PassengerType.child, "booking_passenger_child", "booking_passenger_children"],
  [PassengerType.infant, "booking_passenger_infant", "booking_passenger_infants"],
] as const;

/** The passengers in numbers, as in "2 adults, 1 infant". Without an adult it begins with the comma. */
export const passengerCountText = ({ travelers = [] }: Pick<BookingOrder, "travelers">): string =>
  nounKeys
    .map(([type, singular, plural]) => {
      const count = travelers.filter(({ passengerTypeCode }) => passengerTypeCode === type).length;
      if (!count) return "";
      return `${type === PassengerType.adult ? "" : ", "}${count} ${translate(count === 1 ? singular : plural)}`;
    })
    .join("");

/** How many kinds of extras an order holds. What came with a bundle counts as the bundle. */
export const countExtraServiceCategories = (
  { services, seats }: Pick<BookingOrder, "services" | "seats">,
  config: ExtraServiceConfigResponse | undefined,
): number =>
  orderExtras({ services, seats }, config?.data).filter(
    ({ code, extras }) => code === "SEAT" || extras.some(({ isBundled }) => !isBundled),
  ).length;
