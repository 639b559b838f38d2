import { switches } from "../core/switches";

export const notificationSwitches = switches("Messages", {
  messages: {
    label: "Messages of the airline",
    initial: "as usual",
    choices: ["as usual", "sixty", "a new one", "one can't be read", "none"],
  },
  places: { label: "Places around people", initial: "some", choices: ["some", "none"] },
});
