import { routes } from "#/toolkit/routes";
import type { PromoBannersResponse } from "./promo_banners";
import type { PromoContentCard } from "./promo_content_card";

declare module "#/toolkit/routes" {
  interface RouteArguments {
    "/promotion_list_page": {
      promos?: PromoBannersResponse;
      /** Cards that know their category, in the place of promotions. */
      lifestyles?: readonly PromoContentCard[];
    };
  }
}

export const promotionRoutes = routes({
  "/promotion_list_page": {
    load: () => import("./promotion_list_page"),
    args: { promos: "object?", lifestyles: "list?" },
    tracking: { pageName: "Promo Listing Screen", section: "promo" },
  },
});
