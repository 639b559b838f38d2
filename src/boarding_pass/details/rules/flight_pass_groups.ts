import { computed } from "mobx";
import type { BoardingPassGroup } from "#/boarding_pass/stored/boarding_pass_records";
import { departureMoment, departureOfPass, isPastByThreeHours } from "#/boarding_pass/stored/departure_times";
import type {
  DspAvailabilityWindow,
  DspBoardingPassResponse,
} from "#/checkin/service/records/boarding_passes";
import { CheckInAcceptanceStatus, type CheckInJourneyElement } from "#/checkin/service/records/journeys";
import { parseApiDateTime } from "#/core/dates/date_texts";
import { type BoardingPassCardData, cardDataFromResponse, cardDataFromStored } from "./pass_card_data";

export interface PassengerPassItem {
  readonly journeyElementId: string;
  readonly leavesAt: Date | undefined;
  /** Put together when it is first looked at: most travellers are out of sight. It follows the language. */
  readonly card: BoardingPassCardData;
  readonly canSendByEmail: boolean;
}

function itemOf(
  journeyElementId = "",
  leavesAt: Date | undefined,
  makeCard: () => BoardingPassCardData,
  canSendByEmail: boolean,
): PassengerPassItem {
  const made = computed(makeCard);
  return {
    journeyElementId,
    leavesAt,
    get card() {
      return made.get();
    },
    canSendByEmail,
  };
}

/** The passes of one flight, of which there is at least one. */
export interface FlightPassGroup {
  /** Differs from that of each other group on the page. */
  readonly flightKey: string;
  readonly departureCode: string;
  readonly arrivalCode: string;
  readonly passengers: readonly PassengerPassItem[];
}

/** Where journey elements are known, only travellers who have been accepted, refused or put on standby stay. */
export const buildGroupsFromResponse = (
  response: DspBoardingPassResponse,
  journeyElements: readonly CheckInJourneyElement[] = [],
): FlightPassGroup[] =>
  (response.boardingPassesByFlight ?? []).flatMap(({ flight, boardingPasses = [] }, place) => {
    if (!flight) return [];
    const { departure, arrival, id = String(place) } = flight;
    const leavesAt = departureMoment(departure?.estimatedDateTime, departure?.dateTime);
    const passengers = boardingPasses.flatMap((pass): PassengerPassItem[] => {
      const element = journeyElements.find(
        ({ journeyElementId }) => journeyElementId === pass.journeyElementId,
      );
      const status = element?.checkInStatus ?? CheckInAcceptanceStatus.notAccepted;
      if (journeyElements.length && status === CheckInAcceptanceStatus.notAccepted) return [];
      const reasons = element?.acceptanceEligibility?.ineligibleReasons ?? [];
      const canSendByEmail =
        !reasons.some(({ printingInhibited }) => printingInhibited) &&
        isDeliveryWindowOpenNow(pass.deliveryMethods?.email) &&
        !isPastByThreeHours(parseApiDateTime(departure?.dateTime));
      const makeCard = () => cardDataFromResponse(response, flight, pass);
      return [itemOf(pass.journeyElementId, leavesAt, makeCard, canSendByEmail)];
    });
    return groupOf(id, departure?.airportCode, arrival?.airportCode, passengers);
  });

export const buildGroupsFromStored = (groups: readonly BoardingPassGroup[]): FlightPassGroup[] =>
  groups.flatMap(({ originCode, destinationCode, boardingPasses = [] }, place) => {
    const passengers = boardingPasses.map((pass) => {
      const leavesAt = departureOfPass(pass);
      const makeCard = () => cardDataFromStored(pass, originCode, destinationCode);
      return itemOf(pass.id, leavesAt, makeCard, !isPastByThreeHours(leavesAt));
    });
    return groupOf(String(place), originCode, destinationCode, passengers);
  });

const groupOf = (
  flightKey: string,
  departureCode = "",
  arrivalCode = "",
  passengers: readonly PassengerPassItem[],
): FlightPassGroup[] => (passengers.length ? [{ flightKey, departureCode, arrivalCode, passengers }] : []);

/** Whether one way of getting a boarding pass can be taken. */
export function isDeliveryWindowOpenNow({ start, end }: DspAvailabilityWindow = {}): boolean {
  const [opens, closes] = [parseApiDateTime(start), parseApiDateTime(end)];
  return (
    opens !== undefined &&
    closes !== undefined &&
    opens.getTime() < Date.now() &&
    Date.now() < closes.getTime()
  );
}
