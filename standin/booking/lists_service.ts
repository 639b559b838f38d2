import type { RulesetDictionaryResponse } from "#/booking/model/ruleset_dictionary";
import type {
  FrequentFlyerProgramListResponse,
  PassengerTitleListResponse,
} from "#/booking/model/titles_and_programmes";
import type { BookingCountry, StaticDataResponse } from "#/travel/lists/countries_and_airlines";
import { countriesIn } from "../config/countries";
import { stateCodes } from "../config/states";
import type { Call } from "../core/call";
import { fail } from "../core/failure";
import { Service } from "../core/service";
import { AIRLINES } from "./airlines";
import { bookingSwitches } from "./booking_switches";
import { fareAttributes } from "./fare_attributes";
import { rulesetDictionary } from "./rulesets";
import { threeLetterCodes } from "./three_letter_codes";

export const service = new Service();

type ListName = Exclude<ReturnType<typeof bookingSwitches.initial>["failingBookingList"], "">;

/** A list that can be made to fail at the desk. */
function list(name: ListName, path: string, answer: (call: Call) => object): void {
  service.engine.get(path, (call) => {
    call.needsClient();
    if (call.memory(bookingSwitches).failingBookingList === name)
      fail(503, "700900", "This list fails, as switched on at the desk");
    return answer(call);
  });
}

/** States by country. */
const states = Object.fromEntries(
  Object.entries(stateCodes).map(([country, all]) => [
    country,
    all.map(({ stateCode, stateName }) => ({ code: stateCode, name: stateName })),
  ]),
);

list("dsp_static_data", "/config/static", ({ language }): StaticDataResponse => {
  const countries = countriesIn(language).map(
    ({ code, name, diallingCode }): BookingCountry => ({
      name,
      dialingCode: diallingCode,
      alpha2Code: code,
      alpha3Code: threeLetterCodes.get(code),
    }),
  );
  const lists = {
    COUNTRY_LIST: countries,
    AIRLINE_CODE_LIST: AIRLINES,
    DOCUMENT_TYPE_LIST: ["passport", "identityCard"],
    STATE_CODE_LIST: states,
  };
  return { data: lists, errors: [], warnings: [] };
});

const TITLES = {
  MR: ["Mr", "M"],
  MRS: ["Mrs", "F"],
  MS: ["Ms", "F"],
  MISS: ["Miss", "F"],
  MSTR: ["Master", "M"],
  DR: ["Dr", "U"],
  PROF: ["Professor", "U"],
} as const;

list(
  "dsp_static_pax_titles",
  "/config/global/static/passenger-title",
  (): PassengerTitleListResponse => ({
    data: {
      titles: Object.entries(TITLES).map(([code, [name, gender]]) => ({
        code,
        name,
        gender,
        localizationKey: `title_${code.toLowerCase()}`,
      })),
    },
  }),
);

list(
  "dsp_static_frequent_flyers",
  "/config/global/static/frequent-flyer",
  (): FrequentFlyerProgramListResponse => ({
    data: {
      airlines: [
        { airlineCode: "ZQ", name: "Pelora", localizationKey: "frequent_flyer_ZQ", inputType: "number" },
        { airlineCode: "0V", name: "Velmora Circle", inputType: "alphanumeric" },
        { airlineCode: "9B", name: "Corridor Card", inputType: "alphabet" },
      ],
    },
  }),
);

list("dsp_static_fare_attribute", "/config/booking/static/fare-attribute", () => fareAttributes);

list(
  "rulesets",
  "/config/booking/static/ruleset-dictionary",
  (): RulesetDictionaryResponse => ({ data: rulesetDictionary }),
);
