import type {
  RegulatoryDetailsField,
  RegulatoryDetailsSection,
  RegulatoryDetailsType,
} from "#/checkin/forms/records/regulatory_details";
import type { BookedTraveller } from "../../trips/bookings";
import type { CheckIn } from "../check_in_record";
import type { OpenJourney } from "../open_journeys";
import { hasNoForms, isFormCase } from "./form_cases";

/** The sections that a traveller has saved or declined, by name. */
export type SavedSections = Map<string, Readonly<Record<string, unknown>> | "declined">;

const passport = ["number", "expiryDate", "issuanceCountryCode", "nationalityCode"];
const visa = ["number", "expiryDate", "issuanceCountryCode"];
const identityCard = ["number", "expiryDate", "issuanceCountryCode"];

const address = [
  "countryCode",
  "stateCode",
  "city",
  "street",
  "postalCode",
  "accommodation",
  "host",
  "phoneCountryCode",
  "phoneNumber",
  "purpose",
  "leavesOn",
];

/** What the countries of a journey want to know of a traveller. Within a country, nothing. */
export function sectionsAsked(
  journey: OpenJourney,
  { firstName, lastName }: BookedTraveller,
  saved: SavedSections,
): RegulatoryDetailsSection[] {
  const { to, isAbroad } = countriesOf(journey);
  if (!isAbroad || hasNoForms(journey)) return [];
  const section = (sectionName: string, fields: readonly Question[], canBeDeclined = false) => {
    const known = saved.get(sectionName);
    if (known === "declined") return [];
    return [
      { sectionName, canBeDeclined, requiredDetailsFields: fields.map((field) => answered(field, known)) },
    ];
  };
  const isLocked = isFormCase(journey, "Lockedvalue");
  return [
    ...section("nationalityInformation", [
      isLocked ? { fieldName: "nationalityCode", value: "ZZ", isLocked } : "nationalityCode",
    ]),
    ...section("personalDetails", ["gender", "birthDate"]),
    ...section("travelDocument", [
      {
        fieldName: "documentTypeDropdown",
        alternatives: { passport: isScanned(saved) ? [...passport, SCAN] : passport, identityCard },
      },
    ]),
    ...(ASK_FOR_VISA.includes(to) ? section(VISA, visa, true) : []),
    ...(ASK_FOR_ADDRESS.includes(to) ? section("destinationAddress", address) : []),
    ...(to === "US" || to === "AU" ? section("securityInformation", ["number"], true) : []),
    ...section("additionalInformation", [
      { fieldName: "passengerName", value: { firstName, lastName }, isLocked: true },
      { fieldName: "reference", value: journey.booking.reference },
      { fieldName: "channel", value: "app", isHidden: true },
      "travelledBefore",
      "lastVisitedCountry",
      ...(isFormCase(journey, "Oddkind") ? ["signature"] : []),
    ]),
  ];
}

const ASK_FOR_ADDRESS = ["AU", "CA", "US"];
const ASK_FOR_VISA = ["ID", "IN", "KE", "TR", "VN"];
const VISA = "visaInformation";

function countriesOf({ flights }: OpenJourney) {
  const from = flights[0]?.flight.departure.airport.country;
  const to = flights.at(-1)?.flight.arrival.airport.country ?? "";
  return { to, isAbroad: from !== to };
}

/** For which sections a passenger can have a document checked online instead of typing. */
export function sectionsCheckedOnline(journey: OpenJourney): string[] {
  const { to, isAbroad } = countriesOf(journey);
  if (hasNoForms(journey)) return [];
  return [...(isAbroad ? ["travelDocument"] : []), ...(ASK_FOR_VISA.includes(to) ? [VISA] : [])];
}

/** What nobody can be checked in without. Whoever gets the visa on arrival has none to tell of. */
export const isMissingForms = (
  journey: OpenJourney,
  traveller: BookedTraveller,
  saved: SavedSections,
): boolean =>
  sectionsAsked(journey, traveller, saved).some(
    ({ sectionName = "" }) => sectionName !== VISA && !saved.has(sectionName),
  );

/** How a passport was read stands beside what it says. People don't see it. */
const SCAN = "inputSource";

function isScanned(saved: SavedSections): boolean {
  const document = saved.get("travelDocument");
  return typeof document === "object" && SCAN in document;
}

/** A field by its name, or with what the airline knows of it before. */
type Question =
  string | (RegulatoryDetailsField & { readonly alternatives?: Readonly<Record<string, readonly string[]>> });

function answered(question: Question, known: Readonly<Record<string, unknown>> = {}): RegulatoryDetailsField {
  const { alternatives, ...field } = typeof question === "string" ? { fieldName: question } : question;
  if (!alternatives) return { value: known[field.fieldName ?? ""], ...field };
  const given = Object.keys(known).length;
  const fieldChoices = Object.entries(alternatives).map(
    ([typeName, names]): RegulatoryDetailsType => ({
      typeName,
      // What was saved tells by its number of fields which document it was.
      requiredDetailsFields: names.map((name) =>
        answered(
          name === SCAN ? { fieldName: SCAN, value: known[SCAN], isHidden: true } : name,
          names.length === given ? known : {},
        ),
      ),
    }),
  );
  return { ...field, fieldChoices };
}

export const savedSectionsOf = ({ forms }: CheckIn, traveler: string): SavedSections => {
  const saved = forms.get(traveler) ?? new Map();
  forms.set(traveler, saved);
  return saved;
};
