import { settings } from "../../core/settings";

const { engine } = settings.hosts;

/** Where the booking engine answers. "{0}" and "{1}" stand for values that `fillPath` puts in. */
export const EngineAddresses = {
  initialisation: `${engine}/booking/initialisation`,
  carts: `${engine}/booking/carts`,
  cart: `${engine}/booking/carts/{0}`,
  cartAirOffer: `${engine}/booking/carts/{0}/air-offers/{1}`,
  orders: `${engine}/booking/orders`,
  order: `${engine}/booking/orders/{0}`,
} as const;
