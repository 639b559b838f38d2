// What the Android package is built for.
const { env } = process;

export const environment = (env.APP_ENVIRONMENT ?? "PROD").toUpperCase();
export const isProduction = environment === "PROD";

/** A development build without the airline's addresses takes the app from `npm start`. */
export const isAtDesk = !isProduction && !env.AIRLINE_GATEWAY;

/** Without one of these, the app would ask itself. */
const NEEDED = [
  "AIRLINE_GATEWAY",
  "AIRLINE_SITE",
  "AIRLINE_ENGINE",
  "AIRLINE_EDGE",
  "AIRLINE_WEB",
  "AIRLINE_HELP_SITE",
  "AIRLINE_MEMBER_SITE",
  "AIRLINE_PAYMENT_SITE",
  "AIRLINE_TRAVEL_DOCUMENT_ORIGINS",
  "AIRLINE_COOKIE_DOMAIN",
  "AIRLINE_PELORA_EMAIL",
  "AIRLINE_APP_CLIENT",
  "AIRLINE_HOSTED_CLIENT",
  "AIRLINE_GROUP_SHOP",
  "AIRLINE_PASS_GUIDE",
  "AIRLINE_RAIL_CHECK_IN",
  "AIRLINE_BAGGAGE_RESTRICTIONS",
  "AIRLINE_DANGEROUS_GOODS",
];

export const missingAddresses = () => (isAtDesk ? [] : NEEDED.filter((name) => !env[name]));

/** For android/build.gradle and its neighbour. */
export const buildSettings = (version) => ({
  version,
  isAtDesk,
  buildNumber: Number(env.ANDROID_BUILD_NUMBER ?? 1),
  linkHost: new URL(env.AIRLINE_WEB ?? "https://www.talvora.localhost").hostname,
  huaweiPackages: env.HUAWEI_PACKAGES ?? "",
  huaweiAppId: env.HUAWEI_APP_ID ?? "",
  huaweiPushScope: env.HUAWEI_PUSH_SCOPE ?? "HCM",
});
