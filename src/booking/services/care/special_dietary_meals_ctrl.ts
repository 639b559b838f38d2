import type { OrderService } from "#/booking/model/order_lines";
import { percentSaved } from "#/booking/model/service_prices";
import type { CatalogueService, ServicePrice } from "#/booking/model/services_catalogue";
import type { ServicePassenger, ServiceWay } from "#/booking/services/rules/service_ways";
import { ask } from "#/design/base/panels/ask";
import { showOptionSheet } from "#/design/forms/lists/show_option_sheet";
import { addBuiltInTexts, translate } from "#/toolkit/translations";
import type { MealPageArguments } from "./care_routes";
import { MealPageCtrl } from "./meal_page_ctrl";
import { configuredMealQuota, isSpecialMealAvailable, mealQuota, replacedMeal } from "./rules/meal_quota";
import texts from "./special_meals_built_in_texts";
import { askWhichMealGoes } from "./views/special_meal_replace_choice_dialog";

addBuiltInTexts(texts);

/** The choice of special meals: each passenger can ask for one on a flight that suits their diet. */
export class SpecialDietaryMealsCtrl extends MealPageCtrl {
  constructor(args: MealPageArguments) {
    super("/special_dietary_meals", args);
  }

  protected override quotaOn(flightId: string): number {
    const otherwise = configuredMealQuota(this.args.configExtraServicesDetails);
    return mealQuota(flightId, { catalogue: this.booking.servicesCatalogue, otherwise });
  }

  /** Whether the page speaks of infants. They get their meal without being asked. */
  get mentionsInfants(): boolean {
    const isOffered = Boolean(this.ways[0]?.passengers.length);
    return isOffered && Boolean(this.order.travelers?.some((one) => one.passengerTypeCode === "INF"));
  }

  percentSavedOn({ flightIds }: ServiceWay): number {
    const firstPrice = ({ prices }: CatalogueService): ServicePrice | undefined =>
      prices?.unitPrices?.[0]?.prices?.[0];
    const reduced = this.services.find(
      (meal) => meal.flightIds?.join() === flightIds.join() && percentSaved(firstPrice(meal)),
    );
    return reduced ? percentSaved(firstPrice(reduced)) : 0;
  }

  /** The meals for a passenger. What has run out is there for those who have it. */
  optionsFor({ offered, booked }: ServicePassenger): readonly CatalogueService[] {
    return offered.filter(
      (meal) =>
        isSpecialMealAvailable(this.booking.servicesCatalogue, meal) ||
        booked.some(({ service }) => service.id === meal.id),
    );
  }

  /**
   * The ordered meals of which one has to go for a special one: none while there is room. Nothing when the passenger can't have
   * any.
   */
  #mealsInTheWay(passenger: ServicePassenger): readonly OrderService[] | undefined {
    const meals = this.mealsOf(passenger);
    const staying = meals.others.length - (replacedMeal(meals) === undefined ? 0 : 1);
    if (staying < meals.quota) return [];
    const ordered = this.otherMealsOf(passenger);
    return ordered.length === 1 || ordered.length === 2 ? ordered : undefined;
  }

  canChoose(passenger: ServicePassenger): boolean {
    return this.optionsFor(passenger).length > 0 && this.#mealsInTheWay(passenger) !== undefined;
  }

  /** Why somebody can't choose although there is something to choose from. */
  noteFor(passenger: ServicePassenger): string | undefined {
    const isFull = this.optionsFor(passenger).length > 0 && !this.canChoose(passenger);
    return isFull ? translate("booking_meals_full") : undefined;
  }

  async openOptions(passenger: ServicePassenger): Promise<void> {
    const inTheWay = this.#mealsInTheWay(passenger);
    if (!inTheWay) return;
    const givenUp = await this.#askWhatGoes(inTheWay);
    if (inTheWay.length && givenUp === undefined) return;
    const selected = this.selection.chosenBy(passenger)[0]?.service;
    const meal = await showOptionSheet({
      title: translate("booking_meal_type"),
      items: this.optionsFor(passenger),
      optionOf: (option) => ({ id: option.id, label: this.nameOf(option) }),
      selected,
    });
    if (meal) this.chooseMeals(passenger, [{ service: meal, count: 1 }], givenUp);
  }

  async #askWhatGoes([first, ...others]: readonly OrderService[]): Promise<string | undefined> {
    if (!first) return undefined;
    if (others.length) {
      const meals = [first, ...others].map((line) => ({ id: line.id ?? "", name: this.mealName(line) }));
      const givenUp = await askWhichMealGoes(meals);
      if (givenUp !== undefined) this.trackTap("Replace Meal Multi");
      return givenUp;
    }
    const agrees = await ask({
      title: translate("booking_confirm_meal_change"),
      message: translate("booking_replace_meal_desc"),
      yes: translate("booking_replace"),
      no: translate("booking_cancel"),
    });
    if (!agrees) return undefined;
    this.trackTap("Replace Meal Single");
    return first.id;
  }

  override clearAll(): void {
    this.trackTap("Clear Section Yes");
    super.clearAll();
  }
}
