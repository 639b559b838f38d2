import type { Call } from "../core/call";
import { contactSwitches } from "./contact_switches";
import type { PageDocuments } from "./page_documents";

export default (call: Call): PageDocuments => {
  const { emergencyContact, twoFactorConsent } = call.memory(contactSwitches);
  return {
    passenger: {
      emergencyContactForm: { shouldExpand: emergencyContact === "open" },
      otpAuthenticationCheckbox: { shouldDisplay: twoFactorConsent },
    },
  };
};
