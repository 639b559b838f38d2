import { enumeration, type ValueOf } from "#/toolkit/enumeration";
import type { DspBoardingPassResponse } from "./records/boarding_passes";

/** What the travellers of a journey have got: real boarding passes, mere confirmations, or both. */
export const BoardingStatus = enumeration("BoardingStatus", "boardingPass", "confirmation", "mix");
export type BoardingStatus = ValueOf<typeof BoardingStatus>;

/** Which documents some travellers have, or all of them. Nothing as long as they have none. */
export function boardingDocumentStatusOf(
  response: DspBoardingPassResponse | undefined,
  travelerIds?: readonly string[],
): BoardingStatus | undefined {
  const passes = response?.boardingPassesByFlight?.flatMap(({ boardingPasses = [] }) => boardingPasses) ?? [];
  const kinds = new Set(
    passes
      .filter(({ travelerId }) => !travelerIds || travelerIds.includes(travelerId ?? ""))
      .map(({ documentType }) => (documentType === "boardingPass" ? documentType : "confirmation")),
  );
  const [kind] = kinds;
  return kinds.size > 1 ? BoardingStatus.mix : kind;
}
