import * as v from "valibot";
import {
  allKeys,
  listOrEmpty,
  optional,
  optionalFlag,
  optionalInteger,
  optionalList,
  optionalMap,
  optionalText,
  optionalTexts,
} from "#/core/records";
import { BookingApiError } from "#/travel/failures/engine_error";
import { passengerTypes } from "#/travel/lists/passenger_types";
import {
  FieldDisplayConfig,
  FieldEditConfig,
  headerConfig,
  PageLoaderConfig,
  PlaceholderContentConfig,
  passengerInputFields,
  SectionSwitchConfig,
} from "./page_sections";

const attributes = <Entries extends v.ObjectEntries>(entries: Entries) => optional(v.object(entries));

const DobDateOffset = allKeys(v.object({ years: optionalInteger, days: optionalInteger }));

/** How old passengers of a type may be. */
const dateOfBirthRange = attributes({
  attributes: attributes({
    normalRoute: attributes({
      maxDateOffset: optional(DobDateOffset),
      minDateOffset: optional(DobDateOffset),
    }),
  }),
});

const PassengerDobConfig = allKeys(
  v.object({
    attributes: attributes({
      ADT: dateOfBirthRange,
      C15: dateOfBirthRange,
      CHD: dateOfBirthRange,
      INF: dateOfBirthRange,
      STU: dateOfBirthRange,
    }),
  }),
);

/** A page that may follow the choice of flights. */
const NextPageSectionConfig = v.object({
  shouldDisplay: optionalFlag,
  inputFields: attributes(passengerInputFields),
  attributes: attributes({ loader: optional(PageLoaderConfig), dob: optional(PassengerDobConfig) }),
});

/** A type of passenger that people can add to their search, everywhere or only from and to certain airports. */
export const PaxTypeOfferConfig = v.object({
  type: optional(
    v.pipe(
      v.string(),
      v.transform((code) => passengerTypes.find((type) => type === code)),
    ),
  ),
  shouldDisplay: optionalFlag,
  attributes: attributes({ airportCodes: optionalTexts }),
});
export type PaxTypeOfferConfig = v.InferOutput<typeof PaxTypeOfferConfig>;

export const ModifySearchPanelConfig = v.object({
  isEnabled: optionalFlag,
  inputFields: attributes({
    ond: optional(FieldEditConfig),
    passenger: attributes({
      isEditable: optionalFlag,
      attributes: attributes({ paxTypes: optionalList(PaxTypeOfferConfig) }),
    }),
    promoCode: optional(FieldDisplayConfig),
  }),
});

/** The rule by which people who choose a fare are offered a better one. */
export const UpsellTeaserRule = v.object({
  excludeFareCategories: listOrEmpty(v.string()),
  upsellFareCategory: optionalText,
  backgroundImage: optionalText,
});
export type UpsellTeaserRule = v.InferOutput<typeof UpsellTeaserRule>;

const fareFamilies = attributes({ fareFamilies: optionalTexts });
const preselection = attributes({
  attributes: attributes({ economyFlex: fareFamilies, businessFlex: fareFamilies }),
});

export const FlightSelectionPageConfig = v.object({
  cartSummaryPage: optional(NextPageSectionConfig),
  passengerPage: optional(NextPageSectionConfig),
  compareFareFeature: optional(SectionSwitchConfig),
  flightTag: optional(FieldDisplayConfig),
  grid7x7CalendarMatrix: optional(SectionSwitchConfig),
  header: optional(headerConfig(FieldDisplayConfig)),
  lateLogin: optional(SectionSwitchConfig),
  lowSeatIndicator: attributes({
    isEnabled: optionalFlag,
    attributes: attributes({ threshold: optionalInteger }),
  }),
  modifySearchPanel: optional(ModifySearchPanelConfig),
  payWithPeloraPoints: optional(FieldDisplayConfig),
  placeholderContent: optional(PlaceholderContentConfig),
  saleTag: optional(
    v.object({
      isEnabled: optionalFlag,
      attributes: attributes({ excludeCabinClasses: listOrEmpty(v.string()) }),
    }),
  ),
  upsellTeaser: attributes({
    isEnabled: optionalFlag,
    /** The rules by cabin. */
    attributes: optionalMap(v.object({ attributes: optional(UpsellTeaserRule) })),
  }),
  recommendLabel: optional(SectionSwitchConfig),
  preSelect: attributes({
    isEnabled: optionalFlag,
    attributes: attributes({ eco: preselection, business: preselection }),
  }),
});
export type FlightSelectionPageConfig = v.InferOutput<typeof FlightSelectionPageConfig>;

export const FlightSelectionPageConfigResponse = v.object({
  errors: listOrEmpty(BookingApiError),
  warnings: listOrEmpty(BookingApiError),
  data: optional(FlightSelectionPageConfig),
});
