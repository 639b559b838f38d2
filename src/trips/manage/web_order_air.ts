import * as v from "valibot";
import {
  optional,
  optionalFlag,
  optionalInteger,
  optionalNumber,
  optionalText,
  optionalTexts,
  plainKeys,
  wholeList,
} from "#/core/records";

export const WebOrderCurrency = plainKeys(v.object({ name: optionalText, decimalPlaces: optionalInteger }));

export const WebOrderAmount = plainKeys(
  v.object({ value: optionalInteger, currencyCode: optionalText, currency: optional(WebOrderCurrency) }),
);

export const WebOrderTax = plainKeys(
  v.object({
    value: optionalInteger,
    currencyCode: optionalText,
    code: optionalText,
    currency: optional(WebOrderCurrency),
    tax: optionalText,
  }),
);

const WebOrderUnitPrice = plainKeys(
  v.object({
    travelerIds: optionalTexts,
    flightIds: optionalTexts,
    /** The prices in detail. Each is a whole price block again. */
    get prices(): v.GenericSchema<unknown, readonly object[] | undefined> {
      return wholeList(WebOrderPrices);
    },
  }),
);

const WebOrderTotalPrice = plainKeys(
  v.object({
    base: optional(WebOrderAmount),
    total: optional(WebOrderAmount),
    totalTaxes: optional(WebOrderAmount),
  }),
);

const WebOrderPrices = plainKeys(
  v.object({
    base: optional(WebOrderAmount),
    total: optional(WebOrderAmount),
    taxes: wholeList(WebOrderTax),
    totalTaxes: optional(WebOrderAmount),
    unitPrices: wholeList(WebOrderUnitPrice),
    totalPrices: wholeList(WebOrderTotalPrice),
  }),
);

const WebOrderBaggageDetails = plainKeys(
  v.object({ type: optionalText, weightUnit: optionalText, quantity: optionalInteger }),
);

const WebOrderBaggageAllowance = plainKeys(
  v.object({
    details: optional(WebOrderBaggageDetails),
    flightIds: optionalTexts,
    travelerIds: optionalTexts,
  }),
);

export const WebOrderLocation = plainKeys(
  v.object({
    type: optionalText,
    airportName: optionalText,
    cityCode: optionalText,
    cityName: optionalText,
    countryCode: optionalText,
    timeZone: optionalText,
  }),
);

const WebOrderFlightPoint = plainKeys(
  v.object({
    locationCode: optionalText,
    dateTime: optionalText,
    dateTimeConsideringTimezone: optionalText,
    location: optional(WebOrderLocation),
    terminal: optionalText,
  }),
);

const WebOrderMeals = plainKeys(v.object({ bookingClass: optionalText, mealCodes: optionalTexts }));

const WebOrderFlight = plainKeys(
  v.object({
    marketingAirlineCode: optionalText,
    operatingAirlineCode: optionalText,
    marketingFlightNumber: optionalText,
    operatingAirlineFlightNumber: optionalText,
    departure: optional(WebOrderFlightPoint),
    arrival: optional(WebOrderFlightPoint),
    aircraftCode: optionalText,
    duration: optionalInteger,
    isOpenSegment: optionalFlag,
    isInformational: optionalFlag,
    secureFlightIndicator: optionalFlag,
    meals: optional(WebOrderMeals),
    flightStatus: optionalText,
    aircraftConfigurationVersion: optionalText,
    marketingAirline: optionalText,
    operatingAirline: optionalText,
    aircraft: optionalText,
  }),
);

export const WebOrderFareInfo = plainKeys(
  v.object({
    fareClass: optionalText,
    ticketDesignator: optionalText,
    travelerIds: optionalTexts,
    flightIds: optionalTexts,
    fareFamilyCode: optionalText,
    couponStatus: optionalText,
    flight: optional(WebOrderFlight),
  }),
);

export const WebOrderStatus = plainKeys(v.object({ name: optionalText }));

const WebOrderBoundFlight = plainKeys(
  v.object({
    id: optionalText,
    cabin: optionalText,
    bookingClass: optionalText,
    statusCode: optionalText,
    fareFamilyCode: optionalText,
    flight: optional(WebOrderFlight),
    bookingStatus: optional(WebOrderStatus),
  }),
);

const WebOrderBound = plainKeys(
  v.object({
    airBoundId: optionalText,
    originLocationCode: optionalText,
    destinationLocationCode: optionalText,
    flights: wholeList(WebOrderBoundFlight),
    duration: optionalInteger,
    originLocation: optional(WebOrderLocation),
    destinationLocation: optional(WebOrderLocation),
    id: optionalText,
    quota: optionalNumber,
  }),
);

/** The prices, flights, fares and baggage of a `WebOrder`. */
export const WebOrderAir = plainKeys(
  v.object({
    prices: optional(WebOrderPrices),
    bounds: wholeList(WebOrderBound),
    fareInfos: wholeList(WebOrderFareInfo),
    freeCheckedBaggageAllowanceItems: wholeList(WebOrderBaggageAllowance),
  }),
);
