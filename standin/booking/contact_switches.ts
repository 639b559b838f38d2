import { switches } from "../core/switches";

export const contactSwitches = switches("Contacts of a booking", {
  emergencyContact: {
    label: "The emergency contact begins",
    initial: "folded",
    choices: ["folded", "open"],
  },
  twoFactorConsent: { label: "People are asked for their consent to codes by text message", initial: false },
});
