import { settings } from "#/core/settings";

const { engine } = settings.hosts;

/** Where the booking engine answers. "{0}" and "{1}" stand for values that `fillPath` puts in. */
export const EngineAddresses = {
  initialisation: `${engine}/booking/initialisation`,
  flightSearch: `${engine}/booking/flight-search/flights`,
  flightCalendar: `${engine}/booking/flight-search/calendar`,
  calendarMatrix: `${engine}/booking/flight-search/calendar-matrix`,
  carts: `${engine}/booking/carts`,
  cart: `${engine}/booking/carts/{0}`,
  cartAirOffer: `${engine}/booking/carts/{0}/air-offers/{1}`,
  cartContacts: `${engine}/booking/carts/{0}/contacts`,
  cartTraveler: `${engine}/booking/carts/{0}/travelers/{1}`,
  orders: `${engine}/booking/orders`,
  order: `${engine}/booking/orders/{0}`,
  servicesCatalogue: `${engine}/booking/orders/{0}/services-catalogue`,
  orderServices: `${engine}/booking/orders/{0}/services`,
  orderSeats: `${engine}/booking/orders/{0}/seats`,
  orderSeatMaps: `${engine}/booking/orders/{0}/seatmaps`,
  orderInsurances: `${engine}/booking/orders/{0}/insurances`,
  insuranceOffers: `${engine}/booking/orders/{0}/insurance-offers`,
  currencyOffers: `${engine}/booking/mcp-offers`,
  simulation: `${engine}/config/booking/simulations/{0}`,
  pageConfig: `${engine}/config/booking/pages/{0}`,
  rulesetDictionary: `${engine}/config/booking/static/ruleset-dictionary`,
  fareAttributes: `${engine}/config/booking/static/fare-attribute`,
  staticData: `${engine}/config/static`,
  passengerTitles: `${engine}/config/global/static/passenger-title`,
  frequentFlyerProgrammes: `${engine}/config/global/static/frequent-flyer`,
  extraServiceConfig: `${engine}/config/global/static/extra-service`,
  insuranceConfig: `${engine}/config/global/static/insurance`,
} as const;
