import type { RegulatoryDetailsConfig } from "#/checkin/forms/records/regulatory_config";
import { isoDate } from "../../member/dates";
import type { OpenJourney } from "../open_journeys";
import { isFormCase } from "./form_cases";
import { sectionsCheckedOnline } from "./questions";

const AWAY = ["hotel", "family", "other"];
/** Whoever comes home is asked neither why nor until when. */
const onlyAway = { dependOn: "accommodation", criteria: AWAY };

/** How each field is asked for. */
export function fieldTypes(journey: OpenJourney): RegulatoryDetailsConfig {
  const today = isoDate(new Date());
  const arrival = journey.flights.at(-1)?.flight.arrival.zonedClock.slice(0, 10);
  const country = { type: "country-dropdown", selections: { list: "COUNTRY_LIST" } } as const;
  const noCountries = { type: "country-dropdown", selections: { list: "NO_SUCH_LIST" } } as const;
  return {
    sectionConfig: { trhEnabledSections: sectionsCheckedOnline(journey) },
    fieldsType: {
      nationalityCode: country,
      issuanceCountryCode: isFormCase(journey, "Nolist") ? noCountries : country,
      residenceCountryCode: country,
      gender: { type: "radio", selections: { list: "GENDER", values: ["male", "female"] } },
      birthDate: { type: "date-picker", minDate: "1900-01-01", maxDate: today },
      documentTypeDropdown: { type: "field-choices-dropdown" },
      number: {
        type: "text",
        pattern: isFormCase(journey, "Badpattern") ? "[A-Z0-9" : "[A-Z0-9]{6,9}",
        minLength: 6,
        maxLength: 9,
        displayLength: true,
      },
      expiryDate: { type: "date-picker", minDate: arrival },
      countryCode: country,
      // The list of states is the one that holds without another name.
      stateCode: { type: "state-dropdown", dependOn: "countryCode", criteria: ["AU", "CA", "US"] },
      city: { type: "text", maxLength: 30 },
      street: { type: "textbox", minLength: 3, maxLength: 40, displayLength: true },
      postalCode: { type: "text", minLength: 4, maxLength: 10 },
      accommodation: {
        type: "dropdown",
        selections: { list: "ACCOMMODATION", values: ["home", ...AWAY] },
      },
      purpose: {
        type: "dropdown",
        selections: { list: "PURPOSE", values: ["holiday", "work", "study"] },
        ...onlyAway,
      },
      host: { type: "name-text", minLength: 2 },
      phoneCountryCode: { type: "country-phone-dropdown" },
      phoneNumber: { type: "text", pattern: "[0-9]+", minLength: 4 },
      leavesOn: { type: "date-picker", minDate: arrival, ...onlyAway },
      passengerName: { type: "name-text" },
      reference: { type: "text", lockIfDataExists: true },
      travelledBefore: { type: "radio-button", selections: { list: "YES_NO", values: ["yes", "no"] } },
      lastVisitedCountry: { ...country, dependOn: "travelledBefore", criteria: ["yes"] },
    },
    fieldsTypeOverrides: {
      securityInformation: { number: { pattern: "[0-9]+", minLength: 7, maxLength: 7 } },
    },
  };
}
