import { computed } from "mobx";
import type { BoardingPassGroup } from "#/boarding_pass/stored/boarding_pass_records";
import { departureMoment, departureOfPass, isPastByThreeHours } from "#/boarding_pass/stored/departure_times";
import {
  identityOfAnswered,
  identityOfStored,
  type PassIdentity,
} from "#/boarding_pass/stored/pass_identity";
import { isCancelled } from "#/boarding_pass/stored/passes_by_check_in";
import type {
  DspAvailabilityWindow,
  DspBoardingPassResponse,
  DspDeliveryMethods,
} from "#/checkin/service/records/boarding_passes";
import { CheckInAcceptanceStatus, type CheckInJourneyElement } from "#/checkin/service/records/journeys";
import { parseApiDateTime } from "#/core/dates/date_texts";
import { type BoardingPassCardData, cardDataFromResponse, cardDataFromStored } from "./pass_card_data";

export interface PassengerPassItem {
  readonly journeyElementId: string;
  readonly identity: PassIdentity;
  readonly leavesAt: Date | undefined;
  /**
   * What the card shows. It is put together when it is first looked at: most travellers are out of sight. It follows the
   * language.
   */
  readonly card: BoardingPassCardData;
  /** Other ways to get the pass. None for stored passes, and where the airline wants it not to be printed. */
  readonly deliveryMethods?: DspDeliveryMethods | undefined;
  /** The link of the PDF that a stored pass came with. */
  readonly downloadUrl?: string | undefined;
}

function itemOf(
  passenger: Omit<PassengerPassItem, "card">,
  makeCard: () => BoardingPassCardData,
): PassengerPassItem {
  const made = computed(makeCard);
  return {
    ...passenger,
    get card() {
      return made.get();
    },
  };
}

/** The passes of one flight, of which there is at least one. */
export interface FlightPassGroup {
  /** The key of the flight. It differs from that of each other group on the page. */
  readonly flightKey: string;
  /** The id of the flight, which only check-in knows. */
  readonly flightId?: string | undefined;
  readonly departureCode: string;
  readonly arrivalCode: string;
  readonly passengers: readonly PassengerPassItem[];
}

/**
 * The passes of an answer, flight by flight. Where journey elements are known, only travellers who have been accepted, refused
 * or put on standby stay.
 */
export const buildGroupsFromResponse = (
  response: DspBoardingPassResponse,
  journeyElements: readonly CheckInJourneyElement[] = [],
): FlightPassGroup[] =>
  (response.boardingPassesByFlight ?? []).flatMap(({ flight, boardingPasses = [] }, place) => {
    if (!flight || isCancelled(flight.status)) return [];
    const { departure, arrival, id = String(place) } = flight;
    const leavesAt = departureMoment(departure?.estimatedDateTime, departure?.dateTime);
    const passengers = boardingPasses.flatMap((pass): PassengerPassItem[] => {
      const element = journeyElements.find(
        ({ journeyElementId }) => journeyElementId === pass.journeyElementId,
      );
      const status = element?.checkInStatus ?? CheckInAcceptanceStatus.notAccepted;
      if (journeyElements.length && status === CheckInAcceptanceStatus.notAccepted) return [];
      const reasons = element?.acceptanceEligibility?.ineligibleReasons ?? [];
      const isPrintable = !reasons.some(({ printingInhibited }) => printingInhibited);
      const { journeyElementId = "", deliveryMethods } = pass;
      const passenger = {
        journeyElementId,
        identity: identityOfAnswered(response, flight, pass),
        leavesAt,
        ...(isPrintable && { deliveryMethods }),
      };
      return [itemOf(passenger, () => cardDataFromResponse(response, flight, pass))];
    });
    const keys = { flightKey: id, flightId: flight.id };
    return groupOf(keys, passengers, departure?.airportCode, arrival?.airportCode);
  });

export const buildGroupsFromStored = (groups: readonly BoardingPassGroup[]): FlightPassGroup[] =>
  groups.flatMap((group, place) => {
    const { originCode, destinationCode, boardingPasses = [] } = group;
    const passengers = boardingPasses.map((pass) => {
      const { id: journeyElementId = "", downloadUrl } = pass;
      const identity = identityOfStored(group, pass);
      const passenger = { journeyElementId, identity, leavesAt: departureOfPass(pass), downloadUrl };
      return itemOf(passenger, () => cardDataFromStored(pass, originCode, destinationCode));
    });
    return groupOf({ flightKey: String(place) }, passengers, originCode, destinationCode);
  });

const groupOf = (
  keys: Pick<FlightPassGroup, "flightKey" | "flightId">,
  passengers: readonly PassengerPassItem[],
  departureCode = "",
  arrivalCode = "",
): FlightPassGroup[] => (passengers.length ? [{ ...keys, departureCode, arrivalCode, passengers }] : []);

/** Whether a traveller can have the pass in this way now. One rule for all of them. */
export const isOffered = (
  way: "email" | "pdf" | "samsungWallet",
  { leavesAt, deliveryMethods }: PassengerPassItem,
  now?: number,
): boolean => !isPastByThreeHours(leavesAt, now) && isDeliveryWindowOpenNow(deliveryMethods?.[way], now);

/** Whether a way to get the pass is open now. Both ends of its window are as the airport's offset has them. */
export function isDeliveryWindowOpenNow(
  { start, end }: DspAvailabilityWindow = {},
  now = Date.now(),
): boolean {
  const [opens, closes] = [parseApiDateTime(start), parseApiDateTime(end)];
  return opens !== undefined && closes !== undefined && opens.getTime() < now && now < closes.getTime();
}
