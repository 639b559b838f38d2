import { getBookingApiService } from "#/booking/engine/booking_service";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import {
  addBookingOrderServices,
  type OrderKey,
  submitBookingSeatSelections,
} from "#/booking/engine/order_extras_calls";
import { partIds } from "#/booking/model/bundled_lines";
import { findDictionaryFlight } from "#/booking/model/order_facts";
import type { OrderSeat, OrderService } from "#/booking/model/order_lines";
import { normaliseServiceCode, serviceCode, serviceName } from "#/booking/model/service_codes";
import { namesOf } from "#/core/people_names";
import { sentText } from "#/design/base/texts/translation_helpers";
import { translate } from "#/toolkit/translations";
import { numbered, numbersOfNamesakes } from "#/travel/travellers/same_names";
import { baggageParameters, bookedWeight, isSameBaggage } from "./same_service";

/** The extras that an order holds. */
export interface HeldExtras {
  readonly seats?: readonly OrderSeat[] | undefined;
  readonly services?: readonly OrderService[] | undefined;
}

/** Something that has left an order, and can come back. */
export interface RemovedExtra {
  /** The name of the extra, as in "Gluten-free meal (Ada Marsh, QVZ - LHR)". */
  readonly name: string;
  /** The id of the line that the extra had. */
  readonly lineId: string;
  /** Whether an order holds the extra. Lines have other ids when they come back. */
  readonly isIn: (order: HeldExtras) => boolean;
  /** Adds the extra again. Answers nothing when it isn't on sale any more, or is refused without a word. */
  readonly add: () => Promise<unknown>;
}

/** The extras that leave with these lines, bundles with the seats that they bring. */
export function removedExtras(
  booking: BookingStateDataProvider,
  { seats = [], services = [] }: HeldExtras,
  ids: readonly string[],
): RemovedExtra[] {
  const isRemoved = ({ id }: { readonly id?: string | undefined }) => id !== undefined && ids.includes(id);
  const leaving = services.filter(isRemoved);
  const parts = leaving.flatMap(partIds);
  const goesAlong = ({ id = "", seatSelections }: OrderSeat) =>
    parts.includes(id) ||
    seatSelections?.some(({ packServiceId }) => packServiceId && ids.includes(packServiceId));
  const api = getBookingApiService(() => booking);
  const order: OrderKey = booking.createdOrder ?? {
    orderId: booking.orderDetails?.data.id,
    lastName: booking.orderDetails?.data.lastName,
  };
  const { data, dictionaries } = booking.orderDetails ?? {};
  const namesakes = numbersOfNamesakes(data?.travelers);
  const named = (what: string, travelerId: string | undefined, flightIds: readonly string[] = []) => {
    const traveller = data?.travelers?.find(({ id }) => id === travelerId);
    const ends = [
      findDictionaryFlight({ dictionaries }, flightIds[0] ?? "")?.departure?.locationCode,
      findDictionaryFlight({ dictionaries }, flightIds.at(-1) ?? "")?.arrival?.locationCode,
    ];
    const whose = [
      traveller && numbered(namesOf(traveller.name), namesakes.get(travelerId)),
      ends.every(Boolean) && ends.join(" - "),
    ].filter(Boolean);
    return whose.length ? `${what} (${whose.join(", ")})` : what;
  };

  const serviceOf = (line: OrderService): RemovedExtra => {
    const alike = services.filter((other) => contentOf(other) === contentOf(line));
    // Of several portions, the first to go is the last to be back.
    const needed = alike.length - alike.filter(isRemoved).indexOf(line);
    const offer = booking.servicesCatalogue?.data.services?.find(
      (each) =>
        isSameBaggage(line, each) &&
        each.flightIds?.[0] === line.flightIds?.[0] &&
        each.travelerIds?.includes(line.travelerId ?? ""),
    );
    return {
      name: named(nameOf(booking, line), line.travelerId, line.flightIds),
      lineId: line.id ?? "",
      isIn: (now) =>
        (now.services ?? []).filter((other) => contentOf(other) === contentOf(line)).length >= needed,
      add: async () =>
        offer &&
        addBookingOrderServices(api, order, {
          services: [
            {
              serviceId: offer.id,
              travelerId: line.travelerId,
              quantity: line.quantity ?? 1,
              ...(bookedWeight(line) && { parameters: baggageParameters(offer) }),
            },
          ],
        }),
    };
  };

  const seatsOf = ({ id = "", flightId = "", seatSelections = [] }: OrderSeat): RemovedExtra[] =>
    seatSelections.map(({ travelerId = "", seatNumber = "" }) => ({
      name: named(`${translate("booking_seat")} ${seatNumber}`, travelerId, [flightId]),
      lineId: id,
      isIn: (now) =>
        (now.seats ?? []).some(
          (line) =>
            line.flightId === flightId &&
            line.seatSelections?.some(
              (seat) => seat.travelerId === travelerId && seat.seatNumber === seatNumber,
            ),
        ),
      add: () =>
        submitBookingSeatSelections(api, order, {
          seats: [{ flightId, seatSelections: [{ travelerId, seatNumber }] }],
        }),
    }));

  return [
    ...leaving.map(serviceOf),
    ...seats.filter((line) => isRemoved(line) || goesAlong(line)).flatMap(seatsOf),
  ];
}

const contentOf = (line: OrderService): string =>
  [serviceCode(line), line.travelerId, bookedWeight(line), ...(line.flightIds ?? [])].join();

function nameOf({ extraServiceConfig }: BookingStateDataProvider, line: OrderService): string {
  const configured = extraServiceConfig?.data.services?.[normaliseServiceCode(serviceCode(line))];
  return sentText(configured?.localization?.title, serviceName(line));
}
