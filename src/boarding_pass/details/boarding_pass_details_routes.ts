import type { BoardingPassCard, BoardingPassGroup } from "#/boarding_pass/stored/boarding_pass_records";
import type { BoardingStatus } from "#/checkin/service/boarding_documents";
import type { DspBoardingPassResponse } from "#/checkin/service/records/boarding_passes";
import type { CheckInJourneyElement } from "#/checkin/service/records/journeys";
import { routes } from "#/toolkit/routes";

declare module "#/toolkit/routes" {
  interface RouteArguments {
    "/boarding_pass_details_page": {
      /** Stored passes. */
      refxBoardingPassData?: readonly BoardingPassGroup[];
      /** Passes that check-in has answered. They come first, and are stored. */
      dspBoardingPassData?: DspBoardingPassResponse;
      /** What check-in has answered: passes, confirmations or both. */
      boardingStatus?: BoardingStatus | undefined;
    };
    /** A stored group: the arguments are its fields. */
    "/boarding_pass_detail": {
      originCode?: string | undefined;
      destinationCode?: string | undefined;
      operatedBy?: string | undefined;
      pnr?: string | undefined;
      boardingPasses?: readonly BoardingPassCard[] | undefined;
    };
    "/boarding_pass_unified_details_page": {
      journeyId: string;
      refxBoardingPass?: BoardingPassGroup | undefined;
      /** The passes from check-in. They come first. */
      data?: DspBoardingPassResponse | undefined;
      journeyElements?: readonly CheckInJourneyElement[] | undefined;
      boardingStatus?: BoardingStatus | undefined;
      /** Whether the passes come from check-in. */
      isDSP: boolean;
    };
    /** What check-in has just answered for a journey. */
    "/check_in_boarding_pass": {
      journeyId: string;
      data?: DspBoardingPassResponse | undefined;
      journeyElements?: readonly CheckInJourneyElement[] | undefined;
      boardingStatus: BoardingStatus;
    };
  }
}

export const boardingPassDetailsRoutes = routes({
  "/boarding_pass_details_page": {
    load: () => import("./boarding_pass_details_page"),
    args: { refxBoardingPassData: "list?", dspBoardingPassData: "object?", boardingStatus: "text?" },
  },
  // The other routes show the same page. Links lead to them, with nothing but texts.
  "/boarding_pass_detail": {
    load: async () => (await import("./linked_pass_pages")).storedGroupPage,
    args: {
      originCode: "text?",
      destinationCode: "text?",
      operatedBy: "text?",
      pnr: "text?",
      boardingPasses: "list?",
    },
    tracking: { pageName: "Boarding Pass Screen", section: "boarding pass detail" },
  },
  "/boarding_pass_unified_details_page": {
    load: async () => (await import("./linked_pass_pages")).unifiedPage,
    args: {
      journeyId: "text",
      refxBoardingPass: "object?",
      data: "object?",
      journeyElements: "list?",
      boardingStatus: "text?",
      isDSP: "flag",
    },
  },
  "/check_in_boarding_pass": {
    load: async () => (await import("./linked_pass_pages")).checkInPage,
    args: { journeyId: "text", data: "object?", journeyElements: "list?", boardingStatus: "text" },
  },
});
