import type { BoardingStatus } from "#/checkin/service/boarding_documents";

const TITLES = {
  boardingPass: "check_in_journey_boarding_pass",
  confirmation: "check_in_journey_confirmation_pass",
  mix: "check_in_journey_flight_pass",
};

/** By what check-in has given the travellers, if it is known. */
export const titleKeyOf = (status: BoardingStatus | undefined): string =>
  (status && TITLES[status]) || "e_boarding_pass";
