import { observer } from "mobx-react-lite";
import type { BookingSeatMapState } from "#/booking/seatmap/booking_seat_map_state";
import { BottomSheetPanel, SheetHandle } from "#/design/base/panels/bottom_sheet_panel";
import { useTitleId } from "#/toolkit/entry_context";
import { translate } from "#/toolkit/translations";
import { BookingTravellerCard } from "./booking_traveller_card";
import styles from "./passenger_list_sheet.module.css";
import { SeatTotal } from "./seat_total";

/** Who sits where, at a glance. */
export const BookingPassengerListSheet = observer(function BookingPassengerListSheet({
  seats,
}: {
  seats: BookingSeatMapState;
}) {
  return (
    <BottomSheetPanel header={<SheetHandle />} fillContent={false} contentPadding={0}>
      <h2 id={useTitleId()} className={styles.title}>
        {translate("check_in_seat_selection_passengers_popup_title")}
      </h2>
      <ul className={styles.list}>
        {seats.travellers.map((traveller) => (
          <li key={traveller.id}>
            <BookingTravellerCard seats={seats} traveller={traveller} />
          </li>
        ))}
      </ul>
      <div className={styles.total}>
        <SeatTotal seats={seats} />
      </div>
    </BottomSheetPanel>
  );
});
