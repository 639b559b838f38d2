import { switches } from "../core/switches";

export const tripSwitches = switches("Trips", {
  nextFlights: {
    label: "The next flight of each booking",
    initial: "as planned",
    choices: [
      "as planned",
      "ON-TIME",
      "DELAYED",
      "RETIMED",
      "RE-ROUTED",
      "DIVERTED",
      "RETURNED",
      "DEPART",
      "ARRIVED",
      "CANCELLED",
    ],
  },
  nextFlightsDelay: { label: "… and its delay in hours", initial: 0 },
});
