import type { OrderService } from "#/booking/model/order_lines";
import type { AddInsuranceResponse } from "#/booking/model/purchased_insurance";
import type { BookingAddSeatsResponse, BookingSeatSelectionRequest } from "#/booking/model/seat_requests";
import type {
  AddedService,
  AddServicesRequest,
  AddServicesResponse,
  ServiceRequestItem,
} from "#/booking/model/service_requests";
import type { Call } from "../core/call";
import { fail } from "../core/failure";
import { noContent, Service } from "../core/service";
import { partsOf, removeServices } from "./bundles";
import { catalogueOf } from "./catalogue";
import { insuranceLine, insuranceOffers } from "./insurances";
import { type Order, orderOf } from "./orders";
import { leaveExits, needsFreeSeats } from "./seatmaps";
import { seatLine } from "./seats";
import { needsSession } from "./sessions";

export const service = new Service();

const orders = "/booking/orders/:id";

service.engine.post(`${orders}/services`, async (call): Promise<AddServicesResponse | Response> => {
  const order = await changingOrder(call, call.param("id"));
  if (order.lastName.toUpperCase() === "UNADDED") return call.context.json({});
  const { services = [] } = call.body<AddServicesRequest>();
  const lines = services.map((item) => serviceLine(order, item));
  order.services = [...order.services, ...lines.flatMap((line) => [line, ...partsOf(line, newLineId)])];
  leaveExits(order);
  if (isUnheard(order)) return call.connection.breakOff();
  return {
    data: lines.map(({ id, travelerId, quantity, reasonForIssuance, type }): AddedService => {
      return { id, travelerId, quantity, reasonForIssuance, type };
    }),
  };
});

service.engine.post(`${orders}/seats`, async (call): Promise<BookingAddSeatsResponse | Response> => {
  const order = await changingOrder(call, call.param("id"));
  const { seats } = call.body<BookingSeatSelectionRequest>();
  for (const flightId of new Set(seats.map((seat) => seat.flightId))) {
    const wanted = seats.filter((seat) => seat.flightId === flightId);
    needsFreeSeats(
      call,
      order,
      flightId,
      wanted.flatMap(({ seatSelections }) => seatSelections),
    );
  }
  const lines = seats.map((seat) => seatLine(newLineId(), order, seat));
  order.seats = [...order.seats, ...lines];
  return isUnheard(order) ? call.connection.breakOff() : { data: lines };
});

/** The answer to the first addition gets lost, if the last name asks for it. */
function isUnheard(order: Order): boolean {
  const isFirst = !order.wasUnheard;
  order.wasUnheard = order.lastName.toUpperCase() === "UNHEARD";
  return isFirst && order.wasUnheard;
}

service.engine.post(`${orders}/insurances`, async (call): Promise<AddInsuranceResponse> => {
  const order = await changingOrder(call, call.param("id"));
  const { insuranceOfferIds } = call.body<{ insuranceOfferIds: readonly string[] }>();
  const offers = insuranceOfferIds.map(
    (id) =>
      insuranceOffers(order).find((offer) => offer.id === id) ??
      fail(400, "700141", `Nobody insures with ${id}`),
  );
  order.insurances = [...order.insurances, ...offers.map((offer) => insuranceLine(newLineId(), offer))];
  return { data: { insurances: order.insurances.map((line) => purchasedInsurance(line, order)) } };
});

const purchasedInsurance = (line: Order["insurances"][number], { travelers }: Order) => {
  const { currencyCode, amount } = line.prices?.totalPrice?.original ?? {};
  return {
    ...line,
    statusCode: "HN",
    prices: { totalPrice: { original: { currency: currencyCode, amount } } },
    travelerIds: travelers.flatMap(({ id }) => id ?? []),
  };
};

for (const kind of ["services", "seats", "insurances"] as const) {
  service.engine.delete(`${orders}/${kind}`, async (call) => {
    needsSession(call);
    const order = await orderOf(call, call.param("id"));
    const ids = String(call.query[kind === "seats" ? "seatIds" : "serviceIds"] ?? "").split(",");
    const unknown = ids.find((id) => !order[kind].some((line) => line.id === id));
    if (unknown !== undefined) fail(404, "700140", "The order has no such line");
    const isKept = ({ id = "" }: { id?: string | undefined }) => !ids.includes(id);
    if (kind === "services") removeServices(order, ids);
    else Object.assign(order, { [kind]: order[kind].filter(isKept) });
    order.hasLost = true;
    return noContent();
  });
}

/** The order that something is added to. One whose last name asks for it fails once, when it has just lost something. */
async function changingOrder(call: Call, id: string): Promise<Order> {
  needsSession(call);
  const order = await orderOf(call, id);
  if (order.hasLost && !order.wasHalfway && order.lastName.toUpperCase() === "HALFWAY") {
    order.wasHalfway = true;
    fail(400, "700142", "Nothing can be added now, as this last name asks for");
  }
  return order;
}

let lastLine = 0;
const newLineId = (): string => `LINE-${++lastLine}`;

function serviceLine(
  order: Order,
  { serviceId, travelerId = "", quantity = 1, parameters = [] }: ServiceRequestItem,
): OrderService {
  const offered =
    catalogueOf(order).find(({ id }) => id === serviceId) ?? fail(400, "700143", `Nobody sells ${serviceId}`);
  const group =
    offered.prices?.unitPrices?.find(({ travelerIds }) => travelerIds?.includes(travelerId)) ??
    fail(400, "700144", "The service isn't for this traveller");
  const { base = 0, total = 0, currencyCode, discount } = group.prices?.[0] ?? {};
  const type = offered.descriptions?.find((description) => description.type === "shortText")?.content;
  return {
    id: newLineId(),
    type,
    travelerId,
    quantity,
    reasonForIssuance: { code: "C", subCode: type },
    flightIds: offered.flightIds,
    statusCode: "HK",
    isChargeable: total > 0,
    price: {
      base: base * quantity,
      total: total * quantity,
      totalTaxes: 0,
      currencyCode,
      ...(discount && { discount: { originalTotal: (discount.originalTotal ?? 0) * quantity } }),
    },
    descriptions: offered.descriptions,
    details: offered.flightIds?.map((flightId) => ({ flightId, quantity })),
    // The weight comes first, however it was sent.
    parameters: parameters
      .map(({ code, value }) => ({ code, value: code === "WVAL" ? `${value}KG` : value }))
      .sort((one, other) => Number(other.code === "WVAL") - Number(one.code === "WVAL")),
  };
}
