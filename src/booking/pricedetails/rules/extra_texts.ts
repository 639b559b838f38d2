import { infantOf } from "#/booking/model/infant_of";
import {
  categoryName,
  extraName,
  extrasByWay,
  extrasOf,
  extrasPriceText,
  type OrderExtra,
} from "#/booking/model/order_extras";
import type { BookingTraveler } from "#/booking/model/traveler";
import { sortTravellersByPaxType } from "#/booking/passengers/forms/records/known_passengers";
import { fullNameOf, shortNameOf } from "#/core/people_names";
import { sentText, translateOrFallback } from "#/design/base/texts/translation_helpers";
import { withColon } from "#/design/base/texts/with_colon";
import { translate } from "#/toolkit/translations";
import { numbered, numbersOfNamesakes } from "#/travel/travellers/same_names";
import type { PriceDetailsData } from "./price_details";

/** Writes an amount as people read it. */
type Format = (amount: number) => string;

export interface ExtraTexts {
  readonly category: string;
  readonly title: string;
  readonly price: string;
  readonly insurances: readonly PricedText[];
  readonly travellers: readonly TravellerExtras[];
}

export interface TravellerExtras {
  readonly id: string;
  readonly label: string;
  readonly flights: readonly FlightExtras[];
}

/** The extras on one flight, or for a whole direction. */
export interface FlightExtras {
  readonly id: string;
  /** The ends of the way, as in "QVZ - LHR:". */
  readonly heading: string;
  readonly services: readonly PricedText[];
}

interface PricedText {
  readonly label: string;
  readonly price: string;
}

/** The extras of an order as people read them: by category, then by traveller and flight. */
export function describeExtras(details: PriceDetailsData, format: Format): ExtraTexts[] {
  const travelers = sortTravellersByPaxType(details.travelers);
  return details.extras.map(({ code: category, config, amount, extras }) => {
    const isForTravellers = category !== "INSURANCE" && category !== "COSX";
    return {
      category,
      title: categoryName(category, config),
      price: extrasPriceText(amount, format, translate("service_include_price")),
      insurances:
        category === "INSURANCE" ? extras.map((extra) => describeInsurance(extra, details, format)) : [],
      travellers: isForTravellers
        ? travelers.flatMap((traveler) => describeTraveller(traveler, category, extras, details, format))
        : [],
    };
  });
}

function describeInsurance(
  extra: OrderExtra,
  { insuranceCommission }: PriceDetailsData,
  format: Format,
): PricedText {
  const { amount } = extra;
  const insuranceName = extraName(extra);
  const label =
    insuranceCommission === undefined || amount === undefined
      ? insuranceName
      : translate("refx-price-information-pres.commissionText", {
          insuranceName,
          commissionPercent: insuranceCommission,
          commissionAmount: format(Math.trunc((amount * insuranceCommission) / 100)),
        });
  return { label, price: extrasPriceText(amount, format, format(0)) };
}

function describeTraveller(
  traveler: BookingTraveler,
  category: string,
  extras: readonly OrderExtra[],
  details: PriceDetailsData,
  format: Format,
): TravellerExtras[] {
  const own = extrasOf(traveler, extras);
  if (!own.length) return [];
  const flights = extrasByWay(own, details).map(
    ({ flightIds, ends, extras }): FlightExtras => ({
      id: flightIds.join(),
      heading: withColon(ends.join(" - ")),
      services: extras.map((extra) => ({
        label: serviceLabel(extra, category, details),
        price: priceText(extra, format),
      })),
    }),
  );
  return [{ id: traveler.id ?? "", label: travellerLabel(traveler, details.travelers), flights }];
}

function priceText({ amount, isBundled }: OrderExtra, format: Format): string {
  const free = isBundled ? "service_include_bundle_price" : "service_include_price";
  return extrasPriceText(amount, format, translate(free));
}

function travellerLabel(traveler: BookingTraveler, travelers: readonly BookingTraveler[]): string {
  // The airline wants names without the middle name beside prices.
  const ownName = fullNameOf({ ...traveler.name, middleName: undefined });
  const name = numbered(ownName, numbersOfNamesakes(travelers).get(traveler.id));
  const infant = infantOf(traveler, travelers);
  if (infant?.passengerTypeCode !== "INF") return name;
  return translate("refx-bound-search-passenger-selection-pres.travelerWithInfant", {
    accompanyingTraveler: name,
    infant: shortNameOf(infant.name),
  });
}

const WEIGHT = /(\d+)\skg/;

function serviceLabel(extra: OrderExtra, category: string, { serviceConfig }: PriceDetailsData): string {
  const { code, count, detail = "" } = extra;
  const counted = (description: string, quantity = count) =>
    translate("refx-services-price-breakdown-pres.serviceDescription", { quantity, description });
  if (category === "BAGGAGE") {
    const description = extraName(extra);
    const weight = WEIGHT.exec(detail)?.[1];
    const label = weight
      ? translate("refx-services-price-breakdown-pres.serviceDescriptionWeight", { description, weight })
      : description;
    return count > 1 ? counted(label) : label;
  }
  if (category.includes("BUNDLE")) {
    const name = categoryName(category, serviceConfig?.categories?.[category]);
    const label = translateOrFallback(`service_bundle_${category}_description`, name);
    return count > 1 ? counted(label) : label;
  }
  return counted(sentText(serviceConfig?.services?.[code]?.localization?.title, extraName(extra)));
}
