import { switches } from "../core/switches";

export const nomineeSwitches = switches("Nominees", {
  acceptsNominees: { label: "Those who have been handed in are accepted at once", initial: false },
});
