import type { ExtraServiceConfigData } from "#/booking/model/extra_service_config";
import { amountToPay } from "#/booking/model/extras_cost";
import { type InsuranceOffer, insurancesToPay } from "#/booking/model/insurance_offers";
import type { BookingOrder, OrderDetailsResponse } from "#/booking/model/order";
import { findDictionaryFlight, flightDesignatorText } from "#/booking/model/order_facts";
import type { OrderInsurance, OrderService } from "#/booking/model/order_lines";
import { normaliseServiceCode, serviceCode } from "#/booking/model/service_codes";
import { travellerGivenNames, travellerInitials, travellerTitleText } from "#/booking/model/traveler_names";
import { translate } from "#/toolkit/translations";

/** All that an order holds of one category. */
export interface ExtraSummaryCategory {
  readonly title: string;
  readonly priceText: string;
  readonly categoryCode: string;
  /** What has to be told after the title. */
  readonly note?: string | undefined;
  readonly passengers: readonly ExtraSummaryPassenger[];
}

export interface ExtraSummaryPassenger {
  readonly travelerId: string;
  /** Among the travellers, from 0. */
  readonly colourIndex: number;
  readonly initials: string;
  readonly fullName: string;
  /** In place of flights, for what isn't for a flight. */
  readonly emptyText?: string | undefined;
  readonly flightLines: readonly ExtraSummaryFlightLine[];
}

export interface ExtraSummaryFlightLine {
  readonly flightId: string;
  /** "QVZ - LHR" */
  readonly routeText: string;
  /** "(12A - ZQ10)" */
  readonly detail: string;
  readonly services: readonly string[];
}

interface Facts {
  readonly order: OrderDetailsResponse;
  readonly config: ExtraServiceConfigData;
  /** As the trip summary has it. */
  readonly insurance: InsuranceOffer | undefined;
  /** Of the insurance, in percent. */
  readonly commission: number;
  readonly formatAmount: (amount: number) => string;
}

/** Whatever isn't for anybody in particular has a price only. */
const WITHOUT_PASSENGERS = ["COSX", "INSURANCE", "TIME"];
const INSURANCE_PLACE = 200;
const USUAL_PLACE = 100;

/** What somebody has on a flight. */
interface Held {
  readonly travelerId: string | undefined;
  readonly flightId: string;
  readonly code: string;
  /** Of a seat or baggage. */
  readonly detail?: string | undefined;
  readonly quantity?: number | undefined;
}

/** The extras of an order, in the order of their tiles. What came with a bundle is told as the bundle. */
export function buildExtraSummary(facts: Facts): ExtraSummaryCategory[] {
  const { order, config, insurance } = facts;
  const { services = [], insurances = [] } = order.data;
  const groups = new Map<string, OrderService[]>();
  for (const line of services) {
    const code = normaliseServiceCode(serviceCode(line));
    const category = config.services?.[code]?.category ?? (code === "TIME" ? code : undefined);
    if (line.packServiceId !== undefined || !category) continue;
    groups.set(category, [...(groups.get(category) ?? []), line]);
  }
  const placeOf = (category: string) => config.categories?.[category]?.displayPriority ?? USUAL_PLACE;
  const [insured] = insurancesToPay(insurance, insurances);
  return [
    ...seatCategory(facts).map((category) => ({ place: placeOf("SEAT"), category })),
    ...[...groups].map(([code, lines]) => ({
      place: placeOf(code),
      category: serviceCategory(code, lines, facts),
    })),
    ...(insured ? [{ place: INSURANCE_PLACE, category: insuranceCategory(insured, facts) }] : []),
  ]
    .sort((one, other) => one.place - other.place)
    .map(({ category }) => category);
}

function seatCategory(facts: Facts): ExtraSummaryCategory[] {
  const { seats = [] } = facts.order.data;
  if (!seats.length) return [];
  const held = seats.flatMap(({ flightId = "", seatSelections = [] }) =>
    seatSelections.map(({ travelerId, seatNumber }) => ({
      ...{ travelerId, flightId, code: "SEAT" },
      detail: seatNumber,
    })),
  );
  const amount = sum(seats.map(amountToPay));
  return [categoryOf("SEAT", amount, passengersWith(held, "SEAT", facts), facts)];
}

function serviceCategory(code: string, lines: readonly OrderService[], facts: Facts): ExtraSummaryCategory {
  const held = lines.flatMap((line) =>
    (line.flightIds ?? []).map((flightId) => ({
      ...{ travelerId: line.travelerId, flightId, quantity: line.quantity },
      code: normaliseServiceCode(serviceCode(line)),
      detail: code === "BAGGAGE" ? line.parameters?.[0]?.value : undefined,
    })),
  );
  const amount = sum(lines.filter(({ isChargeable }) => isChargeable).map(({ price }) => price?.total));
  const passengers = WITHOUT_PASSENGERS.includes(code) ? [] : passengersWith(held, code, facts);
  return categoryOf(code, amount, passengers, facts);
}

function insuranceCategory(insurance: InsuranceOffer | OrderInsurance, facts: Facts): ExtraSummaryCategory {
  const { commission, formatAmount } = facts;
  const amount = amountToPay(insurance) ?? 0;
  return {
    ...categoryOf("INSURANCE", amount, [], facts),
    title: translate(`refx-insurance-product-name.zqg.${insurance.productCode?.toLowerCase() ?? ""}`),
    note: commission
      ? translate("insurance_commission_text", {
          commissionPercent: commission,
          commissionAmount: formatAmount(Math.trunc((amount * commission) / 100)),
        })
      : undefined,
  };
}

function categoryOf(
  categoryCode: string,
  amount: number,
  passengers: readonly ExtraSummaryPassenger[],
  { formatAmount }: Facts,
): ExtraSummaryCategory {
  const isHold = categoryCode === "TIME";
  return {
    categoryCode,
    title: translate(
      isHold ? "booking_need_time_to_think" : `global.ancillary-title.category-${categoryCode}`,
    ),
    priceText: amount ? formatAmount(amount) : translate("booking_free_charge"),
    passengers,
  };
}

/** Only those who have something. */
function passengersWith(held: readonly Held[], category: string, { order }: Facts): ExtraSummaryPassenger[] {
  const travelers: BookingOrder["travelers"] = order.data.travelers ?? [];
  return travelers.flatMap((traveller, colourIndex) => {
    const { id: travelerId = "" } = traveller;
    const own = held.filter((entry) => entry.travelerId === travelerId);
    if (!own.length) return [];
    const isPass = category.includes("MULTI_ATTRACTION");
    const flightIds = [...new Set(own.map(({ flightId }) => flightId))].sort();
    return [
      {
        travelerId,
        colourIndex,
        initials: travellerInitials(traveller),
        fullName: [travellerTitleText(traveller), travellerGivenNames(traveller)].filter(Boolean).join(" "),
        emptyText: isPass ? [...new Set(own.map(({ code }) => serviceName(code)))].join(", ") : undefined,
        flightLines: isPass
          ? []
          : flightIds.map((flightId) =>
              flightLine(
                flightId,
                own.filter((entry) => entry.flightId === flightId),
                category,
                order,
              ),
            ),
      },
    ];
  });
}

function flightLine(
  flightId: string,
  held: readonly Held[],
  category: string,
  order: OrderDetailsResponse,
): ExtraSummaryFlightLine {
  const { departure, arrival, flightDesignator } = findDictionaryFlight(order, flightId) ?? {};
  const details = held.flatMap(({ detail }) => detail ?? []).join(", ");
  const isNamed = category !== "SEAT" && category !== "BAGGAGE";
  return {
    flightId,
    routeText: `${departure?.locationCode ?? ""} - ${arrival?.locationCode ?? ""}`,
    detail: isNamed ? "" : `(${details} - ${flightDesignatorText(flightDesignator?.marketing) ?? ""})`,
    services: isNamed ? servicesText(held, category) : [],
  };
}

const COUNTED: Readonly<Record<string, string>> = {
  MEAL: " x ",
  MEAL_ORDER: " x ",
  EYPOML: " x ",
  SPECIALASSISTANCE: " ",
};

/** Each kind once, however many lines it has. */
function servicesText(held: readonly Held[], category: string): string[] {
  const counts = new Map<string, number>();
  for (const { code, quantity = 1 } of held) counts.set(code, (counts.get(code) ?? 0) + quantity);
  const sign = COUNTED[category];
  return [...counts].map(([code, count]) =>
    sign ? `${count}${sign}${serviceName(code)}` : serviceName(code),
  );
}

const serviceName = (code: string): string => translate(`global.ancillary-title.service-${code}`);

const sum = (amounts: readonly (number | undefined)[]): number =>
  amounts.reduce<number>((total, amount) => total + (amount ?? 0), 0);
