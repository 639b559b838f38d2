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
});
