// What the Android package is built for.
import { NEEDED_ADDRESSES, readBuildNumber, readEnvironment } from "./build_settings.mjs";

const { env } = process;

export const environment = readEnvironment("PROD");
export const isProduction = environment === "PROD";

const buildNumber = readBuildNumber();

/** A development build without the airline's addresses takes the app from `npm start`. */
export const isAtDesk = !isProduction && !env.AIRLINE_GATEWAY;

const NEEDED = [
  ...NEEDED_ADDRESSES,
  "AIRLINE_COOKIE_DOMAIN",
  "AIRLINE_PELORA_EMAIL",
  "AIRLINE_APP_CLIENT",
  "AIRLINE_HOSTED_CLIENT",
];

export const missingAddresses = () => (isAtDesk ? [] : NEEDED.filter((name) => !env[name]));

/** For android/build.gradle and its neighbour. */
export const buildSettings = (version) => ({
  version,
  isProduction,
  buildNumber,
  linkHost: new URL(env.AIRLINE_WEB ?? "https://www.talvora.localhost").hostname,
  huaweiPackages: env.HUAWEI_PACKAGES ?? "",
  huaweiAppId: env.HUAWEI_APP_ID ?? "",
  huaweiPushScope: env.HUAWEI_PUSH_SCOPE ?? "HCM",
});
