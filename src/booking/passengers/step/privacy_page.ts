import { settings } from "#/core/settings";
import { openInCustomTab } from "#/web/links/custom_tabs";

/** The page that tells what the airline does with people's details. */
const PRIVACY_PAGE: string = import.meta.env.AIRLINE_PRIVACY_PAGE ?? `${settings.webSite}/privacy`;

export const openPrivacyPage = (): Promise<void> => openInCustomTab(PRIVACY_PAGE);
