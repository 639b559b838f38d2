import { observer } from "mobx-react-lite";
import { useEffect, useRef } from "react";
import type { BookingSeatMapState } from "#/booking/seatmap/booking_seat_map_state";
import { BookingSeatSelectionCtrl } from "#/booking/seatmap/booking_seat_selection_ctrl";
import { confirmClearSelection } from "#/booking/seatmap/seat_questions";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { useCtrl } from "#/toolkit/entry_context";
import { showSheet } from "#/toolkit/panels";
import { translate } from "#/toolkit/translations";
import { afterPicture } from "#/toolkit/use_first_picture";
import { BookingTravellerCard } from "./booking_traveller_card";
import { BookingPassengerListSheet } from "./passenger_list_sheet";
import styles from "./passenger_strip.module.css";

/** Everybody who needs a seat. A tap chooses for whom the deck is drawn. */
export const BookingPassengerStrip = observer(function BookingPassengerStrip({
  seats,
}: {
  seats: BookingSeatMapState;
}) {
  const { trackTap } = useCtrl(BookingSeatSelectionCtrl);
  const clear = async () => {
    if (!(await confirmClearSelection())) return;
    trackTap("clear");
    seats.clearAllChosenSeats();
  };
  const title = translate("check_in_seat_selection_passengers_popup_title");
  return (
    <section className={styles.strip} aria-label={title}>
      <div className={styles.top}>
        <h2>{title}</h2>
        {seats.chosenSeats.size > 0 && (
          <TapArea onTap={clear}>
            <span className={styles.clear}>{translate("booking_clear_selection")}</span>
          </TapArea>
        )}
      </div>
      <ul className={styles.list}>
        {seats.travellers.map((traveller, place) => (
          <Card key={traveller.id} seats={seats} place={place} />
        ))}
      </ul>
      <div className={styles.handle}>
        <TapArea
          label="Expand pax list bottom sheet"
          onTap={() => showSheet(() => <BookingPassengerListSheet seats={seats} />)}
        >
          <span className={styles.tab}>
            <AppSvgIcon name="chevron_down_2" size={14} color="primary1.base" />
          </span>
        </TapArea>
      </div>
    </section>
  );
});

/** Only those two are drawn again for which something has changed. */
const Card = observer(function Card({ seats, place }: { seats: BookingSeatMapState; place: number }) {
  const card = useRef<HTMLLIElement>(null);
  const isSelected = seats.selectedTraveller === place;
  const wasSelected = useRef(isSelected);
  useEffect(() => {
    const isNew = isSelected && !wasSelected.current;
    wasSelected.current = isSelected;
    const showCard = () => card.current?.scrollIntoView({ block: "nearest", inline: "nearest" });
    return isNew ? afterPicture(showCard) : undefined;
  }, [isSelected]);
  const traveller = seats.travellers[place];
  const select = () => {
    seats.selectedTraveller = place;
  };
  return (
    traveller && (
      <li ref={card}>
        <button type="button" className={styles.card} aria-pressed={isSelected} onClick={select}>
          <BookingTravellerCard seats={seats} traveller={traveller} />
        </button>
      </li>
    )
  );
});
