import { formatBookingAmount } from "#/booking/model/amounts";
import type {
  ExtraServiceCategoryConfig,
  ExtraServiceConfigResponse,
} from "#/booking/model/extra_service_config";
import { currencyDecimals, findDictionaryFlight } from "#/booking/model/order_facts";
import { normaliseServiceCode, serviceCode } from "#/booking/model/service_codes";
import { translate } from "#/toolkit/translations";
import { type BaggageSources, baggageTexts } from "./baggage_lines";
import { fullNameOf, initialsFor } from "./passenger_texts";
import type { ShownOrder, ShownService } from "./shown_order";

/** One kind of extra that people have booked. */
export interface ServiceSummaryItem {
  /** "INSURANCE", "SEAT", or the code of the category's first service. */
  readonly code: string;
  readonly title: string;
  /** The address of an icon; insurance, seats and carbon offsets have packaged ones. */
  readonly imageUrl: string;
  readonly insurance?: { readonly product: string; readonly policyNumber: string };
  /** For a carbon offset: what it cost. */
  readonly contribution?: string;
  readonly travellerGroups: readonly ServiceTravellerGroup[];
}

/** What one of the travellers has. */
export interface ServiceTravellerGroup {
  readonly travellerId: string;
  readonly displayName: string;
  readonly initials: string;
  readonly lines: readonly ServiceFlightLine[];
}

export interface ServiceFlightLine {
  /** "QVZ-LHR" */
  readonly route: string;
  readonly flightId: string;
  readonly detail: string;
}

export interface ServiceSources extends BaggageSources {
  readonly config: ExtraServiceConfigResponse | undefined;
}

/** The extras of an order: the insurance, the seats, then each category as it comes in the order. */
export function buildServiceSummary(shown: ShownOrder, sources: ServiceSources): ServiceSummaryItem[] {
  return [...insuranceItem(shown), ...seatItem(shown), ...categoryItems(shown, sources)];
}

function insuranceItem({ data }: ShownOrder): ServiceSummaryItem[] {
  const [insurance] = data?.insurances ?? [];
  if (!insurance) return [];
  const { productCode, confirmationNumber: policyNumber = "" } = insurance;
  const product = productCode
    ? translate(`refx-insurance-product-name.zqg.${productCode.toLowerCase()}`)
    : "";
  return [
    {
      code: "INSURANCE",
      title: translate("booking_confirmation_travel_insurance"),
      imageUrl: "",
      insurance: { product, policyNumber },
      travellerGroups: [],
    },
  ];
}

function seatItem(shown: ShownOrder): ServiceSummaryItem[] {
  const { seats = [] } = shown.data ?? {};
  if (!seats.length) return [];
  const linesOf = (travellerId: string) =>
    seats
      .flatMap(({ flightId = "", seatSelections = [] }) =>
        seatSelections
          .filter(({ travelerId }) => travelerId === travellerId)
          .map(({ seatNumber = "" }) => ({ route: routeOf(shown, flightId), flightId, detail: seatNumber })),
      )
      .sort((one, other) => (one.flightId < other.flightId ? -1 : Number(one.flightId > other.flightId)));
  return [
    {
      code: "SEAT",
      title: translate("booking_seat"),
      imageUrl: "",
      travellerGroups: travellerGroups(shown, linesOf),
    },
  ];
}

function categoryItems(shown: ShownOrder, sources: ServiceSources): ServiceSummaryItem[] {
  const { categories = {}, services: configured = {} } = sources.config?.data ?? {};
  const { services = [] } = shown.data ?? {};
  const bundled = bundledServiceIds(services);
  const byCategory = new Map<string, { category: ExtraServiceCategoryConfig; own: ShownService[] }>();
  for (const service of services) {
    const code = codeOf(service);
    const category = categories[configured[code]?.category ?? ""];
    if (!category?.code || code === "TIME" || bundled.has(service.id ?? "")) continue;
    const entry = byCategory.get(category.code) ?? { category, own: [] };
    entry.own.push(service);
    byCategory.set(category.code, entry);
  }
  return [...byCategory.values()].flatMap(({ category, own }) => {
    const [first] = own;
    if (!first) return [];
    const code = codeOf(first);
    const title = category.localization?.title;
    return [
      {
        code,
        title: title ? translate(title) : code,
        imageUrl: category.icon ?? "",
        ...(code === "COSX" && { contribution: contributionText(first, shown) }),
        travellerGroups: travellerGroups(shown, (id) => serviceLines(id, own, shown, sources)),
      },
    ];
  });
}

/** What comes with a bundle isn't told by itself. */
export const bundledServiceIds = (services: readonly ShownService[]): ReadonlySet<string> =>
  new Set(services.flatMap(({ packDetails }) => packDetails?.subServiceIds ?? []));

const codeOf = (service: ShownService): string => normaliseServiceCode(serviceCode(service));

function contributionText({ price }: ShownService, { dictionaries }: ShownOrder): string {
  const { total, currencyCode } = price ?? {};
  return formatBookingAmount(total, currencyDecimals(currencyCode, dictionaries), { currency: currencyCode });
}

/** A line for each route, with all that somebody has there. */
function serviceLines(
  travellerId: string,
  services: readonly ShownService[],
  shown: ShownOrder,
  sources: ServiceSources,
): ServiceFlightLine[] {
  const lines = new Map<string, { flightId: string; details: Set<string> }>();
  for (const service of services) {
    if (service.travelerId !== travellerId) continue;
    const code = codeOf(service);
    for (const flightId of service.flightIds ?? []) {
      const route = routeOf(shown, flightId);
      const line = lines.get(route) ?? { flightId, details: new Set() };
      lines.set(route, line);
      if (code !== "C0AA") line.details.add(translate(`global.ancillary-title.service-${code}`));
      else {
        const texts = baggageTexts(service.flightIds?.[0] ?? "", travellerId, sources);
        line.details.add(texts.join("\n"));
      }
    }
  }
  return [...lines].flatMap(([route, { flightId, details }]) => {
    const detail = [...details].filter(Boolean).join(", ");
    return detail ? [{ route, flightId, detail }] : [];
  });
}

const travellerGroups = (
  { data }: ShownOrder,
  linesOf: (travellerId: string) => readonly ServiceFlightLine[],
): ServiceTravellerGroup[] =>
  (data?.travelers ?? []).flatMap((traveler) => {
    const { id } = traveler;
    const lines = id ? linesOf(id) : [];
    if (!id || !lines.length) return [];
    return [{ travellerId: id, displayName: fullNameOf(traveler), initials: initialsFor(traveler), lines }];
  });

function routeOf(shown: ShownOrder, flightId: string): string {
  const { departure, arrival } = findDictionaryFlight(shown, flightId) ?? {};
  return `${departure?.locationCode ?? ""}-${arrival?.locationCode ?? ""}`;
}
