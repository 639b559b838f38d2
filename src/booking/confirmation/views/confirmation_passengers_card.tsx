import { observer } from "mobx-react-lite";
import { BookingConfirmationCtrl } from "#/booking/confirmation/booking_confirmation_ctrl";
import { useCtrl } from "#/toolkit/entry_context";
import { translate } from "#/toolkit/translations";
import { TravellerRow } from "#/travel/travellers/traveller_row";
import styles from "./confirmation_passengers_card.module.css";

/** Everybody who flies, with their tickets. */
export const ConfirmationPassengersCard = observer(function ConfirmationPassengersCard() {
  const { passengers } = useCtrl(BookingConfirmationCtrl);
  return passengers.map(({ id, ticket, frequentFlyerCard, ...texts }, place) => (
    <TravellerRow key={id} place={place} {...texts}>
      {ticket && (
        <span className={styles.number}>
          {translate("booking_confirmation_e_ticket_number")} <b>{ticket}</b>
        </span>
      )}
      {frequentFlyerCard && (
        <span className={styles.number}>
          {translate("booking_confirmation_frequent_flyer_program")} <b>{frequentFlyerCard}</b>
        </span>
      )}
    </TravellerRow>
  ));
});
