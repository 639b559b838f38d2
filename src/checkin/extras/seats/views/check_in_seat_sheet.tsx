import { observer } from "mobx-react-lite";
import { type CheckInChosenSeat, seatPriceText } from "#/checkin/extras/seats/check_in_seat_map_state";
import type { CheckInSeatTravellerEntry } from "#/checkin/extras/seats/rules/seat_flights";
import { displayName } from "#/checkin/journeys/rules/journey_people";
import { sitterWithInfant } from "#/core/people_names";
import { AppButton } from "#/design/base/buttons/app_button";
import { NoticeBox } from "#/design/base/notices/notice_box";
import { NoticeType } from "#/design/base/notices/notice_frame";
import { translate } from "#/toolkit/translations";
import { isExitSeat } from "#/travel/cabin/seat_kind";
import { SeatSheet, SeatSheetText } from "#/travel/cabin/seat_sheet";

interface Props {
  seat: CheckInChosenSeat;
  sitter: CheckInSeatTravellerEntry;
  onChoose: () => void;
}

/** What people should know of a seat before they choose it. */
export const CheckInSeatSheet = observer(function CheckInSeatSheet({ seat, sitter, onChoose }: Props) {
  const { seatNumber, seatCharacteristicsCodes, price } = seat;
  const isExit = isExitSeat(seat);
  const isUnfit = isExit && sitter.infant !== undefined;
  return (
    <SeatSheet
      name={sitterWithInfant(displayName(sitter.traveller), sitter.infant && displayName(sitter.infant))}
      seatNumber={seatNumber}
      price={seatPriceText(seat)}
      characteristicsCodes={seatCharacteristicsCodes}
      notices={
        <>
          {isUnfit && (
            <NoticeBox
              type={NoticeType.warning}
              message={translate("booking_seat_selection_exit_row_ineligibility_msg")}
            />
          )}
          {isExit && <Texts about="exit_row_eligibility" />}
          {price && <Texts about="chargeable" />}
        </>
      }
      actions={
        <AppButton
          label={translate(
            isExit ? "check_in_seat_selection_popup_ack_button" : "check_in_seat_selection_popup_button",
          )}
          width="100%"
          onPress={isUnfit ? undefined : onChoose}
        />
      }
    />
  );
});

const Texts = observer(function Texts({ about }: { about: "exit_row_eligibility" | "chargeable" }) {
  const key = `check_in_seat_selection_popup_${about}`;
  return <SeatSheetText heading={translate(`${key}_heading`)} text={translate(`${key}_desc`)} />;
});
