import { observer } from "mobx-react-lite";
import type { BoardingPassDetailsCtrl } from "#/boarding_pass/details/boarding_pass_details_ctrl";
import { PassDeliveries } from "#/boarding_pass/details/views/pass_deliveries";
import { SidePaddedBlock } from "#/boarding_pass/details/views/side_padded_block";
import type { ShownFlight } from "#/boarding_pass/live/rules/refreshed_flights";
import type { PassengerPassItem } from "#/boarding_pass/rules/flight_pass_groups";
import { NoticeFrame } from "#/design/base/notices/notice_frame";
import { PageDots } from "#/design/cards/carousels/page_dots";
import { translate } from "#/toolkit/translations";
import { BoardingPassFlipCard } from "./boarding_pass_flip_card";
import styles from "./boarding_pass_passenger_panel.module.css";
import { EndedPass } from "./ended_pass";

interface Props {
  passenger: PassengerPassItem;
  flight: ShownFlight;
  details: BoardingPassDetailsCtrl;
  /** How many travellers there are, and whose pass is in sight. */
  count: number;
  shown: number;
}

/** The pass of one traveller, with what can be done with it. */
export const BoardingPassPassengerPanel = observer(function BoardingPassPassengerPanel(panel: Props) {
  const { passenger, flight, details, count, shown } = panel;
  const { card } = passenger;
  const end = details.endOf(passenger);
  return (
    <article aria-label={card.fullName}>
      {end ? (
        <EndedPass card={card} end={end} isInSight={flight.passengers[shown] === passenger} />
      ) : (
        <BoardingPassFlipCard card={card} now={details.now} />
      )}
      {count > 1 && (
        <div className={styles.dots}>
          <PageDots
            currentIndex={shown}
            count={count}
            activeInnerColour="primary1.dark"
            activeOuterColour="primary1.exlight"
            inactiveColour="neutral2.dark"
          />
        </div>
      )}
      {/* Below the code, which a toast would cover. */}
      {details.lacksPasses && (
        <SidePaddedBlock>
          <NoticeFrame type="error">{translate("check_in_boarding_pass_dsp_fetch_error")}</NoticeFrame>
        </SidePaddedBlock>
      )}
      {!end && <PassDeliveries passenger={passenger} flight={flight} details={details} />}
    </article>
  );
});
