import type { OrderDetailsResponse } from "#/booking/model/order";
import type { CatalogueService } from "#/booking/model/services_catalogue";
import { type SeatToReplace, seatsToReplace } from "#/booking/services/rules/seats_to_replace";
import type { ServicePassenger } from "#/booking/services/rules/service_ways";
import type { ServicePageArguments } from "#/booking/services/service_page_arguments";
import type { ServiceChanges } from "#/booking/services/service_page_ctrl";
import { confirmSeatRemoval } from "#/booking/services/views/confirm_seat_removal";
import { appNavigator } from "#/toolkit/navigator";
import { translate } from "#/toolkit/translations";
import { CareCtrl } from "./care_ctrl";
import { showAssistanceSheet } from "./views/special_assistance_options_sheet";

/**
 * The choice of assistance: people tell the airline what help they need at the airport. Not every seat suits it, so they choose
 * theirs anew.
 */
export class SpecialAssistanceCtrl extends CareCtrl {
  readonly #seatsAtFirst = this.#seats;

  constructor({ title, category }: ServicePageArguments) {
    super({ route: "/special_assistance", title, category });
  }

  /** Help costs nobody anything, whatever the airline says of its price. */
  override get isFree(): boolean {
    return true;
  }

  protected override changesTo(order: OrderDetailsResponse | undefined): ServiceChanges {
    const { serviceIds, additions } = super.changesTo(order);
    const hasChanges = serviceIds.length > 0 || additions.length > 0;
    const seatIds = hasChanges ? [...new Set(this.#seatsToGiveUp(order).map(({ seatId }) => seatId))] : [];
    return { seatIds, serviceIds, additions };
  }

  /** The seats of all who have assistance, also of people for whom it stays the same. */
  #seatsToGiveUp(order: OrderDetailsResponse | undefined): readonly SeatToReplace[] {
    const passengers = this.waysOf(order).flatMap((way) => way.passengers);
    const places = passengers
      .filter((passenger) => this.selection.chosenBy(passenger).length)
      .map(({ travelerId, flightIds }) => ({ travelerId, flightId: flightIds[0] ?? "" }));
    return seatsToReplace(order, places);
  }

  async openOptions(passenger: ServicePassenger): Promise<void> {
    const { offered } = passenger;
    const chosen = await showAssistanceSheet({
      options: offered.map((option) => ({ id: option.id ?? "", name: this.nameOf(option) })),
      chosen: this.selection.chosenBy(passenger).map(({ service }) => service.id ?? ""),
    });
    if (!chosen) return;
    this.trackTap("Confirm options");
    const services = chosen.flatMap((id): CatalogueService[] => offered.filter((option) => option.id === id));
    this.selection.choose(
      passenger,
      services.map((service) => ({ service, count: 1 })),
    );
  }

  override clearAll(): void {
    this.trackTap("Yes");
    super.clearAll();
  }

  protected override askBefore({ seatIds }: ServiceChanges): Promise<boolean | undefined> | undefined {
    if (!seatIds.length) return undefined;
    const text = "booking_remove_existing_seat_selection_confirmation_special_assistance_popup_desc";
    return confirmSeatRemoval(this.#seatsToGiveUp(this.booking.orderDetails), {
      before: translate(text),
      after: translate(`${text}2`),
    });
  }

  /** Leaves the page. The seats take its place, so that nobody asks for the same help again from there. */
  protected override finish(): void {
    const left = this.#seats;
    if (this.#seatsAtFirst.every((seat) => left.includes(seat))) this.closePage();
    else void appNavigator.replace("/booking_seat_selection", { isBackRefresh: true });
  }

  get #seats(): readonly string[] {
    return (this.order.seats ?? []).flatMap(({ flightId, seatSelections = [] }) =>
      seatSelections.map(({ seatNumber }) => `${flightId} ${seatNumber}`),
    );
  }
}
