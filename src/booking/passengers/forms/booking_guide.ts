import { settings } from "#/core/settings";
import { openInCustomTab } from "#/web/links/custom_tabs";

/** The page on which the airline tells how names are entered. */
const BOOKING_GUIDE_PAGE: string =
  import.meta.env.AIRLINE_BOOKING_GUIDE ?? `${settings.webSite}/help/booking-guide`;

export const openBookingGuidePage = (): Promise<void> => openInCustomTab(BOOKING_GUIDE_PAGE);
