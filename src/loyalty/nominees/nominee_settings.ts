import { settings } from "#/core/settings";

export const nomineeSettings = {
  /** What a nominee signs before joining a pool, with nothing filled in. */
  consentForm:
    settings.hosts.site +
    (import.meta.env.AIRLINE_POOL_CONSENT_FORM ?? "/content/dam/kvr/pelora/PeloraPointsPool_ConsentForm.pdf"),
  /** The conditions of the programme. */
  poolTerms:
    import.meta.env.AIRLINE_POOL_TERMS ?? `${settings.webSite}/pelora/about-pelora/terms-conditions.html`,
} as const satisfies Record<string, string>;
