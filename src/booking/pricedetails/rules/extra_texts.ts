import { findDictionaryFlight } from "#/booking/model/order_facts";
import type { OrderService } from "#/booking/model/order_lines";
import type { BookingTraveler } from "#/booking/model/traveler";
import { sortTravellersByPaxType } from "#/booking/passengers/forms/records/known_passengers";
import { translate } from "#/toolkit/translations";
import type { PriceDetails } from "./price_details";
import { amountOf, lineCode } from "./service_lines";
import { infantOf, travellerName } from "./traveller_names";

/** An amount as people read it. */
type Format = (amount: number) => string;

export interface ExtraCategory {
  readonly category: string;
  readonly title: string;
  readonly price: string;
  readonly insurance: { readonly label: string; readonly price: string } | undefined;
  readonly travellers: readonly TravellerExtras[];
}

export interface TravellerExtras {
  readonly id: string;
  readonly label: string;
  readonly flights: readonly FlightExtras[];
}

export interface FlightExtras {
  readonly id: string;
  /** "QVZ - LHR:" */
  readonly heading: string;
  readonly services: readonly string[];
  readonly price: string;
}

/** The extras of an order as people read them: by category, then by traveller and flight. */
export function describeExtras(details: PriceDetails, format: Format): ExtraCategory[] {
  const travelers = sortTravellersByPaxType(details.travelers);
  return [...details.serviceLines].map(([category, lines]) => {
    const title = details.serviceConfig?.categories?.[category]?.localization?.title;
    const total = lines.reduce((sum, line) => sum + amountOf(line), 0);
    const isForTravellers = category !== "INSURANCE" && category !== "COSX";
    return {
      category,
      title: translate(title || category),
      price: total < 1 ? translate("service_include_price") : format(total),
      insurance: category === "INSURANCE" ? describeInsurance(lines, details, format) : undefined,
      travellers: isForTravellers
        ? travelers.flatMap((traveler) => describeTraveller(traveler, category, lines, details, format))
        : [],
    };
  });
}

function describeInsurance(
  lines: readonly OrderService[],
  { insuranceCommission }: PriceDetails,
  format: Format,
): ExtraCategory["insurance"] {
  const line = lines.find(({ type }) => type === "INSURANCE");
  if (!line) return undefined;
  const amount = line.price?.total ?? 0;
  const product = line.reasonForIssuance?.subCode?.toLowerCase() ?? "";
  const insuranceName = translate(`refx-insurance-product-name.zqg.${product}`);
  const label =
    insuranceCommission === undefined
      ? insuranceName
      : translate("refx-price-information-pres.commissionText", {
          insuranceName,
          commissionPercent: insuranceCommission,
          commissionAmount: format(Math.trunc((amount * insuranceCommission) / 100)),
        });
  return { label, price: format(amount) };
}

function describeTraveller(
  traveler: BookingTraveler,
  category: string,
  lines: readonly OrderService[],
  details: PriceDetails,
  format: Format,
): TravellerExtras[] {
  const { id } = traveler;
  const own = id === undefined ? [] : lines.filter(({ travelerId }) => travelerId === id);
  if (!id || !own.length) return [];
  const flights = details.flightIds.flatMap((flightId): FlightExtras[] => {
    const onFlight = own.filter(({ flightIds }) => flightIds?.includes(flightId));
    if (!onFlight.length) return [];
    const { departure, arrival } = findDictionaryFlight(details, flightId) ?? {};
    return [
      {
        id: flightId,
        heading: `${departure?.locationCode ?? ""} - ${arrival?.locationCode ?? ""}:`,
        services: onFlight.map((line) => serviceLabel(line, category, details)),
        price: flightPrice(onFlight, format),
      },
    ];
  });
  return [{ id, label: travellerLabel(traveler, details.travelers), flights }];
}

function flightPrice(lines: readonly OrderService[], format: Format): string {
  if (lines.some(({ packServiceId }) => packServiceId)) return translate("service_include_bundle_price");
  const amount = lines.reduce((sum, line) => sum + amountOf(line), 0);
  return amount ? format(amount) : translate("service_include_price");
}

function travellerLabel(traveler: BookingTraveler, travelers: readonly BookingTraveler[]): string {
  const name = travellerName(traveler);
  const infant = infantOf(traveler, travelers);
  if (infant?.passengerTypeCode !== "INF") return name;
  return translate("refx-bound-search-passenger-selection-pres.travelerWithInfant", {
    accompanyingTraveler: name,
    infant: [infant.name?.firstName, infant.name?.lastName].filter(Boolean).join(" "),
  });
}

const WEIGHT = /(\d+)KG/;

function serviceLabel(line: OrderService, category: string, { serviceConfig }: PriceDetails): string {
  if (category === "BAGGAGE") {
    const description = translate("global.ancillary-title.service-XBAG");
    const weight = WEIGHT.exec(line.parameters?.[0]?.value ?? "")?.[1];
    return weight
      ? translate("refx-services-price-breakdown-pres.serviceDescriptionWeight", { description, weight })
      : description;
  }
  if (category.includes("BUNDLE")) return translate(`service_bundle_${category}_description`);
  const title = serviceConfig?.services?.[lineCode(line)]?.localization?.title;
  const description = title ? translate(title) : "";
  const { quantity } = line;
  return quantity === undefined
    ? description
    : translate("refx-services-price-breakdown-pres.serviceDescription", { quantity, description });
}
