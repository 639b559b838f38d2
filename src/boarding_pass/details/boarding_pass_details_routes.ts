import type { BoardingPassGroup } from "#/boarding_pass/stored/boarding_pass_records";
import type { BoardingStatus } from "#/checkin/service/boarding_documents";
import type { DspBoardingPassResponse } from "#/checkin/service/records/boarding_passes";
import { routes } from "#/toolkit/routes";

declare module "#/toolkit/routes" {
  interface RouteArguments {
    "/boarding_pass_details_page": {
      /** Stored passes. */
      refxBoardingPassData?: readonly BoardingPassGroup[];
      /** Those that check-in has answered. They come first, and are stored. */
      dspBoardingPassData?: DspBoardingPassResponse;
      /** What check-in has answered: passes, confirmations or both. */
      boardingStatus?: BoardingStatus | undefined;
    };
  }
}

export const boardingPassDetailsRoutes = routes({
  "/boarding_pass_details_page": {
    load: () => import("./boarding_pass_details_page"),
    args: { refxBoardingPassData: "list?", dspBoardingPassData: "object?", boardingStatus: "text?" },
  },
});
