import { computed, observable } from "mobx";
import type { OrderDetailsResponse } from "#/booking/model/order";
import type { ServicePrice } from "#/booking/model/services_catalogue";
import { type ServiceChanges, ServicePageCtrl } from "#/booking/services/service_page_ctrl";
import { confirmSeatRemoval } from "#/booking/services/views/confirm_seat_removal";
import { appNavigator } from "#/toolkit/navigator";
import { translate } from "#/toolkit/translations";
import type { BundleArguments } from "./bundle_routes";
import { type BundleCard, type BundlePassengerRow, buildBundleCards } from "./rules/bundle_cards";

const BUNDLES = "/booking_bundle_selection";

/** The choice of a bundle of extras: people take it for some of the passengers, or give it back. */
export class BookingBundleSelectionCtrl extends ServicePageCtrl {
  protected override readonly confirmTap = "continue";
  /** The ticks that people have changed, by row. */
  readonly #choices = observable.map<string, boolean>();
  readonly #heldAtFirst: ReadonlySet<string>;

  constructor(readonly args: BundleArguments) {
    super({ route: BUNDLES, title: args.title, category: args.category });
    this.#heldAtFirst = new Set(this.#rows.filter(isHeld).map(({ key }) => key));
  }

  @computed get cards(): readonly BundleCard[] {
    return this.#findCards(this.booking.orderDetails);
  }

  #findCards(order: OrderDetailsResponse | undefined): readonly BundleCard[] {
    const { serviceCode: code, excludedPaxIds } = this.args;
    return buildBundleCards({ code, excludedPaxIds, catalogue: this.catalogue, order });
  }

  isSelected(row: BundlePassengerRow): boolean {
    return this.#choices.get(row.key) ?? isHeld(row);
  }

  setRowSelected({ key }: BundlePassengerRow, isSelected: boolean): void {
    this.#choices.set(key, isSelected);
  }

  @computed get chosenPrices(): readonly (ServicePrice | undefined)[] {
    return this.#rows.filter((row) => this.isSelected(row)).flatMap(({ prices }) => prices);
  }

  protected changesTo(order: OrderDetailsResponse | undefined): ServiceChanges {
    const cards = order === this.booking.orderDetails ? this.cards : this.#findCards(order);
    const rows = rowsOf(cards);
    const removed = rows.filter((row) => isHeld(row) && !this.isSelected(row));
    const added = this.#toAdd(rows);
    return {
      seatIds: [...new Set(added.flatMap((row) => row.seatsToReplace.map(({ seatId }) => seatId)))],
      serviceIds: removed.flatMap(({ existingServiceIds }) => existingServiceIds),
      additions: cards.flatMap((card) =>
        this.#toAdd(card.rows).flatMap(({ travelerId }) =>
          card.serviceIds.map((serviceId) => ({ serviceId, travelerId, quantity: 1 })),
        ),
      ),
    };
  }

  protected override askBefore({ seatIds }: ServiceChanges): Promise<boolean | undefined> | undefined {
    if (!seatIds.length) return undefined;
    const seats = new Map(
      this.#toAdd(this.#rows)
        .flatMap((row) => row.seatsToReplace)
        .map((seat) => [[seat.seatId, seat.seatNumber].join(), seat]),
    );
    const text = "booking_remove_existing_seat_selection_confirmation_popup_desc";
    return confirmSeatRemoval([...seats.values()], {
      before: translate(text),
      after: translate(`${text}_2`),
    });
  }

  /**
   * Leaves the page. A new bundle comes with a seat to choose. The seats take the place of this page, so nobody adds it again
   * from there.
   */
  protected override finish(): void {
    const hasNewBundle = this.#rows.some((row) => this.isSelected(row) && !this.#heldAtFirst.has(row.key));
    if (hasNewBundle) void appNavigator.replace("/booking_seat_selection", { isBackRefresh: true });
    else this.closePage();
  }

  get #rows(): readonly BundlePassengerRow[] {
    return rowsOf(this.cards);
  }

  #toAdd(rows: readonly BundlePassengerRow[]): readonly BundlePassengerRow[] {
    return rows.filter((row) => !isHeld(row) && this.isSelected(row));
  }
}

const rowsOf = (cards: readonly BundleCard[]): readonly BundlePassengerRow[] =>
  cards.flatMap(({ rows }) => rows);

const isHeld = ({ existingServiceIds }: BundlePassengerRow): boolean => existingServiceIds.length > 0;
