import { switches } from "../core/switches";

export const analyticsSwitches = switches("Tracking and links", {
  eventLog: {
    label: "The event log",
    initial: "answers",
    choices: ["answers", "refuses", "answers after ten seconds", "never answers"],
  },
  externalDomainPrompt: { label: "Ask before people leave the airline's sites", initial: true },
  webSection: {
    label: "What the app is told of the airline's sites",
    initial: "all",
    choices: ["all", "wrong shape"],
  },
});
