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
import type { OrderSeat } from "#/booking/model/order_lines";
import type { BookingFlightSeatSelections } from "#/booking/model/seat_requests";
import type { ServiceRequestItem } from "#/booking/model/service_requests";
import { withLoss } from "#/booking/shared/errors/after_removal";
import { reportFailure } from "#/core/http/api_error";
import { isRefused } from "#/core/http/is_refused";
import { type HeldExtras, type RemovedExtra, removedExtras } from "./removed_extras";

/** What is to leave an order, and what is to join it. */
export interface ExtrasChange {
  /** Lines of the order. */
  readonly seatIds?: readonly string[];
  readonly serviceIds?: readonly string[];
  readonly seats?: readonly BookingFlightSeatSelections[];
  readonly services?: readonly ServiceRequestItem[];
}

/** A change that broke off, until somebody has found out how far it has come. */
interface BrokenChange {
  readonly orderId: string | undefined;
  readonly removedIds: readonly string[];
  readonly removed: readonly RemovedExtra[];
  /** What was to be added, if anything was, and the lines of that kind that there were before. */
  readonly adds: "seats" | "services" | undefined;
  readonly knownIds: ReadonlySet<string | undefined>;
  /** What had to go is on its way back. */
  isTakenBack: boolean;
}

const brokenChanges = new WeakMap<BookingStateDataProvider, IObservableValue<BrokenChange | undefined>>();

function brokenChangeOf(booking: BookingStateDataProvider): IObservableValue<BrokenChange | undefined> {
  const change = brokenChanges.get(booking) ?? observable.box(undefined, { deep: false });
  brokenChanges.set(booking, change);
  return change;
}

const orderIdOf = ({ createdOrder, orderDetails }: BookingStateDataProvider): string | undefined =>
  createdOrder?.orderId ?? orderDetails?.data.id;

/** Nobody knows what the order holds: people can confirm what they see, whatever it is compared with. Views follow it. */
export function areExtrasInDoubt(booking: BookingStateDataProvider): boolean {
  const orderId = orderIdOf(booking);
  if (!orderId) return false;
  return booking.orderStanding.isUnsure || brokenChangeOf(booking).get()?.orderId === orderId;
}

interface MakingSure {
  readonly signal?: AbortSignal;
  /** People try the change again that broke off. Others read what it has removed. */
  readonly isNextTry?: boolean;
}

/**
 * Before the extras of an order are compared, drawn as booked or counted. After a change that broke off, it reads the order, and
 * brings back what had to go for something that hasn't come. Rejects when that can't be done: `handleBookingError` says why, and
 * what people have lost. Answers what has gone for something that has come after all: people may not want that any more.
 */
export async function makeSureOfExtras(
  booking: BookingStateDataProvider,
  { signal, isNextTry = false }: MakingSure = {},
): Promise<readonly RemovedExtra[]> {
  if (!booking.orderIsOutdated && !areExtrasInDoubt(booking)) return [];
  const broken = brokenChangeOf(booking).get();
  const { data } = await refreshOrder(booking, signal);
  const lost = await endBrokenChange(booking, { namesRemoved: !isNextTry });
  if (lost.length) throw withLoss(new Error("Some extras of the order are lost"), lost);
  return broken?.adds && hasBeenMade(broken, data) ? broken.removed : [];
}

/** For what had to go for something that people have taken back. Rejects like `makeSureOfExtras`, which then goes on with it. */
export async function bringBackExtras(
  booking: BookingStateDataProvider,
  removed: readonly RemovedExtra[],
): Promise<void> {
  if (!removed.length) return;
  const orderId = orderIdOf(booking);
  const change = { orderId, removed, removedIds: [], adds: "services", knownIds: new Set<string>() } as const;
  brokenChangeOf(booking).set({ ...change, isTakenBack: true });
  await makeSureOfExtras(booking);
}

/**
 * Makes all of a change or nothing: what has gone for something that the airline refuses comes back. `held` is what the order
 * holds by now. Answers the new seats. Rejects with what `handleBookingError` takes.
 */
export async function changeExtras(
  booking: BookingStateDataProvider,
  held: HeldExtras,
  { seatIds = [], serviceIds = [], seats = [], services = [] }: ExtrasChange,
): Promise<readonly OrderSeat[]> {
  const service = getBookingApiService(() => booking);
  const { createdOrder, orderDetails } = booking;
  const order = createdOrder ?? { orderId: orderDetails?.data.id, lastName: orderDetails?.data.lastName };
  const removedIds = [...seatIds, ...serviceIds];
  const adds = seats.length ? "seats" : services.length ? "services" : undefined;
  const broken: BrokenChange = {
    orderId: order.orderId,
    removedIds,
    removed: removedExtras(booking, held, removedIds),
    adds,
    knownIds: new Set(adds && held[adds]?.map(({ id }) => id)),
    isTakenBack: false,
  };
  let isUntouched = true;
  try {
    await deleteBookingSeats(service, order, seatIds);
    isUntouched = !seatIds.length;
    await deleteBookingOrderServices(service, order, serviceIds);
    isUntouched = !removedIds.length;
    if (services.length && !(await addBookingOrderServices(service, order, { services })))
      throw new Error("add service response is not ok");
    if (!seats.length) return [];
    const added = await submitBookingSeatSelections(service, order, { seats });
    if (!added) throw new Error("addSeatsResponse is null");
    return added.data;
  } catch (failure) {
    if (isUntouched && isRefused(failure)) throw withLoss(failure, []);
    brokenChangeOf(booking).set(broken);
    return findOutcome(booking, broken, failure);
  }
}

/** After a failure. The change may have been made all the same. */
async function findOutcome(
  booking: BookingStateDataProvider,
  broken: BrokenChange,
  failure: unknown,
): Promise<readonly OrderSeat[]> {
  let lost: readonly string[];
  try {
    const { data } = await refreshOrder(booking);
    const isMade = hasBeenMade(broken, data);
    lost = await endBrokenChange(booking, { namesRemoved: !isMade });
    if (isMade) return (data.seats ?? []).filter(({ id }) => !broken.knownIds.has(id));
  } catch (error) {
    reportFailure(error);
    throw withLoss(failure, "unknown");
  }
  throw withLoss(failure, lost);
}

function hasBeenMade({ adds, knownIds, removedIds, isTakenBack }: BrokenChange, order: HeldExtras): boolean {
  const { seats = [], services = [] } = order;
  const isAdded = !adds || order[adds]?.some(({ id }) => !knownIds.has(id));
  const isRemoved = ![...seats, ...services].some(({ id = "" }) => removedIds.includes(id));
  return !isTakenBack && Boolean(isAdded) && isRemoved;
}

/**
 * The order has just been read. Answers what is lost for good, and rejects as long as nobody knows. What people only wanted to be rid
 * of needn't come back, but may have to be named.
 */
async function endBrokenChange(
  booking: BookingStateDataProvider,
  { namesRemoved }: { readonly namesRemoved: boolean },
): Promise<readonly string[]> {
  const change = brokenChangeOf(booking);
  const broken = change.get();
  const { data } = booking.orderDetails ?? {};
  const lost: string[] = [];
  if (data && broken && broken.orderId === orderIdOf(booking)) {
    const missing = broken.removed.filter((extra) => !extra.isIn(data));
    if (broken.adds && !hasBeenMade(broken, data)) {
      broken.isTakenBack = true;
      for (const extra of missing) if (!(await isBroughtBack(extra))) lost.push(extra.name);
      if (missing.length) await refreshOrder(booking);
    } else if (!broken.adds && namesRemoved) lost.push(...missing.map(({ name }) => name));
  }
  change.set(undefined);
  return lost;
}

/** Rejects when nobody knows. */
async function isBroughtBack({ add }: RemovedExtra): Promise<boolean> {
  try {
    return Boolean(await add());
  } catch (error) {
    if (!isRefused(error)) throw error;
    reportFailure(error);
    return false;
  }
}
