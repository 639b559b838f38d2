import { switches } from "../core/switches";

export const passengerSwitches = switches("Passengers of a booking", {
  travelDocuments: {
    label: "Travel documents of the passengers",
    initial: "optional",
    choices: ["optional", "mandatory", "hidden"],
  },
  passengerFieldRules: {
    label: "The passenger page has rules for its fields (without them most can't be edited)",
    initial: true,
  },
  skipToPayment: {
    label: "From the passengers, people can go on to the payment without seeing the extras",
    initial: true,
  },
  newsletterConsent: { label: "People are asked whether they want the newsletter", initial: true },
  quickSignUp: { label: "Guests are offered to join Pelora", initial: true },
  lateLogin: { label: "Guests are reminded to sign in", initial: false },
});
