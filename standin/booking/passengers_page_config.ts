import { addYears } from "date-fns/addYears";
import { addDays, dayOf, today } from "#/core/dates/calendar_days";
import type { Call } from "../core/call";
import type { PageDocuments } from "./page_documents";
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
      passengerPage: passengerFieldRules ? { inputFields: { ...editable, dob: birthDates() } } : {},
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

/** Adults are 16 and more, teenagers 12 and more, infants below two. */
function birthDates() {
  const yearsAgo = (years: number) => dayOf(addYears(new Date(), -years));
  const after = (years: number) => addDays(yearsAgo(years), 1);
  return {
    ADT: { to: yearsAgo(16) },
    C15: { from: after(16), to: yearsAgo(12) },
    CHD: { from: after(12), to: yearsAgo(2) },
    INF: { from: after(2), to: today() },
  };
}
