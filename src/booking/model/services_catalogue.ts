import * as v from "valibot";
import {
  allKeys,
  optional,
  optionalFlag,
  optionalInteger,
  optionalList,
  optionalMap,
  optionalText,
  optionalTexts,
  plainKeys,
  wholeList,
} from "#/core/records";
import { FlightDesignator } from "#/travel/flights/flight_designator";
import { answerData, wholeTexts } from "./answer_data";
import { BookingCurrency, FlightEndpoint } from "./dictionaries";
import { readableMap } from "./readable_map";

/** A text of a service: "shortText" is its code, "longText" its name. */
export const ServiceDescription = allKeys(v.object({ content: optionalText, type: optionalText }));
export type ServiceDescription = v.InferOutput<typeof ServiceDescription>;

/** A number that the engine may write as a text. One that is none counts as absent. */
const numberText = optional(
  v.pipe(
    v.string(),
    v.transform((text) => (/^[+-]?\d+$/.test(text) ? Number(text) : undefined)),
  ),
);

/** A value that has to be said to add a service: for baggage, "WVAL" is its weight in kilograms. */
export const ServiceParameter = allKeys(
  v.object({
    id: optionalText,
    code: optionalText,
    validatingFormat: optionalText,
    value: optionalText,
    description: optionalText,
    requirementLevel: optionalText,
    minVal: numberText,
    maxVal: numberText,
    subParameterIds: optionalTexts,
  }),
);
export type ServiceParameter = v.InferOutput<typeof ServiceParameter>;

/** The price of a service. Amounts are in the smallest unit of their currency. */
export const ServicePrice = plainKeys(
  v.object({
    base: optionalInteger,
    currencyCode: optionalText,
    total: optionalInteger,
    totalTaxes: optionalInteger,
    discount: optional(
      allKeys(
        v.object({
          originalTotal: optionalInteger,
          discountCode: optionalText,
          discountCodes: optionalTexts,
        }),
      ),
    ),
  }),
);
export type ServicePrice = v.InferOutput<typeof ServicePrice>;

export const ServicePrices = v.object({
  /** The prices that each group of travellers pays. */
  unitPrices: wholeList(plainKeys(v.object({ travelerIds: wholeTexts, prices: wholeList(ServicePrice) }))),
  totalPrices: wholeList(ServicePrice),
});

/** A service that an order can still take, on certain flights and for certain travellers. */
export const CatalogueService = plainKeys(
  v.object({
    id: optionalText,
    descriptions: wholeList(ServiceDescription),
    quantity: optionalInteger,
    quotaStatus: optionalText,
    tags: optionalTexts,
    parameters: wholeList(ServiceParameter),
    displayOrder: optionalInteger,
    flightIds: wholeTexts,
    travelerIds: wholeTexts,
    /** Whether each passenger can have the service only once on a flight: either true or absent. */
    oncePerPassengerPerFlight: optional(
      v.pipe(
        v.boolean(),
        v.transform((isOnce) => isOnce || undefined),
      ),
    ),
    prices: optional(ServicePrices),
  }),
);
export type CatalogueService = v.InferOutput<typeof CatalogueService>;

export const ServiceCatalogueData = v.object({
  services: optionalList(CatalogueService),
  seatFamilies: optional(
    v.object({
      lowestPrices: optional(allKeys(v.object({ total: optionalInteger, currencyCode: optionalText }))),
    }),
  ),
});
export type ServiceCatalogueData = v.InferOutput<typeof ServiceCatalogueData>;

export const CatalogueFlight = plainKeys(
  v.object({
    flightDesignator: optional(
      v.object({
        marketing: optional(allKeys(v.object({ airlineCode: optionalText, flightNumber: optionalText }))),
        operating: optional(allKeys(FlightDesignator)),
      }),
    ),
    departure: optional(allKeys(FlightEndpoint)),
    arrival: optional(allKeys(FlightEndpoint)),
    aircraftCode: optionalText,
    duration: optionalInteger,
  }),
);

const Quota = allKeys(v.object({ quotaLimit: optionalInteger }));

export const CombinedQuota = allKeys(v.object({ combinedQuotaLimit: optionalInteger }));
export type CombinedQuota = v.InferOutput<typeof CombinedQuota>;

/** How much of a service, of a category and of all meals together one passenger can have. */
export const ServiceCatalogue = v.object({
  services: readableMap(Quota),
  categories: readableMap(Quota),
  categoryGroups: optional(v.object({ MEALS: optional(CombinedQuota) })),
});
export type ServiceCatalogue = v.InferOutput<typeof ServiceCatalogue>;

export const CatalogueDictionaries = v.object({
  flight: readableMap(CatalogueFlight),
  currency: optionalMap(allKeys(BookingCurrency)),
  discount: readableMap(v.object({ airlineCode: optionalText, isPromotion: optionalFlag })),
  /** The quotas by flight id. */
  serviceCatalogue: readableMap(ServiceCatalogue),
});
export type CatalogueDictionaries = v.InferOutput<typeof CatalogueDictionaries>;

export const ServiceCatalogueResponse = v.object({
  data: answerData(ServiceCatalogueData),
  dictionaries: optional(CatalogueDictionaries),
});
export type ServiceCatalogueResponse = v.InferOutput<typeof ServiceCatalogueResponse>;
