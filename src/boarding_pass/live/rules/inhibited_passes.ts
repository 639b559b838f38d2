import type { DspBoardingPassResponse } from "#/checkin/service/records/boarding_passes";
import { translateKeyInEnglish } from "#/design/base/texts/translation_helpers";

/** What reports are told of those who have a confirmation in place of a pass, by journey element. */
export const inhibitedBoardingPassErrors = ({
  boardingPassesByFlight = [],
}: DspBoardingPassResponse): ReadonlyMap<string, string> =>
  new Map(
    boardingPassesByFlight
      .flatMap(({ boardingPasses = [] }) => boardingPasses)
      .filter(({ documentType }) => documentType !== "boardingPass")
      .map(({ journeyElementId = "" }) => [
        journeyElementId,
        translateKeyInEnglish("boarding_pass_inhibited_error"),
      ]),
  );
