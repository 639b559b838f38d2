import { type IObservableValue, observable } from "mobx";
import { getBookingApiService } from "#/booking/engine/booking_service";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import {
  addBookingOrderServices,
  deleteBookingOrderServices,
  deleteBookingSeats,
  submitBookingSeatSelections,
} from "#/booking/engine/order_extras_calls";
import { refreshOrder } from "#/booking/engine/refresh_order";
import type { OrderSeat, OrderService } from "#/booking/model/order_lines";
import type { BookingFlightSeatSelections } from "#/booking/model/seat_requests";
import type { AddedService, ServiceRequestItem } from "#/booking/model/service_requests";
import { withLoss } from "#/booking/shared/errors/after_removal";
import { isApiErrorMap, reportFailure } from "#/core/http/api_error";
import { isRefused } from "#/core/http/is_refused";
import { addedLine, withLines, withoutLines } from "./changed_order";
import { type HeldExtras, type RemovedExtra, removedExtras } from "./removed_extras";

/** The time for a look at the order after a change without an answer, in milliseconds. People wait behind a loading layer. */
const OUTCOME_TIME = 10_000;

/** A change of an order: what is to leave it, and what is to join it. */
export interface ExtrasChange {
  /** The ids of the order's lines to remove. */
  readonly seatIds?: readonly string[];
  readonly serviceIds?: readonly string[];
  readonly seats?: readonly BookingFlightSeatSelections[];
  readonly services?: readonly ServiceRequestItem[];
}

/** A change that broke off, until somebody has found out how far it has come. */
interface BrokenChange {
  readonly removedIds: readonly string[];
  readonly removed: readonly RemovedExtra[];
  /** The kind of extras that were to be added, if any were, and the lines of that kind that there were before. */
  readonly adds: "seats" | "services" | undefined;
  readonly knownIds: ReadonlySet<string | undefined>;
  /** Whether the extras that had to go are on their way back. */
  isTakenBack: boolean;
}

/** All that the app does to the extras of one order. */
interface OrderChanges {
  readonly broken: IObservableValue<BrokenChange | undefined>;
  /** The end of the last change: whoever decides by what the order holds, and then changes it, does so alone. */
  lastTurn: Promise<unknown>;
  /** The names of the extras that have gone for good, and how many of them people have heard of. */
  readonly lost: string[];
  lostAndTold: number;
}

const changesByOrder = new WeakMap<object, OrderChanges>();

function changesOf(booking: BookingStateDataProvider): OrderChanges {
  const order = booking.createdOrder ?? booking;
  const changes = changesByOrder.get(order) ?? {
    broken: observable.box<BrokenChange | undefined>(undefined, { deep: false }),
    lastTurn: Promise.resolve(),
    lost: [],
    lostAndTold: 0,
  };
  changesByOrder.set(order, changes);
  return changes;
}

function inTurn<Result>(changes: OrderChanges, work: () => Promise<Result>): Promise<Result> {
  const turn = changes.lastTurn.then(work);
  changes.lastTurn = turn.catch(() => {});
  return turn;
}

/**
 * Whether nobody knows what the order holds: people can confirm what they see, whatever it is compared with. Views follow it.
 */
export function areExtrasUnsure(booking: BookingStateDataProvider): boolean {
  if (!booking.createdOrder && !booking.orderDetails) return false;
  return booking.orderStanding.isUnsure || changesOf(booking).broken.get() !== undefined;
}

interface MakingSure {
  readonly signal?: AbortSignal;
  /** Whether people try the change again that broke off. Others read what it has removed. */
  readonly isNextTry?: boolean;
}

/**
 * Makes sure of what an order holds, before its extras are compared, drawn as booked or counted. It waits for changes under
 * way. After one that broke off, it reads the order, and brings back what had to go for something that hasn't come: once,
 * whichever pages ask for it at the same time. Rejects when that can't be done: `handleBookingError` says why, and what people
 * have lost. Answers what has gone for something that has come after all: people may not want that any more.
 */
export async function makeSureOfExtras(
  booking: BookingStateDataProvider,
  { signal, isNextTry = false }: MakingSure = {},
): Promise<readonly RemovedExtra[]> {
  const changes = changesOf(booking);
  const { lostAndTold } = changes;
  await changes.lastTurn;
  let gone: readonly RemovedExtra[] = [];
  if (booking.orderIsOutdated || areExtrasUnsure(booking)) {
    await refreshOrder(booking, signal);
    gone = await inTurn(changes, async () => {
      // Another page may have been quicker, and changed the order.
      if (booking.orderIsOutdated) await refreshOrder(booking);
      const broken = changes.broken.get();
      changes.lost.push(...(await endBrokenChange(booking, changes, { namesRemoved: !isNextTry })));
      return broken?.adds && hasBeenMade(broken, booking.orderDetails?.data) ? broken.removed : [];
    });
  }
  signal?.throwIfAborted();
  const lost = changes.lost.slice(lostAndTold);
  changes.lostAndTold = changes.lost.length;
  if (lost.length) throw withLoss(new Error("Some extras of the order are lost"), lost);
  return gone;
}

/**
 * Makes sure of the extras for a page that draws them anew. What people have lost by a change that broke off doesn't keep it
 * from that: `onLoss` gets the failure that says so.
 */
export async function readExtras(
  booking: BookingStateDataProvider,
  options: MakingSure,
  onLoss: (failure: unknown) => void,
): Promise<void> {
  try {
    await makeSureOfExtras(booking, options);
  } catch (error) {
    if (options.signal?.aborted || booking.orderIsOutdated || areExtrasUnsure(booking)) throw error;
    onLoss(error);
  }
}

/**
 * Brings back what had to go for something that people have taken back. Rejects like `makeSureOfExtras`, which then goes on
 * with it.
 */
export async function bringBackExtras(
  booking: BookingStateDataProvider,
  removed: readonly RemovedExtra[],
): Promise<void> {
  if (!removed.length) return;
  const change = { removed, removedIds: [], adds: "services", knownIds: new Set<string>() } as const;
  changesOf(booking).broken.set({ ...change, isTakenBack: true });
  await makeSureOfExtras(booking);
}

/**
 * Makes all of a change or nothing: what has gone for something that the airline refuses comes back. `held` is what the order
 * holds by now. Answers the new seats. Rejects with what `handleBookingError` takes.
 */
export function changeExtras(
  booking: BookingStateDataProvider,
  held: HeldExtras,
  change: ExtrasChange,
): Promise<readonly OrderSeat[]> {
  const changes = changesOf(booking);
  return inTurn(changes, () => makeChange(booking, changes, held, change));
}

async function makeChange(
  booking: BookingStateDataProvider,
  changes: OrderChanges,
  held: HeldExtras,
  { seatIds = [], serviceIds = [], seats = [], services = [] }: ExtrasChange,
): Promise<readonly OrderSeat[]> {
  const service = getBookingApiService(() => booking);
  const { createdOrder, orderDetails } = booking;
  const order = createdOrder ?? { orderId: orderDetails?.data.id, lastName: orderDetails?.data.lastName };
  const removedIds = [...seatIds, ...serviceIds];
  const adds = seats.length ? "seats" : services.length ? "services" : undefined;
  const broken: BrokenChange = {
    removedIds,
    removed: removedExtras(booking, held, removedIds),
    adds,
    knownIds: new Set(adds && held[adds]?.map(({ id }) => id)),
    isTakenBack: false,
  };
  let isUntouched = true;
  let addedServices: readonly AddedService[] | undefined = [];
  let addedSeats: readonly OrderSeat[] | undefined = [];
  try {
    await deleteBookingSeats(service, order, seatIds);
    isUntouched = !seatIds.length;
    await deleteBookingOrderServices(service, order, serviceIds);
    isUntouched = !removedIds.length;
    if (services.length) addedServices = (await addBookingOrderServices(service, order, { services }))?.data;
    if (!addedServices) throw new Error("add service response is not ok");
    if (seats.length) addedSeats = (await submitBookingSeatSelections(service, order, { seats }))?.data;
    if (!addedSeats) throw new Error("addSeatsResponse is null");
  } catch (failure) {
    if (isUntouched && isRefused(failure)) throw withLoss(failure, []);
    changes.broken.set(broken);
    return findOutcome(booking, changes, failure);
  }
  if (changes === changesOf(booking)) {
    // People see at once what they have confirmed, however long the order takes to be read.
    const added = { seats: addedSeats, services: linesOf(booking, services, addedServices) };
    booking.orderDetails = withLines(withoutLines(booking.orderDetails, removedIds), added);
  }
  return addedSeats;
}

function linesOf(
  { servicesCatalogue }: BookingStateDataProvider,
  requests: readonly ServiceRequestItem[],
  added: readonly AddedService[],
): OrderService[] {
  const offers = new Map(servicesCatalogue?.data.services?.map((service) => [service.id, service]));
  return requests.flatMap((request, place) => {
    const service = offers.get(request.serviceId);
    return service ? addedLine(service, request, added[place]?.id) : [];
  });
}

/** Finds out how a change has ended that failed. It may have been made all the same. */
async function findOutcome(
  booking: BookingStateDataProvider,
  changes: OrderChanges,
  failure: unknown,
): Promise<readonly OrderSeat[]> {
  // Where nobody answers, nobody would tell either, and people have waited long enough. Whatever comes next reads the order first.
  if (isApiErrorMap(failure) && failure.tag === "timeout") throw withLoss(failure, "unknown");
  let lost: readonly string[];
  try {
    const { data } = await refreshOrder(booking, AbortSignal.timeout(OUTCOME_TIME));
    const broken = changes.broken.get();
    const isMade = broken !== undefined && hasBeenMade(broken, data);
    lost = await endBrokenChange(booking, changes, { namesRemoved: !isMade });
    if (isMade) return (data.seats ?? []).filter(({ id }) => !broken.knownIds.has(id));
  } catch (error) {
    reportFailure(error);
    throw withLoss(failure, "unknown");
  }
  throw withLoss(failure, lost);
}

function hasBeenMade(
  { adds, knownIds, removedIds, isTakenBack }: BrokenChange,
  order: HeldExtras = {},
): boolean {
  const { seats = [], services = [] } = order;
  const isAdded = !adds || order[adds]?.some(({ id }) => !knownIds.has(id));
  const isRemoved = ![...seats, ...services].some(({ id = "" }) => removedIds.includes(id));
  return !isTakenBack && Boolean(isAdded) && isRemoved;
}

/**
 * Ends a change that broke off, once the order has been read. Answers what is lost for good, and rejects as long as nobody
 * knows. What people only wanted to be rid of needn't come back, but may have to be named.
 */
async function endBrokenChange(
  booking: BookingStateDataProvider,
  changes: OrderChanges,
  { namesRemoved }: { readonly namesRemoved: boolean },
): Promise<readonly string[]> {
  const broken = changes.broken.get();
  const { data } = booking.orderDetails ?? {};
  const lost: string[] = [];
  // Another order may have taken the place of this one meanwhile.
  if (data && broken && changes === changesOf(booking)) {
    const missing = broken.removed.filter((extra) => !extra.isIn(data));
    if (broken.adds && !hasBeenMade(broken, data)) {
      broken.isTakenBack = true;
      for (const extra of missing) if (!(await isBroughtBack(extra))) lost.push(extra.name);
      if (missing.length) await refreshOrder(booking);
    } else if (!broken.adds && namesRemoved) lost.push(...missing.map(({ name }) => name));
  }
  changes.broken.set(undefined);
  return lost;
}

/** Adds an extra again that had to go. Answers whether it is back, and rejects when nobody knows. */
async function isBroughtBack({ add }: RemovedExtra): Promise<boolean> {
  try {
    return Boolean(await add());
  } catch (error) {
    if (!isRefused(error)) throw error;
    reportFailure(error);
    return false;
  }
}
