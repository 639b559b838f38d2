import { observer } from "mobx-react-lite";
import { type CheckInSeatMapState, seatPriceText } from "#/checkin/extras/seats/check_in_seat_map_state";
import styles from "#/checkin/extras/seats/check_in_seat_selection_page.module.css";
import { symbolOfFacility } from "#/checkin/extras/seats/rules/deck_legend";
import { tellingName } from "#/checkin/service/traveller_names";
import { sitterWithInfant } from "#/core/people_names";
import { ownText } from "#/toolkit/own_text";
import { showSheet } from "#/toolkit/panels";
import { CabinDeck } from "#/travel/cabin/cabin_deck";
import { DeckLegend } from "#/travel/cabin/deck_legend";
import { SeatSymbols } from "#/travel/cabin/seat_symbols";
import { SitterCard } from "#/travel/cabin/sitter_card";
import { SitterListSheet } from "#/travel/cabin/sitter_list_sheet";
import { SitterStrip } from "#/travel/cabin/sitter_strip";
import { CabinClass } from "#/travel/lists/cabins";
import { CheckInSeatSheet } from "./check_in_seat_sheet";

/** The travellers of a flight and its cabin, in which they choose. */
export const FlightCabin = observer(function FlightCabin({ seats }: { seats: CheckInSeatMapState }) {
  const openSeat = async (seatNumber: string) => {
    const tapped = seats.seatToShow(seatNumber);
    if (!tapped) return;
    const isChosen = await showSheet<boolean>((close) => (
      <CheckInSeatSheet {...tapped} onChoose={() => close(true)} />
    ));
    if (isChosen) seats.chooseSeat(tapped.seat);
  };
  const showAll = () =>
    showSheet(() => (
      <SitterListSheet
        travellers={seats.travellers}
        drawCard={(place) => <Sitter seats={seats} place={place} showsKind />}
      />
    ));
  return (
    <>
      <SeatSymbols />
      <SitterStrip
        seats={seats}
        drawCard={(place) => <Sitter seats={seats} place={place} />}
        onExpand={showAll}
      />
      <CabinDeck
        seats={seats}
        symbolOfFacility={symbolOfFacility}
        onSeatTap={(seatNumber) => void openSeat(seatNumber)}
      >
        <div className={styles.aircraft}>
          <h2>
            {seats.cabin === CabinClass.economy
              ? ownText`ECONOMY. ${seats.aircraftName}`
              : ownText`BUSINESS. ${seats.aircraftName}`}
          </h2>
          <DeckLegend items={seats.legend} />
        </div>
      </CabinDeck>
    </>
  );
});

interface SitterProps {
  seats: CheckInSeatMapState;
  place: number;
  /** Whether the kind of the seat stands beside what it costs. */
  showsKind?: boolean;
}

const Sitter = observer(function Sitter({ seats, place, showsKind }: SitterProps) {
  const sitter = seats.travellers[place];
  if (!sitter) return null;
  const { id, traveller, infant } = sitter;
  const seat = seats.chosenSeats.get(id);
  const details = seat && [showsKind && seats.kindLabel(seat), seat.isOnDeck && seatPriceText(seat)];
  return (
    <SitterCard
      name={sitterWithInfant(tellingName(traveller), infant && tellingName(infant))}
      seatNumber={seat?.seatNumber}
      details={details?.filter(Boolean).join(". ") ?? ""}
    />
  );
});
