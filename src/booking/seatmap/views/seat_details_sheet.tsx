import { observer } from "mobx-react-lite";
import { useState } from "react";
import type { BookingSeatMapState } from "#/booking/seatmap/booking_seat_map_state";
import type { BookingChosenSeat } from "#/booking/seatmap/rules/seat_changes";
import type { BookingSeatTravellerEntry } from "#/booking/seatmap/rules/seat_flights";
import { isPriced } from "#/booking/seatmap/rules/seat_kinds";
import { fullNameOf, sitterWithInfant } from "#/core/people_names";
import { AppButton } from "#/design/base/buttons/app_button";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { NoticeBox } from "#/design/base/notices/notice_box";
import { NoticeType } from "#/design/base/notices/notice_frame";
import { CheckRow } from "#/design/forms/fields/check_row";
import { translate } from "#/toolkit/translations";
import { isExitSeat } from "#/travel/cabin/seat_kind";
import type { TappedSeat } from "#/travel/cabin/seat_map_state";
import { SeatSheet, SeatSheetText } from "#/travel/cabin/seat_sheet";
import { numbered } from "#/travel/travellers/same_names";
import styles from "./seat_price.module.css";

interface Props {
  seats: BookingSeatMapState;
  tapped: TappedSeat<BookingSeatTravellerEntry, BookingChosenSeat>;
  /** Takes the seat for people, or gives it back if it is theirs. */
  applySeatChoice: () => void;
}

export const SeatDetailsSheet = observer(function SeatDetailsSheet({
  seats,
  tapped,
  applySeatChoice,
}: Props) {
  const { seat, sitter } = tapped;
  return (
    <SeatSheet
      name={nameOf(sitter)}
      seatNumber={seat.seatNumber}
      price={<SeatPrice seats={seats} tapped={tapped} />}
      characteristicsCodes={seat.seatCharacteristicsCodes ?? []}
      notices={<Notices {...tapped} />}
      actions={<Actions tapped={tapped} applySeatChoice={applySeatChoice} />}
    />
  );
});

/** The name of a traveller, as in "Ms Ada Jane Marsh (with infant Tom)". */
const nameOf = ({ traveller, number, infant }: BookingSeatTravellerEntry): string =>
  sitterWithInfant(numbered(fullNameOf(traveller.name), number), infant && (infant.name?.firstName ?? ""));

const SeatPrice = observer(function SeatPrice({ seats, tapped }: Pick<Props, "seats" | "tapped">) {
  const { price, selectedPackServiceId } = tapped.seat;
  const isReduced = !selectedPackServiceId && isPriced(price) && price?.discount;
  return (
    <>
      {isReduced && (
        <>
          <s className={styles.before}>
            {seats.amountText(price.original?.amount, price.original?.currencyCode)}
          </s>{" "}
        </>
      )}
      {seats.priceText(tapped.seat)}
    </>
  );
});

const Notices = observer(function Notices({ seat, sitter, isChosen }: Props["tapped"]) {
  const isNew = !isChosen;
  const isExit = isExitSeat(seat);
  const priceTexts = isPriced(seat.price)
    ? "check_in_seat_selection_popup_chargeable"
    : "booking_seat_selection_popup_foc";
  return (
    <>
      {isExit && sitter.infant && isNew && (
        <NoticeBox
          type={NoticeType.warning}
          message={translate("booking_seat_selection_exit_row_ineligibility_msg")}
        />
      )}
      {seat.seatCharacteristicsCodes?.includes("1W") && (
        <NoticeBox type={NoticeType.info} message={translate("booking_seat_selection_windowless_seat_msg")} />
      )}
      {isExit && isNew && (
        <SeatSheetText
          heading={translate("check_in_seat_selection_popup_exit_row_eligibility_heading")}
          text={translate("booking_seat_selection_popup_exit_row_eligibility_desc")}
        />
      )}
      {!seat.selectedPackServiceId && (
        <SeatSheetText heading={translate(`${priceTexts}_heading`)} text={translate(`${priceTexts}_desc`)} />
      )}
    </>
  );
});

const Actions = observer(function Actions({
  tapped,
  applySeatChoice,
}: Pick<Props, "tapped" | "applySeatChoice">) {
  const { seat, isChosen, sitter } = tapped;
  const isExit = isExitSeat(seat);
  const [isAcknowledged, setAcknowledged] = useState(false);
  if (isChosen)
    return (
      <AppSecondaryButton
        label={translate("booking_seat_selection_remove_seat_button")}
        labelStyle={{ type: "b2", color: "semantic4.base" }}
        borderColor="semantic4.base"
        width="100%"
        onPress={applySeatChoice}
      />
    );
  if (!isExit || sitter.infant)
    return (
      <AppButton
        label={translate("check_in_seat_selection_popup_button")}
        width="100%"
        onPress={isExit ? undefined : applySeatChoice}
      />
    );
  return (
    <>
      <CheckRow
        value={isAcknowledged}
        onChanged={setAcknowledged}
        label={translate("booking_seat_selection_popup_exit_row_seat_tnc_acceptance_msg")}
      />
      <AppButton
        label={translate("check_in_seat_selection_popup_ack_button")}
        width="100%"
        onPress={isAcknowledged ? applySeatChoice : undefined}
      />
    </>
  );
});
