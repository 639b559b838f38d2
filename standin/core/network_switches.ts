import { switches } from "./switches";

export const networkSwitches = switches("Network", {
  offline: { label: "Offline", initial: false },
});
