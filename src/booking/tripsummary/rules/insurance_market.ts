import { settings } from "#/core/settings";
import { hasTranslation } from "#/design/base/texts/translation_helpers";
import { translate } from "#/toolkit/translations";

/** A thing that an insurance does, with its drawing. */
export interface CoverLine {
  readonly text: string;
  readonly icon: string;
}

/** The texts about insurance where a journey begins. Empty texts and lists are left out. */
export interface InsuranceMarket {
  readonly eligibility: string;
  readonly steps: readonly CoverLine[];
  readonly benefits: readonly CoverLine[];
  readonly note: string;
  readonly terms: string;
  readonly disclaimer: string;
}

const HOME = settings.homeCountry.toUpperCase();

const steps = {
  booking_click_purchase: "click_purchase_icon",
  booking_steps_claim_process: "claim_process_icon",
  booking_turnaround_time: "turnaround_time_icon",
};

const evacuation = { booking_insurance_emergency_evacuation_and_repatriation_title: "emergency-evacuation" };
const helpAtAnyHour = {
  booking_insurance_twenty_four_medical_travel_assistance_title: "twenty-four-hour-medical",
};

/** The benefits by market: the key of each line with its drawing, in their order. */
const benefits = new Map<string, Readonly<Record<string, string>>>([
  [
    HOME,
    {
      booking_cashless_medical_care_cover: "cashless_medical_care_icon",
      booking_insurance_trip_delay_and_cancellation_title: "trip-delay-and-cancellation",
      ...evacuation,
      booking_insurance_emergency_medical_expenses_title: "emergency-medical-expenses",
      booking_insurance_baggage_and_loss_protection_title: "baggage-and-loss-policies",
      ...helpAtAnyHour,
    },
  ],
  [
    "SG",
    {
      booking_insurance_personal_accident_cover_title: "personal-accident-cover",
      booking_insurance_trip_cancellation_upto_title: "trip-delay-and-cancellation",
      ...evacuation,
      booking_insurance_overseas_medical_expenses_upto_title: "emergency-medical-expenses",
      booking_insurance_baggage_loss_damage_up_to_title: "baggage-and-loss-policies",
      ...helpAtAnyHour,
    },
  ],
  [
    "AU",
    {
      booking_insurance_emergency_medical_assistance_evacuation_title: "emergency-evacuation",
      booking_insurance_flight_delay_or_trip_cancellation_title: "trip-delay-and-cancellation",
      booking_insurance_medical_expense_benefit_title: "emergency-medical-expenses",
      booking_insurance_delay_loss_damage_luggage_title: "baggage-and-loss-policies",
      ...helpAtAnyHour,
      booking_insurance_theft_of_personal_money_or_travel_docs_title: "theft-or-money-docs",
    },
  ],
  [
    "IN",
    {
      booking_insurance_emergency_evacuation_title: "emergency-evacuation",
      booking_insurance_trip_delay_and_cancellation_title: "trip-delay-and-cancellation",
      booking_insurance_medical_expense_cover_title: "emergency-medical-expenses",
      booking_insurance_baggage_delay_and_loss_protection_title: "baggage-and-loss-policies",
      booking_insurance_twenty_four_seven_title: "twenty-four-hour-medical",
      booking_insurance_loss_of_passport_cover: "theft-or-money-docs",
    },
  ],
]);

/** Describes insurance for a market. `country` is that of the first offer. */
export function describeInsuranceMarket(country = ""): InsuranceMarket {
  const isAustralian = country === "AU";
  const ownText = (name: string) => {
    const key = `booking_insurance_${name}_${country.toLowerCase()}`;
    return hasTranslation(key) ? translate(key) : "";
  };
  return {
    eligibility: isAustralian ? translate("booking_insurance_eligibility_au") : "",
    steps: [HOME, "SG"].includes(country) ? linesOf(steps) : [],
    benefits: linesOf(benefits.get(country) ?? {}),
    note: isAustralian ? translate("booking_insurance_disclaimer_notes") : "",
    terms: ownText("tnc") || translate("booking_read_and_agreed_t&c"),
    disclaimer: ownText("disclaimer"),
  };
}

const linesOf = (icons: Readonly<Record<string, string>>): CoverLine[] =>
  Object.entries(icons).map(([key, icon]) => ({ text: translate(key), icon }));

/** The text that says whom an offer covers. Other markets say nothing about that. */
export function offerDescription(country = ""): string {
  if ([HOME, "SG", "IN"].includes(country)) return translate("booking_insurance_description_all_passenger");
  return country === "AU" ? translate("booking_insurance_description_au") : "";
}
