import type { ExtraServicePageConfig } from "#/booking/config/extra_service_page_config";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { categoryName } from "#/booking/model/order_extras";
import { sentText } from "#/design/base/texts/translation_helpers";
import { appNavigator } from "#/toolkit/navigator";

type ServicePage =
  | "/booking_meal_order"
  | "/special_dietary_meals"
  | "/booking_kelvara_express"
  | "/special_assistance"
  | "/booking_lounge_access"
  | "/booking_extra_baggage_page"
  | "/booking_bundle_selection"
  | "/booking_multi_attraction_pass";

/** The pages on which people choose the extras of a category. */
const pages = new Map<string, ServicePage>([
  ["MEAL_ORDER", "/booking_meal_order"],
  ["EYPOML", "/booking_meal_order"],
  ["MEAL", "/special_dietary_meals"],
  ["SKORVA_AIRPORT_TRANSFER", "/booking_kelvara_express"],
  ["SPECIALASSISTANCE", "/special_assistance"],
  ["AIRPORT_SERVICES", "/booking_lounge_access"],
  ["KELVARA_FASTTRACK_LOUG", "/booking_lounge_access"],
  ["BAGGAGE", "/booking_extra_baggage_page"],
  ["VALUE_BUNDLE", "/booking_bundle_selection"],
  ["PREMIUM_BUNDLE", "/booking_bundle_selection"],
  ["SUPER_SAVER_BUNDLE", "/booking_bundle_selection"],
  ["SIN_MULTI_ATTRACTION", "/booking_multi_attraction_pass"],
  ["BKK_MULTI_ATTRACTION", "/booking_multi_attraction_pass"],
  ["LHR_MULTI_ATTRACTION", "/booking_multi_attraction_pass"],
  ["SYD_MULTI_ATTRACTION", "/booking_multi_attraction_pass"],
  ["ICN_MULTI_ATTRACTION", "/booking_multi_attraction_pass"],
]);

/**
 * Fetches the code of these categories' pages, so that each opens at once. Fetched all together, they would keep the phone busy
 * just when people begin to read.
 */
export async function fetchServicePages(categories: readonly string[]): Promise<void> {
  for (const page of new Set(categories.map(pageOf))) {
    if (!page) continue;
    await new Promise((idle) => requestIdleCallback(idle));
    void appNavigator.fetchAhead(page);
  }
}

const SEATS = "/booking_seat_selection";

const pageOf = (category: string): ServicePage | typeof SEATS | undefined =>
  category === "SEAT" ? SEATS : pages.get(category);

/** Whether people can choose extras of a category here. The airline may sell kinds that this version knows nothing of. */
export const hasServicePage = (category: string): boolean => pageOf(category) !== undefined;

interface Options {
  readonly booking: BookingStateDataProvider;
  /** The configuration of the page of extras, for the pages of meals. */
  readonly pageConfig: ExtraServicePageConfig | undefined;
  /** The ids of those who have another bundle, for the page of a bundle. */
  readonly excludedPaxIds?: readonly string[];
  /** Whether the page takes the place of the one on top. */
  readonly inItsPlace?: boolean;
}

/** Opens the page of a category of extras. For one that has no page, nothing happens. */
export function openServicePageForCategory(
  category: string,
  { booking, pageConfig, excludedPaxIds = [], inItsPlace = false }: Options,
): void {
  const open = inItsPlace ? appNavigator.replace : appNavigator.open;
  if (category === "SEAT") {
    const { orderDetails: bookingOrderDetailsResponse } = booking;
    void open.call(appNavigator, SEATS, {
      bookingOrderDetailsResponse,
      isBackRefresh: false,
    });
    return;
  }
  const page = pages.get(category);
  if (!page) return;
  const { categories, services } = booking.extraServiceConfig?.data ?? {};
  const config = categories?.[category];
  void open.call(appNavigator, page, {
    title: categoryName(category, config),
    category,
    ...(page === "/booking_bundle_selection" && {
      serviceCode:
        Object.keys(services ?? {}).findLast((code) => services?.[code]?.category === category) ?? "",
      bundleDescription: sentText(config?.localization?.description),
      excludedPaxIds,
    }),
    ...((page === "/booking_meal_order" || page === "/special_dietary_meals") && {
      configExtraServicesDetails: pageConfig,
    }),
  });
}
