import { settings } from "#/core/settings";

/** The programme's own pages and documents. */
export const PELORA_SITE: string = import.meta.env.AIRLINE_PELORA_SITE ?? settings.webSite;
