import { BoardingStatus } from "#/checkin/service/boarding_documents";

const TITLES = {
  boardingPass: "check_in_journey_boarding_pass",
  confirmation: "check_in_journey_confirmation_pass",
  mix: "check_in_journey_flight_pass",
};

/** The key of a page's title, by what check-in has given the travellers, if it is known. A link may name anything. */
export const titleKeyOf = (
  status: BoardingStatus | undefined,
  titles: Readonly<Record<BoardingStatus, string>> = TITLES,
): string => {
  const known = BoardingStatus.byName(status);
  return known ? titles[known] : "e_boarding_pass";
};
