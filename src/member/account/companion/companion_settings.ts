import { settings } from "#/core/settings";

/** Who helps members with their companions. */
export const companionSettings = {
  contactEmail: import.meta.env.AIRLINE_PELORA_EMAIL ?? "pelora@talvora.example",
  /** The site that has the airline's forms. */
  formsSite: import.meta.env.AIRLINE_FORMS_SITE ?? settings.webSite,
} as const satisfies Record<string, string>;
