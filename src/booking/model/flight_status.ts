import type { DictionaryFlight } from "./dictionaries";
import type { OrderDetailsResponse } from "./order";
import { changedFlightIds, findDictionaryFlight, hasUnconfirmedFlight } from "./order_facts";

/** Whether an order's flights can still be paid as they were booked. */
export interface FlightStatusCheck {
  readonly valid: boolean;
  /** Whether a flight has been cancelled or isn't confirmed. New times don't matter then. */
  readonly unconfirmed: boolean;
  readonly changedFlights: readonly ScheduleChangedFlight[];
}

export interface ScheduleChangedFlight {
  readonly now: DictionaryFlight;
  readonly before: DictionaryFlight | undefined;
}

/** Compares an order with what it was when people booked it. */
export function checkOrderFlightStatus(
  before: OrderDetailsResponse | undefined,
  order: OrderDetailsResponse,
): FlightStatusCheck {
  const bounds = order.data.airBounds;
  const unconfirmed = hasUnconfirmedFlight(bounds);
  const changedIds = changedFlightIds(bounds);
  return {
    valid: !unconfirmed && !changedIds.length,
    unconfirmed,
    changedFlights: unconfirmed
      ? []
      : changedIds.map((id) => ({
          now: findDictionaryFlight(order, id) ?? {},
          before: before && findDictionaryFlight(before, id),
        })),
  };
}
