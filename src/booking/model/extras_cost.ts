import { serviceCode } from "./service_codes";
import type { ServiceDescription } from "./services_catalogue";

type Amount = { readonly amount?: number | undefined } | undefined;

/** A seat or an insurance, of an order before or after its payment. */
export interface PricedLine {
  readonly prices?:
    | { readonly totalPrice?: { readonly original?: Amount; readonly discount?: Amount } | undefined }
    | undefined;
}

export interface PricedService {
  readonly isChargeable?: boolean | undefined;
  readonly price?: { readonly total?: number | undefined } | undefined;
  readonly descriptions?: readonly ServiceDescription[] | undefined;
}

/** The extras that people have added to an order. */
export interface PricedExtras {
  readonly seats?: readonly PricedLine[] | undefined;
  readonly services?: readonly PricedService[] | undefined;
  readonly insurances?: readonly PricedLine[] | undefined;
}

/** The cost of an order's extras. The order's own price is that of its flights alone. */
export interface ExtrasCost {
  readonly seats: number;
  /** The cost of the chargeable services, a hold included. */
  readonly services: number;
  /** The fee for holding the fare, when people want time to think. Everybody with a seat pays a part of it. */
  readonly timeToThink: number;
  readonly insurances: number;
}

export function extrasCost({ seats = [], services = [], insurances = [] }: PricedExtras): ExtrasCost {
  const holds = services.filter((service) => serviceCode(service) === "TIME");
  return {
    seats: sum(seats.map(amountToPay)),
    services: sum(services.map(serviceAmount)),
    timeToThink: sum(holds.map(serviceAmount)),
    insurances: sum(insurances.map(amountToPay)),
  };
}

/** The amount that people pay for a line: the reduced price, if there is any. */
export const amountToPay = ({ prices }: PricedLine): number | undefined =>
  prices?.totalPrice?.discount?.amount ?? prices?.totalPrice?.original?.amount;

/** The amount that people pay for a chargeable service. Other prices are told, but not asked for. */
export const serviceAmount = ({ isChargeable, price }: PricedService): number | undefined =>
  isChargeable ? price?.total : undefined;

const sum = (amounts: readonly (number | undefined)[]): number =>
  amounts.reduce<number>((total, amount) => total + (amount ?? 0), 0);
