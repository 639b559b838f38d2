import { action, observable, observableRef } from "mobx";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { translate } from "#/toolkit/translations";
import type { CabinClass } from "#/travel/lists/cabins";
import {
  countWithSeat,
  MOST_TRAVELLERS,
  type PassengerCounts,
  PassengerType,
} from "#/travel/lists/passenger_types";
import type { PaxAndCabin } from "#/travel/searches/flight_search";

const ERROR_SHOWN_FOR = 3000;

/** A choice of passengers and cabin. The form hears of it at the end, or never. */
export class PassengersCabinCtrl extends BaseCtrl {
  @observableRef accessor counts: PassengerCounts;
  @observable accessor cabinClass: CabinClass;
  /** The row at which people have reached a limit. */
  @observableRef accessor error: { readonly type: PassengerType; readonly text: string } | undefined;
  #stopError: () => void = () => {};

  constructor(
    counts: PassengerCounts,
    cabinClass: CabinClass,
    /** The types that can be chosen, in this order. Others travel, too, and count for the limits. */
    readonly rows = Object.keys(counts) as readonly PassengerType[],
  ) {
    super();
    this.counts = counts;
    this.cabinClass = cabinClass;
  }

  /** Whether nobody of a type can join: no more infants than adults, and nine others at most. */
  isAtLimit(type: PassengerType): boolean {
    const { ADT = 0, INF = 0 } = this.counts;
    return type === PassengerType.infant ? INF >= ADT : countWithSeat(this.counts) >= MOST_TRAVELLERS;
  }

  /** Whether nobody of a type can go, since somebody has to be grown up. */
  isAtMinimum(type: PassengerType): boolean {
    return (this.counts[type] ?? 0) <= (type === PassengerType.adult ? 1 : 0);
  }

  @action increment(type: PassengerType): void {
    if (this.isAtLimit(type)) this.#showLimit(type);
    else this.#count(type, 1);
  }

  /** Takes one person away. Infants go with the adults who hold them. */
  @action decrement(type: PassengerType): void {
    if (this.isAtMinimum(type)) return;
    this.#count(type, -1);
    const { ADT = 0, INF = 0 } = this.counts;
    if (INF > ADT) this.counts = { ...this.counts, INF: ADT };
  }

  confirm(): void {
    const passenger = Object.fromEntries(Object.entries(this.counts).filter(([, count]) => count > 0));
    this.closePage({ passenger, cabinClass: this.cabinClass } satisfies PaxAndCabin);
  }

  #count(type: PassengerType, change: number): void {
    this.error = undefined;
    this.counts = { ...this.counts, [type]: (this.counts[type] ?? 0) + change };
  }

  #showLimit(type: PassengerType): void {
    const key =
      type === PassengerType.infant ? "book_flight_infant_error" : "book_flight_max_traveller_error";
    this.error = { type, text: translate(key) };
    this.#stopError();
    this.#stopError = this.after(ERROR_SHOWN_FOR, () => {
      this.error = undefined;
    });
  }
}
