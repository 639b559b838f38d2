import { computed, observable, observableRef } from "mobx";
import { getBookingApiService } from "#/booking/engine/booking_service";
import { currentBookingState } from "#/booking/engine/current_booking";
import { fetchBookingSeatMap, type OrderKey } from "#/booking/engine/order_extras_calls";
import type { OrderDetailsResponse } from "#/booking/model/order";
import type { OrderSeat } from "#/booking/model/order_lines";
import { leadOnIfPaid } from "#/booking/payment/open_orders/lead_on_if_paid";
import { outcomeText } from "#/booking/shared/errors/after_removal";
import { handleExtrasFailure } from "#/booking/shared/errors/extras_failure";
import { EXIT_CODES, handleBookingError } from "#/booking/shared/errors/handle_booking_error";
import { areExtrasUnsure, changeExtras, makeSureOfExtras } from "#/booking/shared/extras/change_extras";
import { reportFailure } from "#/core/http/api_error";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { addBuiltInTexts, translate } from "#/toolkit/translations";
import { BookingSeatMapState } from "./booking_seat_map_state";
import type { SeatChanges } from "./rules/seat_changes";
import {
  type BookingFlightTab,
  buildFlightTabs,
  isOtherCarrierFlight,
  seatTravellers,
} from "./rules/seat_flights";
import texts from "./seat_built_in_texts";
import { confirmSeatReplacement, showSeatUpdateError } from "./seat_questions";
import {
  reportSeatServiceUnavailable,
  SEAT_SELECTION,
  trackFlightView,
  trackSeatTap,
} from "./seat_selection_tracking";

/** The content of the page for the flight in sight. */
type FlightContent =
  | { readonly kind: "loading" }
  | {
      readonly kind: "notice";
      readonly title: string;
      readonly message: string;
      /** Whether another try may help. */
      readonly canBeRead?: boolean;
    }
  | { readonly kind: "ready"; readonly seats: BookingSeatMapState };

const unavailable = (): FlightContent => ({
  kind: "notice",
  title: translate("booking_seat_selection_service_unavailable"),
  message: translate("booking_seat_selection_service_unavailable_description"),
});

/** The choice of seats for an order, flight by flight. What people choose is saved when they leave a flight. */
export class BookingSeatSelectionCtrl extends BaseCtrl {
  @observable accessor flightInSight = 0;
  @observableRef accessor content: FlightContent = { kind: "loading" };
  /** Whether seats are being changed: nothing else can be done then. */
  @observable accessor isBusy = false;
  @observableRef accessor #order: OrderDetailsResponse | undefined;
  @observableRef accessor #orderSeats: readonly OrderSeat[] = [];
  readonly #booking = currentBookingState();
  readonly #service = getBookingApiService(() => this.#booking);
  readonly #loading = this.latestRun();
  /** Whether the order may be another than the one that people have come with. */
  #isOrderOutdated: boolean;
  #isLeaving = false;
  #isOnlyReading = false;

  constructor(order: OrderDetailsResponse | undefined, hasChanged: boolean) {
    super();
    this.#isOrderOutdated = hasChanged || this.#booking.orderIsOutdated;
    this.#takeOrder(order ?? this.#booking.orderDetails);
  }

  override onStart(): void {
    void this.#loadSeatMapForFlight();
  }

  /**
   * Keeps people on the page while seats are being changed. Only a change has to be waited for. Whoever leaves before it has
   * been sent calls it off.
   */
  override onBack(): boolean {
    return this.isBusy && !this.#isOnlyReading;
  }

  @computed get flights() {
    return buildFlightTabs(this.#order);
  }

  get isLastFlight(): boolean {
    return this.flightInSight >= this.flights.length - 1;
  }

  readonly trackTap = (name: string): void => trackSeatTap(name, this.#booking);

  /** Leads to the flight whose tab people have tapped. */
  selectFlight(flight: number): Promise<void> {
    return this.#leaveFlight(() => this.#showFlight(flight));
  }

  continueFromFlight(): Promise<void> {
    return this.#leaveFlight(() => {
      if (this.isLastFlight) this.leadOn(() => this.closePage());
      else this.#showFlight(this.flightInSight + 1);
    });
  }

  /** Reads the flight's seat map again after it has failed. */
  readonly readFlightAgain = (): void => {
    if (this.content.kind === "notice" && this.content.canBeRead) void this.#loadSeatMapForFlight();
  };

  #showFlight(flight: number): void {
    this.flightInSight = flight;
    trackFlightView(this.#booking);
    void this.#loadSeatMapForFlight();
  }

  async #loadSeatMapForFlight(): Promise<void> {
    const signal = this.#loading.start();
    const flight = this.flights[this.flightInSight];
    if (!flight || isOtherCarrierFlight(flight)) {
      reportSeatServiceUnavailable();
      this.content = unavailable();
      return;
    }
    this.content = { kind: "loading" };
    try {
      const [seats] = await Promise.all([this.#readSeats(flight, signal), this.#readOutdatedOrder(signal)]);
      if (!signal.aborted) this.content = { kind: "ready", seats };
    } catch (failure) {
      if (signal.aborted) return;
      const error = handleBookingError(failure, { ...pageFacts(), endingCodes: EXIT_CODES });
      if (!error) return;
      const isGeneral = Boolean(error.code);
      this.content = {
        kind: "notice",
        title: isGeneral ? translate("booking_seat_selection_seatmap_general_error") : (error.title ?? ""),
        message: isGeneral
          ? translate("booking_seat_selection_seatmap_general_error_description")
          : error.description,
        canBeRead: true,
      };
    }
  }

  async #readSeats(flight: BookingFlightTab, signal: AbortSignal): Promise<BookingSeatMapState> {
    const map = await fetchBookingSeatMap(this.#service, this.#orderKey, flight.flightId, signal);
    const travellers = seatTravellers(this.#order?.data.travelers);
    return new BookingSeatMapState(flight, travellers, map, () => this.#orderSeats);
  }

  /** Saves what has been chosen on this flight before people see anything else. */
  async #leaveFlight(goOn: () => void): Promise<void> {
    if (this.#isLeaving) return;
    this.#isLeaving = true;
    try {
      if (this.content.kind !== "ready" || (await this.#save(this.content.seats))) goOn();
    } catch (failure) {
      if (this.signal.aborted) return;
      const defaultTitle = "booking_seat_selection_seat_update_error_title";
      const error = handleExtrasFailure(failure, { ...pageFacts(), defaultTitle });
      if (!error) return;
      const taken = await this.#findTakenSeats().catch(reportFailure);
      const description = taken ? `${outcomeText(failure)} ${taken}`.trim() : error.description;
      this.leadOn(() => showSeatUpdateError({ ...error, description }), { orLater: true });
    } finally {
      this.isBusy = false;
      this.#isLeaving = false;
    }
  }

  /** Saves the seats that people have chosen. Answers whether they want to go on. */
  async #save(seats: BookingSeatMapState): Promise<boolean> {
    if (areExtrasUnsure(this.#booking)) {
      this.isBusy = true;
      this.#isOnlyReading = true;
      await this.#readOutdatedOrder(this.signal).finally(() => {
        this.#isOnlyReading = false;
      });
      this.isBusy = false;
    }
    const { changes } = seats;
    if (!changes.seatIdsToDelete.length && !changes.seatsToAdd.length) return true;
    if (seats.hasReplacedSeats && !(await confirmSeatReplacement())) return false;
    this.isBusy = true;
    if (await leadOnIfPaid(this.#booking)) return false;
    await this.#submitSeatChanges(changes);
    return true;
  }

  async #submitSeatChanges({ seatIdsToDelete: seatIds, seatsToAdd: seats }: SeatChanges): Promise<void> {
    const held = { seats: this.#orderSeats, services: this.#order?.data.services };
    try {
      const added = await changeExtras(this.#booking, held, { seatIds, seats });
      this.#orderSeats = [...this.#orderSeats.filter(({ id }) => !id || !seatIds.includes(id)), ...added];
    } catch (failure) {
      if (!this.#booking.orderIsOutdated) this.#takeOrder(this.#booking.orderDetails);
      throw failure;
    }
  }

  /**
   * Finds the seats that have gone, after a refusal: others may have been quicker. People keep the rest of their choice, and
   * read whose seats have gone.
   */
  async #findTakenSeats(): Promise<string | undefined> {
    const { content, flights, flightInSight } = this;
    const flight = flights[flightInSight];
    if (content.kind !== "ready" || !flight || areExtrasUnsure(this.#booking)) return undefined;
    const signal = this.#loading.start();
    const seats = await this.#readSeats(flight, signal);
    const taken = seats.takeChoicesFrom(content.seats);
    if (signal.aborted || !taken.length) return undefined;
    this.content = { kind: "ready", seats };
    addBuiltInTexts(texts);
    return translate("booking_seats_taken", { seats: taken.join(", ") });
  }

  async #readOutdatedOrder(signal: AbortSignal): Promise<void> {
    if (!this.#isOrderOutdated && !areExtrasUnsure(this.#booking)) return;
    try {
      await makeSureOfExtras(this.#booking, { signal, isNextTry: true });
    } finally {
      // The order may have been read all the same, and lack a seat for good.
      if (!signal.aborted && !this.#booking.orderIsOutdated) {
        this.#takeOrder(this.#booking.orderDetails);
        this.#isOrderOutdated = false;
      }
    }
  }

  #takeOrder(order: OrderDetailsResponse | undefined): void {
    this.#order = order;
    this.#orderSeats = order?.data.seats ?? [];
  }

  get #orderKey(): OrderKey {
    const { id, lastName } = this.#order?.data ?? {};
    if (!id || !lastName) throw new Error("There is no order to choose seats for");
    return { orderId: id, lastName };
  }
}

const pageFacts = () => ({ route: SEAT_SELECTION, pageTitle: translate("booking_seat_selection_title") });
