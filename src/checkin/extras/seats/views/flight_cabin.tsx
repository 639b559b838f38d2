import { observer } from "mobx-react-lite";
import { type CheckInSeatMapState, seatPriceText } from "#/checkin/extras/seats/check_in_seat_map_state";
import styles from "#/checkin/extras/seats/check_in_seat_selection_page.module.css";
import { symbolOfFacility } from "#/checkin/extras/seats/rules/deck_legend";
import type { CheckInSeatTravellerEntry } from "#/checkin/extras/seats/rules/seat_flights";
import { joinFirstAndLastName } from "#/checkin/service/traveler_names";
import { capitalizeEachWord } from "#/design/base/texts/capital_letters";
import { showSheet } from "#/toolkit/panels";
import { translate } from "#/toolkit/translations";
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
        plan={seats.plan}
        sections={seats.sections}
        looks={seats.looks}
        symbolOfFacility={symbolOfFacility}
        onSeatTap={(seatNumber) => void openSeat(seatNumber)}
        label={seats.aircraftName}
      >
        <div className={styles.aircraft}>
          <h2>{`${seats.cabin === CabinClass.economy ? "ECONOMY" : "BUSINESS"}. ${seats.aircraftName}`}</h2>
          <DeckLegend items={seats.legend} />
        </div>
      </CabinDeck>
    </>
  );
});

interface SitterProps {
  seats: CheckInSeatMapState;
  place: number;
  /** Beside what the seat costs. */
  showsKind?: boolean;
}

const Sitter = observer(function Sitter({ seats, place, showsKind }: SitterProps) {
  const traveller = seats.travellers[place];
  if (!traveller) return null;
  const seat = seats.chosenSeats.get(traveller.id);
  const details = seat && [showsKind && seats.kindLabel(seat), seat.isOnDeck && seatPriceText(seat.price)];
  return (
    <SitterCard
      name={nameWithInfant(traveller)}
      seatNumber={seat?.seatNumber}
      details={details?.filter(Boolean).join(". ") ?? ""}
    />
  );
});

/** "Ada Marlow (with infant Kit Marlow)" */
function nameWithInfant({ traveller, infant }: CheckInSeatTravellerEntry): string {
  const nameOf = ({ name = {} }: typeof traveller) => joinFirstAndLastName(name);
  const carried = infant && ` (${translate("check_in_seat_selection_with_infant")} ${nameOf(infant)})`;
  return capitalizeEachWord(`${nameOf(traveller)}${carried ?? ""}`);
}
