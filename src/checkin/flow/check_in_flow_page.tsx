import { observer } from "mobx-react-lite";
import { ExtraServicesStepCtrl } from "#/checkin/extras/extra_services_step_ctrl";
import { CheckInJourneySelectionCtrl } from "#/checkin/journeys/check_in_journey_selection_ctrl";
import { useCtrl } from "#/toolkit/entry_context";
import type { Provide } from "#/toolkit/routes";
import { CheckInFlowCtrl } from "./check_in_flow_ctrl";
import { CheckInFlowFrame } from "./check_in_flow_frame";
import { PassengerHelpCtrl } from "./passenger_help_ctrl";
import { stepViews } from "./step_views";

export const provide: Provide<"/check_in_flow"> = (scope, { journeyId, checkInData, steps }) => {
  const request = scope.has(CheckInJourneySelectionCtrl)
    ? scope.find(CheckInJourneySelectionCtrl).request
    : {
        orderLocator: checkInData.journeyElements[0]?.orderId,
        lastName: checkInData.travelers[0]?.name?.lastName,
      };
  const help = () => scope.find(PassengerHelpCtrl);
  scope.provide(CheckInFlowCtrl, () => new CheckInFlowCtrl({ journeyId, steps, stepViews, help }));
  scope.provide(PassengerHelpCtrl, () => new PassengerHelpCtrl(scope.find(CheckInFlowCtrl), request));
  scope.provide(ExtraServicesStepCtrl, () => new ExtraServicesStepCtrl(scope.find(CheckInFlowCtrl)));
};

/** Checks in the travellers of a journey, step by step. */
export default observer(function CheckInFlowPage() {
  const flow = useCtrl(CheckInFlowCtrl);
  const { StepView, error } = flow;
  if (StepView) return <StepView />;
  return <CheckInFlowFrame loading={!error} error={error} onRetry={() => flow.loadFlow()} />;
});
