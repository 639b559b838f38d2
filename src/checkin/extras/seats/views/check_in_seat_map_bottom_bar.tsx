import { observer } from "mobx-react-lite";
import { CheckInSeatSelectionCtrl } from "#/checkin/extras/seats/check_in_seat_selection_ctrl";
import { StepButtons } from "#/checkin/extras/views/step_buttons";
import { useCtrl } from "#/toolkit/entry_context";
import { translate } from "#/toolkit/translations";

/** The ways to the flight before and after, and back to where people came from. */
export const CheckInSeatMapBottomBar = observer(function CheckInSeatMapBottomBar() {
  const selection = useCtrl(CheckInSeatSelectionCtrl);
  const { content, flightInSight, isLastFlight } = selection;
  const lastLabel = content.kind === "unavailable" || content.kind === "failed" ? "continue" : "confirm";
  const label = `check_in_seat_selection_${isLastFlight ? lastLabel : "next"}_button`;
  return (
    <StepButtons
      previous={
        flightInSight > 0 && {
          label: translate("check_in_seat_selection_previous_button"),
          onPress: () => selection.showPreviousFlight(),
        }
      }
      next={{
        label: translate(label),
        onPress: content.kind === "loading" ? undefined : () => selection.goOn(),
      }}
    />
  );
});
