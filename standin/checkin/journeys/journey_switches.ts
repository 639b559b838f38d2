import { switches } from "../../core/switches";

const answers = { initial: "works", choices: ["works", "fails", "takes five seconds"] } as const;

export const journeySwitches = switches("Check-in", {
  unpaidItems: { label: "Asking what is unpaid", ...answers },
  boardingDocuments: { label: "Asking for boarding passes", ...answers },
  contactUpdates: { label: "Saving contacts", ...answers },
  removals: { label: "Leaving passengers out", ...answers },
  confirmationBanners: { label: "Advertisements above the confirmation", initial: false },
  formsNeeded: { label: "Checking in needs complete forms", initial: true },
});
