import type { DspBoardingPassResponse } from "#/checkin/service/records/boarding_passes";
import { translateKeyInEnglish } from "#/design/base/texts/translation_helpers";

/** Those who have a confirmation in place of a pass, by journey element, each with what reports are told. */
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
