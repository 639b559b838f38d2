// What the environment asks of a build. Wrong values end it, each with the name of its setting.
const { env } = process;

const ENVIRONMENTS = ["DEV", "PROD"];

/** The build's environment. A misspelt one would put the test pages into people's hands. */
export function readEnvironment(usual) {
  const name = (env.APP_ENVIRONMENT || usual).toUpperCase();
  if (ENVIRONMENTS.includes(name)) return name;
  return refuse(`APP_ENVIRONMENT is "${env.APP_ENVIRONMENT}". It can be ${ENVIRONMENTS.join(" or ")}.`);
}

/** The port that the app is served on. Below 1024, most machines let nobody serve anything. */
export function readPort() {
  const port = Number(env.PORT || 4800);
  if (Number.isInteger(port) && port >= 1024 && port <= 65535) return port;
  return refuse(`PORT is "${env.PORT}". It has to be a number from 1024 to 65535.`);
}

/** The highest build number that Android takes. */
const HIGHEST_BUILD = 2_100_000_000;

export function readBuildNumber() {
  const number = Number(env.ANDROID_BUILD_NUMBER || 1);
  if (Number.isInteger(number) && number >= 1 && number <= HIGHEST_BUILD) return number;
  return refuse(
    `ANDROID_BUILD_NUMBER is "${env.ANDROID_BUILD_NUMBER}". It has to be a whole number from 1 to ${HIGHEST_BUILD}.`,
  );
}

/** The addresses without which an app that people have on their phones would ask itself. */
export const NEEDED_ADDRESSES = [
  "AIRLINE_GATEWAY",
  "AIRLINE_SITE",
  "AIRLINE_ENGINE",
  "AIRLINE_EDGE",
  "AIRLINE_WEB",
  "AIRLINE_HELP_SITE",
  "AIRLINE_MEMBER_SITE",
  "AIRLINE_PAYMENT_SITE",
  "AIRLINE_TRAVEL_DOCUMENT_ORIGINS",
  "AIRLINE_GROUP_SHOP",
  "AIRLINE_PASS_GUIDE",
  "AIRLINE_RAIL_CHECK_IN",
  "AIRLINE_BAGGAGE_RESTRICTIONS",
  "AIRLINE_DANGEROUS_GOODS",
];

const OTHER_ADDRESSES = [
  "AIRLINE_ORIGINS",
  "AIRLINE_MEMBER_ORIGINS",
  "AIRLINE_PAYMENT_ORIGINS",
  "AIRLINE_IDENTITY_HOST",
  "AIRLINE_PLACES",
  "AIRLINE_FORMS_SITE",
  "AIRLINE_PELORA_SITE",
  "AIRLINE_CARD_PICTURES",
  "AIRLINE_BENEFIT_PICTURES",
  "AIRLINE_VOUCHER_PICTURES",
  "AIRLINE_VOUCHER_QUESTIONS",
  "AIRLINE_VOUCHER_TERMS",
  "AIRLINE_ALWAYS_ON",
  "AIRLINE_BOOKING_GUIDE",
  "AIRLINE_LOUNGE_PAGE",
  "AIRLINE_MANAGE_BOOKING",
  "AIRLINE_POOL_TERMS",
  "AIRLINE_PRIVACY_PAGE",
  "AIRLINE_TIMETABLE",
  "AIRLINE_TRAVEL_READY_FAQ",
];

/** The sites that the environment names, as origins. Some settings name several, with commas. */
export function readAirlineOrigins(environment) {
  const named = [...NEEDED_ADDRESSES, ...OTHER_ADDRESSES].filter((name) => env[name]);
  const origins = named.flatMap((name) =>
    (env[name] ?? "").split(",").map((address) => readOrigin(name, address, environment)),
  );
  return [...new Set(origins)];
}

function readOrigin(name, address, environment) {
  const url = URL.canParse(address) ? new URL(address) : undefined;
  const isOwnDesk =
    environment !== "PROD" && url?.protocol === "http:" && url.hostname.endsWith(".localhost");
  if (url?.protocol === "https:" || isOwnDesk) return url.origin;
  return refuse(`${name} is "${address}". It has to be an address that begins with "https://".`);
}

/** @returns {never} */
function refuse(sentence) {
  console.error(sentence);
  process.exit(1);
}
