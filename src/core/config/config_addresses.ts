import { settings } from "#/core/settings";

const { gateway, engine } = settings.hosts;
const app = `${gateway}/api/zq/mobile-app`;

/** Where the sections of the configuration come from. */
export const ConfigAddresses = {
  main: `${app}/configs/main`,
  accessControl: `${app}/configs/access-control-2`,
  systemDesign: `${app}/configs/stylings/system-design`,
  typography: `${app}/configs/stylings/typography`,
  translations: `${app}/configs/translations`,
  bookingTranslations: `${app}/configs/translations/booking`,
  countries: `${app}/countries`,
  formData: `${gateway}/api/rest/booking-platform/mobile/formdata`,
  certificates: `${gateway}/api/rest/ssl-pinning/certs`,
  legacyEncryption: `${engine}/merciClientWS/api/mobile/Encrypt`,
} as const;
