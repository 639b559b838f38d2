import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import type { PassengerType } from "#/booking/model/passenger_types";
import type { FlightSelectionPageConfig } from "./flight_selection_page_config";

type Config = FlightSelectionPageConfig | undefined;

/** Whether people with flexible dates choose them on the calendar matrix before they see flights, once a booking. */
export const opensCalendarMatrixFirst = (
  config: Config,
  {
    entryRequest,
    calendarMatrixShown,
  }: Pick<BookingStateDataProvider, "entryRequest" | "calendarMatrixShown">,
): boolean =>
  config?.grid7x7CalendarMatrix?.isEnabled === true &&
  entryRequest.search.extraProperties?.isFlexibleDate === true &&
  !calendarMatrixShown;

/** Whether fares can be compared: unless that is switched off, as soon as there are two families. */
export const offersFareComparison = (config: Config, fareFamilies: number): boolean =>
  config?.compareFareFeature?.isEnabled !== false && fareFamilies >= 2;

/** What people can change of a search without starting it again. */
export interface SearchChanges {
  readonly route: boolean;
  readonly passengers: boolean;
  /** The types of passengers to choose from, in the airline's order. */
  readonly passengerTypes: readonly PassengerType[];
  /** Whether there is a field for one, and whether the present code stands in it. */
  readonly promotionCode: "hidden" | "empty" | "present";
}

/** For a search between two airports; nothing when searches can't be changed. */
export function offeredSearchChanges(
  config: Config,
  origin: string | undefined,
  destination: string | undefined,
): SearchChanges | undefined {
  const { isEnabled, inputFields: { ond, passenger, promoCode } = {} } = config?.modifySearchPanel ?? {};
  if (!isEnabled) return undefined;
  const types = passenger?.attributes?.paxTypes ?? [];
  const passengerTypes = types.flatMap(({ type, shouldDisplay, attributes }) => {
    const airports = attributes?.airportCodes ?? [];
    const isServed = !airports.length || airports.some((code) => code === origin || code === destination);
    return type && shouldDisplay && attributes && isServed ? [type] : [];
  });
  return {
    route: ond?.isEditable ?? false,
    passengers: passenger?.isEditable ?? false,
    passengerTypes: [...new Set(passengerTypes)],
    promotionCode: !promoCode?.shouldDisplay ? "hidden" : promoCode.isEditable ? "present" : "empty",
  };
}
