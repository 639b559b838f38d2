import { computed, observable } from "mobx";
import type { OrderDetailsResponse } from "#/booking/model/order";
import type { OrderService } from "#/booking/model/order_lines";
import { serviceCode, serviceName } from "#/booking/model/service_codes";
import type { ServicePassenger } from "#/booking/services/rules/service_ways";
import type { ServiceChanges } from "#/booking/services/service_page_ctrl";
import type { ChosenService } from "#/booking/services/service_selection";
import { sentText } from "#/design/base/texts/translation_helpers";
import { CareCtrl } from "./care_ctrl";
import type { MealPageArguments } from "./care_routes";
import { type PassengerMeals, replacedMeal } from "./rules/meal_quota";

const MEAL_CATEGORIES = ["MEAL", "MEAL_ORDER", "EYPOML"];

/**
 * The base of both pages for meals. What people order and what suits their diet share what one passenger can have on a flight,
 * so a meal of one page may have to go for one of the other. That only happens after a question.
 */
export abstract class MealPageCtrl extends CareCtrl {
  /** The codes of the meals that people have agreed to give up for something new, by passenger and flight. */
  readonly #agreed = observable.map<string, string>();

  constructor(
    route: string,
    readonly args: MealPageArguments,
  ) {
    super({ route, title: args.title, category: args.category });
  }

  /** How many meals a passenger can have on a flight. */
  protected abstract quotaOn(flightId: string): number;

  protected override changesTo(order: OrderDetailsResponse | undefined): ServiceChanges {
    const { serviceIds, ...others } = super.changesTo(order);
    const otherMeals = this.#otherMealsIn(order);
    const replaced = this.waysOf(order)
      .flatMap(({ passengers }) => passengers.filter(({ key }) => this.#agreed.has(key)))
      .flatMap((passenger) => replacedMeal(this.mealsOf(passenger, otherMeals)) ?? []);
    return { ...others, serviceIds: [...serviceIds, ...replaced] };
  }

  mealsOf(passenger: ServicePassenger, otherMeals = this.otherMeals): PassengerMeals {
    const { booked, flightIds, key } = passenger;
    const chosen = this.selection.chosenBy(passenger);
    const others = this.otherMealsOf(passenger, otherMeals);
    return {
      quota: this.quotaOn(flightIds[0] ?? ""),
      chosen: chosen.reduce((sum, { count }) => sum + count, 0),
      hasNew: chosen.some(
        ({ service: { id }, count }) => count > booked.filter(({ service }) => service.id === id).length,
      ),
      others: others.flatMap(({ id }) => id ?? []),
      agreed: others.find((line) => serviceCode(line) === this.#agreed.get(key))?.id,
    };
  }

  /** The meals that the order holds for a passenger from the other page. */
  otherMealsOf(
    { travelerId, flightIds }: ServicePassenger,
    otherMeals = this.otherMeals,
  ): readonly OrderService[] {
    return otherMeals.filter(
      (line) => line.travelerId === travelerId && line.flightIds?.[0] === flightIds[0],
    );
  }

  mealName(line: OrderService): string {
    return sentText(this.#configured(line)?.localization?.title, serviceName(line));
  }

  /** Takes the meals that people have chosen, and notes which one may go for them, by its line. */
  protected chooseMeals(
    passenger: ServicePassenger,
    chosen: readonly ChosenService[],
    givenUp: string | undefined,
  ): void {
    const line =
      givenUp === undefined ? undefined : this.otherMealsOf(passenger).find(({ id }) => id === givenUp);
    if (line) this.#agreed.set(passenger.key, serviceCode(line));
    this.selection.choose(passenger, chosen);
  }

  @computed protected get otherMeals(): readonly OrderService[] {
    return this.#otherMealsIn(this.booking.orderDetails);
  }

  #otherMealsIn(order: OrderDetailsResponse | undefined): readonly OrderService[] {
    return (order?.data.services ?? []).filter((line) => {
      const category = this.#configured(line)?.category ?? "";
      return MEAL_CATEGORIES.includes(category) && !this.categories.includes(category);
    });
  }

  #configured(line: OrderService) {
    return this.booking.extraServiceConfig?.data.services?.[serviceCode(line)];
  }
}
