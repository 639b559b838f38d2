import type { ExtraServiceConfigData } from "#/booking/model/extra_service_config";
import { amountToPay } from "#/booking/model/extras_cost";
import { type InsuranceOffer, insurancesToPay } from "#/booking/model/insurance_offers";
import type { BookingOrder } from "#/booking/model/order";
import type { OrderInsurance, OrderSeat, OrderService } from "#/booking/model/order_lines";
import type { UnitTotalPrice } from "#/booking/model/prices";
import { normaliseServiceCode, serviceCode } from "#/booking/model/service_codes";

/** All that people have added to an order, in lines of one kind. */
export const orderServiceLines = (
  { services = [], seats = [], insurances = [] }: BookingOrder,
  chosenOffer: InsuranceOffer | undefined,
): OrderService[] => [
  ...services,
  ...seats.map(seatServiceLine),
  ...insurancesToPay(chosenOffer, insurances).map(insuranceServiceLine),
];

function seatServiceLine(seat: OrderSeat): OrderService {
  const { id, flightId, statusCode, seatSelections = [] } = seat;
  const [first] = seatSelections;
  return {
    ...{ id, statusCode },
    type: "SEAT",
    travelerId: first?.travelerId,
    quantity: seatSelections.length,
    flightIds: flightId === undefined ? [] : [flightId],
    // The price is that of all of them, so one that costs something is enough.
    isChargeable: seatSelections.some(({ isChargeable }) => isChargeable),
    packServiceId: first?.packServiceId,
    price: priceOf(seat),
  };
}

const insuranceServiceLine = (insurance: OrderInsurance | InsuranceOffer): OrderService => ({
  id: insurance.id,
  type: "INSURANCE",
  ...(insurance.productCode && {
    reasonForIssuance: { code: insurance.insuranceProviderCode, subCode: insurance.productCode },
  }),
  isChargeable: true,
  price: priceOf(insurance),
});

function priceOf(line: { readonly prices?: UnitTotalPrice | undefined }): OrderService["price"] {
  const { discount, original } = line.prices?.totalPrice ?? {};
  return line.prices && { currencyCode: (discount ?? original)?.currencyCode, total: amountToPay(line) };
}

/** Under which code a line is configured. */
export const lineCode = (line: OrderService): string =>
  normaliseServiceCode(serviceCode(line) || (line.type ?? ""));

/** Categories that the configuration may leave out. */
const USUAL_CATEGORIES: Readonly<Record<string, string>> = {
  [normaliseServiceCode("XBAG")]: "BAGGAGE",
  INSURANCE: "INSURANCE",
};

/** The lines by the code of their category, in the order of the extras page. Nothing else is shown by itself. */
export function groupServiceLinesByCategory(
  lines: readonly OrderService[],
  { categories = {}, services = {} }: ExtraServiceConfigData = {},
): ReadonlyMap<string, readonly OrderService[]> {
  const groups = new Map<string, OrderService[]>();
  for (const line of lines) {
    const code = lineCode(line);
    const category = categories[services[code]?.category || (USUAL_CATEGORIES[code] ?? "")]?.code;
    if (category) groups.set(category, [...(groups.get(category) ?? []), line]);
  }
  const priorityOf = ([category]: readonly [string, unknown]) => categories[category]?.displayPriority ?? 999;
  return new Map([...groups].sort((one, other) => priorityOf(one) - priorityOf(other)));
}

/** What a line adds to the price of the trip. */
export const amountOf = ({ isChargeable, price }: OrderService): number =>
  isChargeable ? (price?.total ?? 0) : 0;
