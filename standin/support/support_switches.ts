import { switches } from "../core/switches";

export const supportSwitches = switches("Feedback and enquiries", {
  feedbackIsTaken: { label: "Feedback is answered with a message", initial: true },
});
