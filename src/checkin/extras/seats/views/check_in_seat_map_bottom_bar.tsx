import { observer } from "mobx-react-lite";
import { CheckInSeatSelectionCtrl } from "#/checkin/extras/seats/check_in_seat_selection_ctrl";
import { StepButtons } from "#/checkin/extras/views/step_buttons";
import { useCtrl } from "#/toolkit/entry_context";
import { translate } from "#/toolkit/translations";

/** The ways to the flight before and after, and back to where people came from. */
export const CheckInSeatMapBottomBar = observer(function CheckInSeatMapBottomBar() {
  const selection = useCtrl(CheckInSeatSelectionCtrl);
  const { content, flightInSight, isLastFlight } = selection;
  const lastLabel =
    content.kind === "unavailable" || content.kind === "failed"
      ? "check_in_seat_selection_continue_button"
      : "check_in_seat_selection_confirm_button";
  return (
    <StepButtons
      previous={
        flightInSight > 0 && {
          label: translate("check_in_seat_selection_previous_button"),
          onPress: () => selection.showPreviousFlight(),
        }
      }
      next={{
        label: translate(isLastFlight ? lastLabel : "check_in_seat_selection_next_button"),
        onPress: content.kind === "loading" ? undefined : () => selection.goOn(),
      }}
    />
  );
});
