import type { BaggagePolicyResponse } from "#/booking/model/baggage_policies";
import type { ExtraServiceLine } from "#/booking/model/extra_lines";
import type { ExtraServiceConfigResponse } from "#/booking/model/extra_service_config";
import {
  categoryName,
  countedText,
  type ExtraCategory,
  extraName,
  extrasByWay,
  extrasOf,
  type OrderExtra,
  orderExtras,
} from "#/booking/model/order_extras";
import { serviceCode } from "#/booking/model/service_codes";
import type { ShownOrder } from "#/booking/payment/open_orders/shown_order";
import type { FlightDetailsData } from "#/booking/shared/flights/flight_details_data";
import { fullNameOf, initialsOf } from "#/core/people_names";
import { translate } from "#/toolkit/translations";
import { numbered, numbersOfNamesakes } from "#/travel/travellers/same_names";
import { baggageTexts } from "./baggage_lines";

/** One kind of extra that people have booked. */
export interface ServiceSummaryItem {
  /** The kind: "INSURANCE", "SEAT", or the code of the category's first service. */
  readonly code: string;
  readonly title: string;
  /** The address of an icon; insurance, seats and carbon offsets have packaged ones. */
  readonly imageUrl: string;
  readonly insurance?: { readonly product: string; readonly policyNumber: string };
  /** What a carbon offset cost, in the smallest unit of the order's currency. */
  readonly contribution?: number;
  readonly travellerGroups: readonly ServiceTravellerGroup[];
}

/** The extras that one of the travellers has. */
export interface ServiceTravellerGroup {
  readonly travellerId: string;
  readonly displayName: string;
  readonly initials: string;
  readonly lines: readonly ServiceFlightLine[];
}

export interface ServiceFlightLine {
  /** The route of the flight, such as "QVZ-LHR". */
  readonly route: string;
  readonly id: string;
  readonly detail: string;
}

export interface ServiceSources {
  readonly config: ExtraServiceConfigResponse | undefined;
  readonly trip: FlightDetailsData;
  readonly baggagePolicy: BaggagePolicyResponse | undefined;
  /** The services of the order before its payment: only there, baggage has its weight. */
  readonly orderedServices: readonly ExtraServiceLine[] | undefined;
}

/** The extras of an order: the insurance, the seats, then each category as it comes in the order. A bundle's parts are told as it. */
export function buildServiceSummary(shown: ShownOrder, sources: ServiceSources): ServiceSummaryItem[] {
  const { data = {} } = shown;
  const services = withWeights(data.services, sources.orderedServices);
  const categories = orderExtras({ ...data, services }, sources.config?.data);
  const placeOf = ({ code }: ExtraCategory) => ["INSURANCE", "SEAT", code].indexOf(code);
  return categories
    .sort((one, other) => placeOf(one) - placeOf(other))
    .flatMap((category) => describeCategory(category, shown, sources));
}

/**
 * The services with the weights of their baggage. Lines may have other ids once they are paid. Those that are alike come in the
 * same order.
 */
function withWeights(
  services: readonly ExtraServiceLine[] = [],
  ordered: readonly ExtraServiceLine[] = [],
): readonly ExtraServiceLine[] {
  const contentOf = (line: ExtraServiceLine) =>
    [serviceCode(line), line.travelerId, ...(line.flightIds ?? [])].join();
  return services.map((line) => {
    const isAlike = (other: ExtraServiceLine) => contentOf(other) === contentOf(line);
    const before =
      ordered.find(({ id }) => id !== undefined && id === line.id) ??
      ordered.filter(isAlike)[services.filter(isAlike).indexOf(line)];
    return { ...line, parameters: before?.parameters };
  });
}

function describeCategory(
  { code: category, config, extras: all }: ExtraCategory,
  shown: ShownOrder,
  sources: ServiceSources,
): ServiceSummaryItem[] {
  const extras = all.filter(({ code, isBundled }) => code === "SEAT" || !isBundled);
  const [first] = extras;
  if (!first || category === "TIME") return [];
  if (category === "INSURANCE") return [insuranceItem(first, shown)];
  const { code, amount } = first;
  return [
    {
      code,
      title: code === "SEAT" ? translate("booking_seat") : categoryName(category, config),
      imageUrl: (code !== "SEAT" && config?.icon) || "",
      ...(code === "COSX" && { contribution: amount }),
      travellerGroups: travellerGroups(extras, shown, sources),
    },
  ];
}

function insuranceItem(insurance: OrderExtra, { data }: ShownOrder): ServiceSummaryItem {
  return {
    code: "INSURANCE",
    title: translate("booking_confirmation_travel_insurance"),
    imageUrl: "",
    insurance: {
      product: insurance.detail ? extraName(insurance) : "",
      policyNumber: data?.insurances?.[0]?.confirmationNumber ?? "",
    },
    travellerGroups: [],
  };
}

const travellerGroups = (
  extras: readonly OrderExtra[],
  { data }: ShownOrder,
  sources: ServiceSources,
): ServiceTravellerGroup[] => {
  const namesakes = numbersOfNamesakes(data?.travelers);
  return (data?.travelers ?? []).flatMap((traveler) => {
    const lines = extrasByWay(extrasOf(traveler, extras), sources.trip).flatMap(
      ({ flightIds, ends, extras }) => {
        const detail = describeExtras(extras, flightIds, sources);
        return detail ? [{ id: flightIds.join(), route: ends.join("-"), detail }] : [];
      },
    );
    if (!traveler.id || !lines.length) return [];
    const displayName = numbered(fullNameOf(traveler.name), namesakes.get(traveler.id));
    const initials = initialsOf(traveler.name);
    return [{ travellerId: traveler.id, displayName, initials, lines }];
  });
};

/** What somebody has of a category on a flight, or for a direction. */
function describeExtras(
  extras: readonly OrderExtra[],
  [flightId = ""]: readonly string[],
  { baggagePolicy }: ServiceSources,
): string {
  const [first] = extras;
  if (first?.code === "C0AA") return baggageTexts(flightId, extras, baggagePolicy).join("\n");
  if (first?.code === "SEAT") return extras.map(({ detail }) => detail).join(", ");
  return extras.map((extra) => countedText(extra.count, extraName(extra))).join(", ");
}
