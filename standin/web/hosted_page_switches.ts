import { switches } from "../core/switches";

export const hostedPageSwitches = switches("Hosted pages", {
  choicesForTests: { label: "Show what only testers choose, such as how a payment ends", initial: false },
});
