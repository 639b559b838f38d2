import { settings } from "#/core/settings";

/** Where the voucher shop's pictures and pages of help come from. */
export const shopSettings = {
  /** The site that has the flags of the markets. */
  pictures: import.meta.env.AIRLINE_VOUCHER_PICTURES ?? settings.hosts.site,
  questions: import.meta.env.AIRLINE_VOUCHER_QUESTIONS ?? `${settings.webSite}/vouchers/faq-en.html`,
  terms: import.meta.env.AIRLINE_VOUCHER_TERMS ?? `${settings.webSite}/vouchers/tnc-en.html`,
} as const satisfies Record<string, string>;
