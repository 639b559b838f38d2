import { addYears } from "date-fns/addYears";
import { addDays, dayOf, today } from "#/core/dates/calendar_days";
import type { Call } from "../core/call";
import { carts } from "./carts";
import { type PageDocuments, UNITED_KINGDOM } from "./page_documents";
import { passengerSwitches } from "./passenger_switches";

export default (call: Call): PageDocuments => {
  const switches = call.memory(passengerSwitches);
  const { travelDocuments, passengerFieldRules } = switches;
  return {
    passenger: {
      skipToPaymentButton: { shouldDisplay: switches.skipToPayment },
      newsletterSubscription: { shouldDisplay: switches.newsletterConsent },
      peloraQuickSignUp: { shouldDisplay: switches.quickSignUp },
      lateLogin: { isEnabled: switches.lateLogin },
      apisSection: { attributes: { mode: travelDocuments } },
      passengerPage: passengerFieldRules ? { inputFields: { ...editable, dob: birthDates(call) } } : {},
    },
  };
};

const isEditable = { isEditable: true };

const editable = {
  title: isEditable,
  firstName: isEditable,
  middleName: isEditable,
  lastName: isEditable,
  email: isEditable,
  frequentFlyer: isEditable,
  frequentFlyerNumber: isEditable,
};

/**
 * When people were born, by their age on the day of their last flight: infants are below two, children below twelve. The search speaks of
 * teenagers only where it knows them. Elsewhere they are adults.
 */
function birthDates(call: Call) {
  const { offers = [] } = [...call.memory(carts).values()].at(-1) ?? {};
  const flights = offers.flatMap(({ journey }) => journey.flights);
  const lastDay = flights.at(-1)?.date ?? today();
  const bornBefore = (years: number) => dayOf(addYears(new Date(`${lastDay}T12:00`), -years));
  const after = (years: number) => addDays(bornBefore(years), 1);
  const ends = offers.flatMap(({ journey: { flights } }) => [flights[0].departure, flights.at(-1)?.arrival]);
  const hasTeenagers = ends.some((end) => end && UNITED_KINGDOM.includes(end.airport.code));
  return {
    ADT: { to: bornBefore(hasTeenagers ? 16 : 12) },
    ...(hasTeenagers && { C15: { from: after(16), to: bornBefore(12) } }),
    CHD: { from: after(12), to: bornBefore(2) },
    INF: { from: after(2), to: today() },
  };
}
