import {
  BoardingPassDetailsCtrl,
  type GivenPasses,
} from "#/boarding_pass/details/boarding_pass_details_ctrl";
import BoardingPassDetailsPage from "#/boarding_pass/details/boarding_pass_details_page";
import { titleKeyOf } from "#/boarding_pass/details/title_keys";
import type { Provide, RouteArguments } from "#/toolkit/routes";

const pageFor = <Name extends keyof RouteArguments>(read: (args: RouteArguments[Name]) => GivenPasses) => ({
  default: BoardingPassDetailsPage,
  provide: ((scope, args) =>
    scope.provide(
      BoardingPassDetailsCtrl,
      () => new BoardingPassDetailsCtrl(read(args as RouteArguments[Name])),
    )) as Provide<Name>,
});

export const storedGroupPage = pageFor<"/boarding_pass_detail">((group) => ({
  titleKey: "e_boarding_pass",
  stored: [{ ...group, boardingPasses: group.boardingPasses && [...group.boardingPasses] }],
  staysAsGiven: true,
}));

export const unifiedPage = pageFor<"/boarding_pass_unified_details_page">(
  ({ data, refxBoardingPass, isDSP, boardingStatus }) => ({
    titleKey: titleKeyOf(isDSP ? boardingStatus : undefined),
    response: data,
    stored: refxBoardingPass && [refxBoardingPass],
  }),
);

const CHECK_IN_TITLES = {
  boardingPass: "check_in_boarding_pass_title_boarding_pass",
  confirmation: "check_in_boarding_pass_title_confirmation_pass",
  mix: "check_in_boarding_pass_title_flight_pass",
};

export const checkInPage = pageFor<"/check_in_boarding_pass">(
  ({ journeyId, data, journeyElements, boardingStatus }) => ({
    titleKey: titleKeyOf(boardingStatus, CHECK_IN_TITLES),
    response: data,
    journey: { id: journeyId, elements: journeyElements },
  }),
);
