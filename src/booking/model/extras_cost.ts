import type { BookingOrder } from "./order";
import type { UnitTotalPrice } from "./prices";
import { serviceCode } from "./service_codes";

/** What the extras of an order cost. The order's own price is that of its flights alone. */
export interface ExtrasCost {
  readonly seats: number;
  /** Of the chargeable services, a hold included. */
  readonly services: number;
  /** The fee for holding the fare, when people want time to think. Everybody with a seat pays a part of it. */
  readonly timeToThink: number;
  readonly insurances: number;
}

export function extrasCost({ seats = [], services = [], insurances = [] }: BookingOrder): ExtrasCost {
  const chargeable = services.filter(({ isChargeable }) => isChargeable);
  const holds = chargeable.filter((service) => serviceCode(service) === "TIME");
  return {
    seats: sum(seats.map(amountToPay)),
    services: sum(chargeable.map(({ price }) => price?.total)),
    timeToThink: sum(holds.map(({ price }) => price?.total)),
    insurances: sum(insurances.map(amountToPay)),
  };
}

/** The reduced price, if there is any. */
export const amountToPay = ({
  prices,
}: {
  readonly prices?: UnitTotalPrice | undefined;
}): number | undefined => prices?.totalPrice?.discount?.amount ?? prices?.totalPrice?.original?.amount;

const sum = (amounts: readonly (number | undefined)[]): number =>
  amounts.reduce<number>((total, amount) => total + (amount ?? 0), 0);
