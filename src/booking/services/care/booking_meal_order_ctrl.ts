import { computed } from "mobx";
import { serviceCode } from "#/booking/model/service_codes";
import { priceFor } from "#/booking/model/service_prices";
import type { CatalogueService } from "#/booking/model/services_catalogue";
import { openServicePageForCategory } from "#/booking/services/open_service_page";
import type { ServicePassenger, ServiceWay } from "#/booking/services/rules/service_ways";
import { ask } from "#/design/base/panels/ask";
import { translate } from "#/toolkit/translations";
import type { MealPageArguments } from "./care_routes";
import { MealPageCtrl } from "./meal_page_ctrl";
import {
  configuredMealQuota,
  isSpecialMealAvailable,
  mealQuota,
  mealQuotaLimit,
  mostPortions,
  type PassengerMeals,
  roomForMeals,
} from "./rules/meal_quota";
import { showMealSheet } from "./views/meal_order_add_meal_sheet";

/** The offer behind a tap on a dish: how many portions can be chosen, and which special meal has to go for that. */
interface MealOffer {
  readonly most: number;
  readonly givenUp?: string | undefined;
}

/** The choice from the menu: people order what they like, in portions. */
export class BookingMealOrderCtrl extends MealPageCtrl {
  constructor(args: MealPageArguments) {
    super("/booking_meal_order", args);
  }

  override get tabs(): readonly ServiceWay[] {
    return this.ways;
  }

  protected override quotaOn(flightId: string): number {
    const { args, booking } = this;
    const pageConfig = args.configExtraServicesDetails;
    return mealQuota(flightId, {
      catalogue: booking.servicesCatalogue,
      category: args.category,
      otherwise: pageConfig
        ? configuredMealQuota(pageConfig)
        : booking.extraServiceConfig?.data.categoryGroups?.MEALS?.combinedQuotaLimit,
    });
  }

  /** Whether a special meal is on sale. Partners have none. */
  @computed get hasSpecialMealCodes(): boolean {
    const { services = {} } = this.booking.extraServiceConfig?.data ?? {};
    return (this.booking.servicesCatalogue?.data.services ?? []).some(
      (service) => services[serviceCode(service)]?.category === "MEAL",
    );
  }

  /** The dishes for a passenger. What has run out is there for those who have it. */
  dishesFor(passenger: ServicePassenger): readonly CatalogueService[] {
    return passenger.offered.filter(
      (meal) =>
        isSpecialMealAvailable(this.booking.servicesCatalogue, meal) ||
        passenger.booked.some(({ service }) => service.id === meal.id),
    );
  }

  /** The address of the meal's picture. */
  mealImageUrl(meal: CatalogueService): string {
    return this.displays.get(serviceCode(meal))?.image?.mobile ?? "";
  }

  hasRoom(passenger: ServicePassenger): boolean {
    return roomForMeals(this.mealsOf(passenger)) > 0;
  }

  mostOf(passenger: ServicePassenger, meal: CatalogueService, meals = this.mealsOf(passenger)): number {
    const chosen = this.selection.chosenBy(passenger);
    return mostPortions(meals, {
      count: this.selection.countOf(passenger, meal),
      limit: mealQuotaLimit(this.booking.servicesCatalogue, meal),
      dishes: chosen.length,
    });
  }

  /** The offer for a dish. Nothing when no more meals can be chosen. */
  offerFor(passenger: ServicePassenger, meal: CatalogueService): MealOffer | undefined {
    const meals = this.mealsOf(passenger);
    const most = this.mostOf(passenger, meal, meals);
    if (roomForMeals(meals) > 0) return most ? { most } : undefined;
    const [special, another] = meals.others;
    if (special === undefined || another !== undefined) return undefined;
    const withoutIt: PassengerMeals = { ...meals, others: [] };
    const mostWithoutIt = this.mostOf(passenger, meal, withoutIt);
    return mostWithoutIt > most ? { most: mostWithoutIt, givenUp: special } : undefined;
  }

  async openMeal(passenger: ServicePassenger, meal: CatalogueService): Promise<void> {
    const offer = this.offerFor(passenger, meal);
    if (!offer) return;
    if (offer.givenUp !== undefined && !(await confirmReplacement())) return;
    this.trackTap(offer.givenUp === undefined ? "Add meal" : "Replace meal");
    const count = await showMealSheet({
      page: this,
      name: this.nameOf(meal),
      image: this.mealImageUrl(meal),
      price: priceFor(meal, passenger.travelerId),
      count: this.selection.countOf(passenger, meal),
      most: offer.most,
    });
    if (count !== undefined) this.selectMeal(passenger, meal, count, offer.givenUp);
  }

  selectMeal(passenger: ServicePassenger, meal: CatalogueService, count: number, givenUp?: string): void {
    this.trackTap("Add-@price");
    const chosen = this.selection.chosenBy(passenger);
    const isKnown = chosen.some(({ service }) => service.id === meal.id);
    const portions = { service: meal, count };
    this.chooseMeals(
      passenger,
      isKnown ? chosen.map((one) => (one.service.id === meal.id ? portions : one)) : [...chosen, portions],
      givenUp,
    );
  }

  openSpecialMealsPage(): void {
    const pageConfig = this.args.configExtraServicesDetails;
    openServicePageForCategory("MEAL", { booking: this.booking, pageConfig, inItsPlace: true });
  }
}

const confirmReplacement = (): Promise<boolean | undefined> =>
  ask({
    title: translate("booking_confirm_meal_change"),
    message: translate("booking_special_dietary_replace"),
    yes: translate("booking_replace"),
    no: translate("booking_cancel"),
  });
