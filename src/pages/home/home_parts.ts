// The parts come when the page stands already, all at once: each would bring half a dozen small files of its own.
import * as banners from "./banners/home_banners";
import type { HomePart } from "./home_part";
import * as notices from "./notices/home_notices";
import * as promotions from "./promotions/promotion_section";
import * as upcomingTrip from "./trip/upcoming_trip_section";

export { default as HomeBanners } from "./banners/home_banners";
export { default as HomeNotices } from "./notices/home_notices";

/** The sections above and below the shortcuts, in this order. */
export const firstSections: readonly HomePart[] = [upcomingTrip];
export const otherSections: readonly HomePart[] = [promotions];

export const sections: readonly HomePart[] = [...firstSections, ...otherSections];

export const allParts: readonly HomePart[] = [banners, ...sections, notices];
