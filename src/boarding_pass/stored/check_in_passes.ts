import type {
  DspBoardingPass,
  DspBoardingPassFlight,
  DspBoardingPassResponse,
  DspFlightPoint,
} from "#/checkin/service/records/boarding_passes";
import { parseApiDateTime } from "#/core/dates/date_texts";
import { flightNumberText } from "#/travel/flights/flight_texts";
import type { BoardingPassCard, BoardingPassGroup, BoardingPassTabList } from "./boarding_pass_records";
import { journeyWayIn } from "./pass_identity";
import { isCancelled } from "./passes_by_check_in";

/** What check-in has answered, as the phone keeps it. The links of PDFs are those of journey elements. */
export const toBoardingPassTabList = (
  response: DspBoardingPassResponse,
  downloadLinks?: ReadonlyMap<string, string>,
): BoardingPassTabList => ({
  boardingPassesTabList: response.boardingPassesByFlight?.map(
    ({ flight, boardingPasses }): BoardingPassGroup => ({
      originCode: flight?.departure?.airportCode,
      destinationCode: flight?.arrival?.airportCode,
      operatedBy: flight?.flightDesignator?.operating?.airlineName,
      pnr: response.orderId,
      boardingPasses: boardingPasses
        ?.filter(({ documentType }) => documentType === "boardingPass" && !isCancelled(flight?.status))
        .map((pass) => ({
          ...toBoardingPassCard(response, flight, pass),
          downloadUrl: downloadLinks?.get(pass.journeyElementId ?? ""),
        })),
    }),
  ),
});

export function toBoardingPassCard(
  response: DspBoardingPassResponse,
  { departure, arrival, flightDesignator }: DspBoardingPassFlight = {},
  pass: DspBoardingPass,
): BoardingPassCard {
  const { orderId, travellers } = response;
  const { operating, marketing } = flightDesignator ?? {};
  const { name, frequentFlyer, passengerTypeCode } = travellers?.[pass.travelerId ?? ""] ?? {};
  return {
    id: pass.journeyElementId,
    header: {
      departureAirportCode: departure?.airportCode,
      departureTerminal: departure?.terminal,
      arrivalAirportCode: arrival?.airportCode,
      arrivalTerminal: arrival?.terminal,
      flightNumber: flightNumberText(operating),
      bookedFlightNumber: flightNumberText(marketing) || undefined,
    },
    body: {
      departureDateTime: clockText(departure?.estimatedDateTime) || clockText(departure?.dateTime),
      arrivalDateTime: arrival?.estimatedDateTime || arrival?.dateTime,
      baggageDropClosingTime: pass.baggageDropClosingDateTime,
      gate: pass.boardingGate,
      boardingTime: pass.boardingDateTime,
      operatingAirlineCode: operating?.airlineCode,
    },
    bodyAdditional: {
      recloc: orderId,
      eticket: pass.eTicketNumber,
      sequence: pass.sequenceNumber,
      frequentFlyerNumber: frequentFlyer?.cardNumber,
      companyCode: frequentFlyer?.companyCode,
      frequentFlyerTierLevel: frequentFlyer?.tier,
      journeyWay: journeyWayIn(response),
      legs: [
        {
          departure: placeOf(departure),
          arrival: placeOf(arrival),
          boardingDateTime: pass.boardingDateTime,
          boardingGate: pass.boardingGate,
          seat: { cabin: pass.cabin, isInfantOnSeat: pass.isInfantOnSeat, seatNumber: pass.seatNumber },
        },
      ],
    },
    footer: {
      passenger: { id: pass.travelerId, names: [{ ...name }], passengerTypeCode },
      seat: pass.seatNumber,
      zone: pass.zone,
      qrCode: pass.barcodeStream,
      services: pass.services?.map(({ code, comment }) => ({ code, comment })),
    },
    cabinTag: pass.cabin,
    isBoardingPassInhibited: (pass.result ?? "inhibited") === "inhibited",
    isConfirmationPass: pass.documentType === "confirmation",
  };
}

const placeOf = ({
  airportCode,
  airportName,
  cityCode,
  cityName,
  countryCode,
  dateTime,
  estimatedDateTime,
  terminal,
}: DspFlightPoint = {}) => ({
  dateTime,
  locationCode: airportCode,
  terminal,
  location: { airportName, cityCode, cityName, countryCode },
  dateTimeConsideringTimezone: dateTime,
  estimatedDateTimeConsideringTimezone: estimatedDateTime,
});

/** A time as the clock at the airport shows it. In this form, the order of texts is that of the times. */
function clockText(dateTime: string | undefined): string {
  const time = parseApiDateTime(dateTime, { stripZone: true });
  return time ? `${time.toISOString().slice(0, 19)}.000` : "";
}
