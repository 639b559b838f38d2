import type { CheckInIneligibleReason, CheckInJourney } from "#/checkin/service/records/journeys";
import type { NoticeType } from "#/design/base/notices/notice_frame";
import { hasTranslation, translateOrFallback } from "#/design/base/texts/translation_helpers";
import { type TextParameters, translate } from "#/toolkit/translations";
import { isCancelledFlight, isRailFlight, placeName } from "./flight_facts";
import { type CheckInJourneyItem, hasStatus } from "./journey_items";
import { answerIn, hasUnpaidFor, type JourneyBoardingState, type JourneyUnpaidState } from "./journey_states";
import { isPartnerCode, isPartnerJourney } from "./journey_window";

/** Cities: of the part by air, and of the part by train. */
export interface RailSegmentInfo {
  readonly hasCheckedIn: boolean;
  readonly flight: TextParameters;
  readonly train: TextParameters;
}

/** What the messages of a journey depend on. */
export interface JourneyMessageInputs {
  /** The routes of flights that won't go: "LHR - SIN". */
  readonly cancelled: readonly string[];
  readonly ruleBlocked: boolean;
  readonly standBy: boolean;
  /** On how many flights people aren't checked in yet: "First", or a number. */
  readonly partialText: string | undefined;
  readonly railSegments: RailSegmentInfo | undefined;
  /** The code of whoever flies first, if that airline has a check-in of its own. */
  readonly airlinePrefix: string | undefined;
  readonly hasRedirection: boolean;
  readonly hasUnpaid: boolean;
  readonly hasUndeliveredBoardingPass: boolean;
}

export function messageInputs(
  { journey, checkedIn }: CheckInJourneyItem,
  unpaid: JourneyUnpaidState | undefined,
  boarding: JourneyBoardingState | undefined,
): JourneyMessageInputs {
  const documents = answerIn(boarding);
  const [first] = journey.flights;
  return {
    cancelled: journey.flights
      .filter(isCancelledFlight)
      .map(({ departure, arrival }) => `${departure?.airportCode ?? ""} - ${arrival?.airportCode ?? ""}`),
    ruleBlocked: journey.isCheckInRuleBlocked === true,
    standBy: hasStatus(journey.journeyElements, "standBy"),
    partialText: partialText(checkedIn),
    railSegments: railSegments(journey, checkedIn.length > 0),
    airlinePrefix: isPartnerJourney(journey) && first?.id ? first.id.slice(0, 2) : undefined,
    hasRedirection: Boolean(journey.deeplinkRedirectionUrl),
    hasUnpaid: hasUnpaidFor(unpaid, checkedIn),
    hasUndeliveredBoardingPass: documents !== undefined && documents !== "boardingPass",
  };
}

/** On how many flights people aren't checked in yet. Nothing as soon as one of them is checked in for the whole way. */
function partialText(checkedIn: CheckInJourneyItem["checkedIn"]): string | undefined {
  const counts = checkedIn.map(
    ({ journeyElements }) =>
      journeyElements.filter(({ checkInStatus }) => checkInStatus === "notAccepted").length,
  );
  if (!counts.length || counts.includes(0)) return undefined;
  const most = Math.max(...counts);
  return most === 1 ? translate("ordinal_1") : String(most);
}

function railSegments({ flights }: CheckInJourney, hasCheckedIn: boolean): RailSegmentInfo | undefined {
  const train = flights.find(isRailFlight);
  const others = flights.filter((flight) => !isRailFlight(flight));
  if (!train) return undefined;
  return {
    hasCheckedIn,
    flight: { from: placeName(others[0]?.departure), to: placeName(others.at(-1)?.arrival) },
    train: { from: placeName(train.departure), to: placeName(train.arrival) },
  };
}

/** One notice above the card of a journey. */
export interface JourneyMessage {
  readonly type: NoticeType;
  readonly title?: string | undefined;
  readonly text?: string | undefined;
  readonly bullets?: readonly string[];
  /** A title with "@here" in it, for the link to the check-in of the trains. */
  readonly linkedTitle?: string;
  readonly linkedBullet?: string;
  /** The names by which the airline's reports know the message, each with the key of its text. */
  readonly tracked?: Readonly<Record<string, string>>;
}

const MESSAGE = "check_in_journey_msg";
const IMPORTANT = "check_in_journey_important";

export function buildJourneyMessages(
  inputs: JourneyMessageInputs,
  reasons: readonly CheckInIneligibleReason[],
  airlineName: (code: string) => string,
): readonly JourneyMessage[] {
  const { railSegments: rail, partialText: partial, airlinePrefix } = inputs;
  if (inputs.cancelled.length) return [cancelledMessage(inputs.cancelled)];
  if (inputs.ruleBlocked) {
    const key = `${MESSAGE}_is_check_in_rule_blocked`;
    return [{ type: "error", text: translate(key), tracked: { CheckInRuleBlocked: key } }];
  }
  const messages: JourneyMessage[] = [];
  if (inputs.standBy)
    messages.push({
      type: "error",
      title: translate(`${MESSAGE}_standby_title`),
      text: translate(`${MESSAGE}_standby_desc`),
      tracked: { StandBy: `${MESSAGE}_standby_desc` },
    });
  if (partial && !rail?.hasCheckedIn)
    messages.push({
      type: "error",
      title: translate(`${MESSAGE}_partial_title`, { airline: partial }),
      text: translate(`${MESSAGE}_partial_desc`),
      tracked: { PartialCheckIn: `${MESSAGE}_partial_desc` },
    });
  if (rail) messages.push(railMessage(rail));
  else if (airlinePrefix) messages.push(partnerMessage(airlineName(airlinePrefix), inputs.hasRedirection));
  messages.push(...reasons.filter(isTold).map(reasonMessage));
  const important = importantMessage(inputs);
  return important ? [...messages, important] : messages;
}

/** Says that flights are cancelled, in the words of My Trips. At the airport, nobody could check in either. */
const cancelledMessage = (routes: readonly string[]): JourneyMessage => ({
  type: "error",
  title: translate(routes.length === 1 ? "my_trips_cancelled_revamp" : "my_trips_cancelled_revamp_plural", {
    departureArrival: routes.join(", "),
  }),
  text: translate("my_trips_changes_manage_booking"),
});

const railMessage = ({ hasCheckedIn, flight, train }: RailSegmentInfo): JourneyMessage =>
  hasCheckedIn
    ? {
        type: "warning",
        title: translate(`${MESSAGE}_partial_train_title`),
        bullets: [
          translate(`${MESSAGE}_partial_train_desc_flight`, flight),
          translate(`${MESSAGE}_partial_train_desc_boarding_pass`),
        ],
        linkedBullet: translate(`${MESSAGE}_partial_train_desc`, train),
      }
    : {
        type: "info",
        linkedTitle: translate(`${MESSAGE}_train_title`),
        text: translate(`${MESSAGE}_train_desc`),
      };

const partnerMessage = (airline: string, hasRedirection: boolean): JourneyMessage => ({
  type: "info",
  title: airline
    ? translate("dsp_error_title_600005_600006", { airline })
    : translate("dsp_error_title_600005_600006_other_airlines"),
  text: translate(
    hasRedirection ? "dsp_error_desc_600005_600006" : "dsp_error_desc_60005_600006_no_redirection",
  ),
});

/** Whether people read a reason. Flights of partners have a message of their own. */
const isTold = ({ showNotification, code }: CheckInIneligibleReason): boolean =>
  showNotification === true && !isPartnerCode(code);

function reasonMessage({ code, severity }: CheckInIneligibleReason): JourneyMessage {
  const kind = severity?.toLowerCase();
  const title = `dsp_error_title_${code}`;
  const unknown = translate("check_in_journey_msg_other_reason");
  return {
    type: kind === "info" || kind === "warning" ? kind : "error",
    title: hasTranslation(title) ? translate(title) : undefined,
    text: `${translateOrFallback(`dsp_error_desc_${code}`, unknown)} ${translate("dsp_error_code", { code })}`,
  };
}

function importantMessage(inputs: JourneyMessageInputs): JourneyMessage | undefined {
  const tracked: Record<string, string> = {};
  if (inputs.hasUnpaid) tracked.HasUnpaidItem = `${IMPORTANT}_unpaid`;
  if (inputs.hasUndeliveredBoardingPass) tracked.UnableToDeliverBP = `${IMPORTANT}_boarding_pass`;
  const bullets = Object.values(tracked).map((key) => translate(key));
  if (!bullets.length) return undefined;
  return {
    type: "warning",
    title: translate(`${IMPORTANT}_title`, { count: bullets.length }),
    bullets,
    tracked,
  };
}
