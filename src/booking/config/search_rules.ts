import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { PassengerType } from "#/travel/lists/passenger_types";
import type { FlightSelectionPageConfig, PaxTypeOfferConfig } from "./flight_selection_page_config";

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
  readonly promotionCode: "hidden" | "fixed" | "editable";
}

/** The changes that people can make to a search between two airports; nothing when searches can't be changed. */
export function offeredSearchChanges(
  config: Config,
  origin: string | undefined,
  destination: string | undefined,
): SearchChanges | undefined {
  const { isEnabled, inputFields: { ond, passenger, promoCode } = {} } = config?.modifySearchPanel ?? {};
  if (!isEnabled) return undefined;
  const types = passenger?.attributes?.paxTypes ?? [];
  const passengerTypes = types.flatMap((offer) =>
    offer.type && offer.shouldDisplay && isOfferedOnRoute(offer, origin, destination) ? [offer.type] : [],
  );
  return {
    route: ond?.isEditable ?? false,
    passengers: passenger?.isEditable ?? false,
    passengerTypes: [...new Set(passengerTypes)],
    promotionCode: !promoCode?.shouldDisplay ? "hidden" : promoCode.isEditable ? "editable" : "fixed",
  };
}

/** Whether teenagers travel as such between two airports. Elsewhere they can't stay in a search, chosen or not. */
export function isTeenAllowedOnRoute(
  config: Config,
  origin: string | undefined,
  destination: string | undefined,
): boolean {
  const types = config?.modifySearchPanel?.inputFields?.passenger?.attributes?.paxTypes ?? [];
  const teens = types.find(({ type }) => type === PassengerType.teen);
  return teens !== undefined && isOfferedOnRoute(teens, origin, destination);
}

function isOfferedOnRoute(
  { attributes }: PaxTypeOfferConfig,
  origin: string | undefined,
  destination: string | undefined,
): boolean {
  const airports = attributes?.airportCodes ?? [];
  const isNamed = airports.some((code) => code === origin || code === destination);
  return attributes !== undefined && (airports.length === 0 || isNamed);
}
