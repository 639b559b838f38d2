import type { CheckInTravelerName } from "./records/journeys";

export const joinFirstAndLastName = ({ firstName, lastName }: CheckInTravelerName): string =>
  [firstName, lastName].filter(Boolean).join(" ");
