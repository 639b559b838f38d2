import { switches } from "./switches";

export const tokenSwitches = switches("Tokens", {
  memberTokenSeconds: { label: "New member tokens last, in seconds", initial: 1800 },
  clientTokenSeconds: { label: "New booking-engine tokens last, in seconds", initial: 1800 },
  memberRefresh: {
    label: "A refresh of the member's token",
    initial: "works",
    choices: ["works", "refused", "empty", "broken"],
  },
});
