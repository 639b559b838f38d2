import type { BoardingPassCard } from "#/boarding_pass/stored/boarding_pass_records";
import { toBoardingPassCard } from "#/boarding_pass/stored/check_in_passes";
import type {
  DspBoardingPass,
  DspBoardingPassFlight,
  DspBoardingPassResponse,
} from "#/checkin/service/records/boarding_passes";
import { titledName } from "#/checkin/service/traveller_names";
import { capitalize } from "#/core/capital_letters";
import { formatDateWithPattern, parseApiDateTime } from "#/core/dates/date_texts";
import { parseHexColor } from "#/design/base/tokens/color_tokens";
import { translate } from "#/toolkit/translations";
import { boardingText } from "#/travel/flights/flight_texts";
import { CabinClass, cabinKindOfBookingClass, cabins } from "#/travel/lists/cabins";
import { isLounge } from "#/travel/lists/lounges";
import { passHeaderColor } from "./pass_tiers";

/** What a card shows of a pass, and what the airline knows it by. */
export interface BoardingPassCardData {
  /** The booking reference. */
  readonly orderId: string;
  readonly eTicketNumber: string;
  readonly sequenceNumber: string | undefined;
  readonly firstName: string;
  readonly lastName: string;
  readonly fullName: string;
  /** The programme with the number. */
  readonly frequentFlyerLine: string;
  readonly frequentFlyerNumber: string | undefined;
  readonly tier: string;
  readonly flightNumber: string | undefined;
  readonly departureCode: string;
  readonly departureCity: string;
  readonly arrivalCode: string;
  readonly arrivalCity: string;
  /** Date and times as the clock at the airport shows them. */
  readonly departureDateText: string;
  readonly departureTime: string;
  readonly boardingTime: string;
  /** The moment of boarding itself, to be compared with now. */
  readonly boardsAt: Date | undefined;
  /** The seat, or "INF" for an infant, who has none. */
  readonly seatText: string | undefined;
  readonly classLabel: string;
  readonly zone: string | undefined;
  readonly terminal: string | undefined;
  readonly gate: string | undefined;
  /** The text that is scanned at the gate. */
  readonly barcode: string;
  readonly serviceCodes: readonly string[];
  readonly loungeEligible: boolean;
  readonly headerColour: string;
  readonly pdfFileName: string;
  /** The text for the fast track. Only passes that come from check-in have this and the following. */
  readonly fastTrackText?: string | undefined;
  /** Why there is no code to be scanned. */
  readonly inhibitedText?: string | undefined;
  /** The picture of the express lane, for those who may take it. */
  readonly expressLaneLogo?: string | undefined;
}

export function cardDataFromStored(
  card: BoardingPassCard,
  departureCode = "",
  arrivalCode = "",
): BoardingPassCardData {
  const { header, body, footer, bodyAdditional: details } = card;
  const [leg] = details?.legs ?? [];
  const [name] = footer?.passenger?.names ?? [];
  const { firstName = "", lastName = "" } = name ?? {};
  const { cabin = "", isInfantOnSeat, seatNumber } = leg?.seat ?? {};
  const cabinKind = cabinKindOfBookingClass(cabin);
  const tier = details?.frequentFlyerTierLevel;
  const departure = parseApiDateTime(body?.departureDateTime, { stripZone: true });
  const serviceCodes = (footer?.services ?? []).flatMap(({ code }) => code ?? []);
  return {
    orderId: details?.recloc ?? "",
    eTicketNumber: details?.eticket ?? "",
    sequenceNumber: details?.sequence,
    firstName,
    lastName,
    fullName: titledName({ id: footer?.passenger?.id, name }),
    frequentFlyerLine: [details?.companyCode, details?.frequentFlyerNumber].filter(Boolean).join(" "),
    frequentFlyerNumber: details?.frequentFlyerNumber,
    tier: capitalize(tier ?? ""),
    flightNumber: header?.bookedFlightNumber || header?.flightNumber,
    departureCode,
    departureCity: leg?.departure?.location?.cityName ?? "",
    arrivalCode,
    arrivalCity: leg?.arrival?.location?.cityName ?? "",
    departureDateText: formatDateWithPattern(departure, "EEE, dd MMM yyyy"),
    departureTime: formatDateWithPattern(departure, "HH:mm"),
    boardingTime: boardingText(body?.boardingTime, body?.departureDateTime),
    boardsAt: parseApiDateTime(body?.boardingTime),
    seatText: isInfantOnSeat ? "INF" : seatNumber,
    classLabel: cabinKind
      ? translate(`boarding_pass_card_seat_${cabins[cabinKind].name}`)
      : capitalize(cabin.trim()),
    zone: footer?.zone,
    terminal: header?.departureTerminal,
    gate: body?.gate,
    barcode: footer?.qrCode ?? "",
    serviceCodes,
    loungeEligible:
      cabinKind === CabinClass.business ||
      cabinKind === CabinClass.businessSuite ||
      serviceCodes.some(isLounge),
    headerColour: passHeaderColor(tier, cabinKind),
    pdfFileName: pdfFileNameOf(details?.eticket, firstName),
  };
}

/** What a card shows of a pass from check-in, which tells more than is stored. */
export function cardDataFromResponse(
  response: DspBoardingPassResponse,
  flight: DspBoardingPassFlight,
  pass: DspBoardingPass,
): BoardingPassCardData {
  const { header, lounge, documentType } = pass;
  const stored = toBoardingPassCard(response, flight, pass);
  const card = cardDataFromStored(stored, flight.departure?.airportCode, flight.arrival?.airportCode);
  return {
    ...card,
    fastTrackText: lounge?.isFastTrack ? lounge.fastTrackText : undefined,
    inhibitedText: documentType === "boardingPass" ? undefined : translate("boarding_pass_inhibited_error"),
    expressLaneLogo: header?.isExpressLane ? header.logoUrl?.expressLane : undefined,
    headerColour: header?.backgroundColor ? parseHexColor(header.backgroundColor) : card.headerColour,
  };
}

function pdfFileNameOf(eTicketNumber: string | undefined, firstName: string): string {
  const name = firstName.replaceAll(" ", "");
  return eTicketNumber && name ? `${eTicketNumber}${name}.pdf` : "boardingpass.pdf";
}

/** Hides all of a card's number but the last four characters. */
export const maskCardNumber = (text: string): string =>
  text.slice(0, -4).replace(/./gs, "*") + text.slice(-4);
