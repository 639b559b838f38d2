import { observer } from "mobx-react-lite";
import { CheckInJourneySelectionCtrl } from "#/checkin/journeys/check_in_journey_selection_ctrl";
import { isCancelledFlight, isRailFlight, placeName } from "#/checkin/journeys/rules/flight_facts";
import type { CheckInJourneyItem } from "#/checkin/journeys/rules/journey_items";
import {
  checkInWindowText,
  hasWindowOpened,
  isPartnerJourney,
  windowState,
} from "#/checkin/journeys/rules/journey_window";
import { FailureNotice } from "#/checkin/service/failure_notice";
import type { CheckInJourney } from "#/checkin/service/records/journeys";
import { formatDateWithPattern } from "#/core/dates/date_texts";
import { AppButton } from "#/design/base/buttons/app_button";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { cssColor } from "#/design/base/pictures/css_values";
import { useCtrl } from "#/toolkit/entry_context";
import { currentMinute } from "#/toolkit/minute_clock";
import { ownText } from "#/toolkit/own_text";
import { translate } from "#/toolkit/translations";
import { flightNumberText } from "#/travel/flights/flight_texts";
import { clockOf, flightTimes } from "#/trips/rules/flight_now";
import styles from "./check_in_journey_card.module.css";
import { CheckedInPassengersSection } from "./checked_in_passengers_section";
import { JourneyMessageNotice } from "./journey_message_notice";
import { ManageCancelledButton } from "./manage_cancelled_button";
import { PendingPassengersSection } from "./pending_passengers_section";

interface Props {
  item: CheckInJourneyItem;
  /** Whether the page is drawn for the first time. Then there is no more than fits on the screen. */
  isFirstPicture: boolean;
}

/** One journey: what stands in the way, who flies, and what people can do. */
export const CheckInJourneyCard = observer(function CheckInJourneyCard({ item, isFirstPicture }: Props) {
  const page = useCtrl(CheckInJourneySelectionCtrl);
  const { journey } = item;
  const error = page.errorOf(journey);
  const route = routeOf(journey);
  return (
    <section className={styles.journey} aria-label={route}>
      {error && <FailureNotice error={error} />}
      {page.messagesOf(item).map((message) => (
        <JourneyMessageNotice key={JSON.stringify(message)} message={message} />
      ))}
      <div className={styles.card}>
        <header className={styles.header}>
          <div className={styles.facts}>
            <JourneyStatusTag item={item} />
            {journey.flights.length > 0 && <RouteRow journey={journey} route={route} />}
          </div>
          <TapArea label={ownText`more`} onTap={() => page.manage(journey)}>
            <AppSvgIcon name="three_dots" size={20} color="primary2.base" />
          </TapArea>
        </header>
        <ManageCancelledButton journey={journey} />
        <JourneyBody item={item} isFirstPicture={isFirstPicture} />
      </div>
    </section>
  );
});

const isRailJourney = ({ flights: [first, ...others] }: CheckInJourney): boolean =>
  first !== undefined && isRailFlight(first) && isRailFlight(others.at(-1) ?? first);

const routeOf = ({ flights }: CheckInJourney): string =>
  [flights[0]?.departure, flights.at(-1)?.arrival].map(placeName).filter(Boolean).join(" - ");

/** Until when people can check in, for as long as somebody still has to. */
const JourneyStatusTag = observer(function JourneyStatusTag({ item }: Pick<Props, "item">) {
  const { journey, checkedIn, pending } = item;
  const now = currentMinute();
  const isEverybodyIn = checkedIn.length > 0 && !pending.length;
  const isSaid = !isEverybodyIn && !isRailJourney(journey) && !journey.flights.some(isCancelledFlight);
  const status = isSaid ? checkInWindowText(windowState(journey, now), now) : undefined;
  return (
    status?.text && (
      <span className={styles.status} style={{ background: cssColor(status.colour) }}>
        {status.text}
      </span>
    )
  );
});

const RouteRow = observer(function RouteRow({ journey, route }: { journey: CheckInJourney; route: string }) {
  const { flights } = journey;
  // A late flight leaves when the other pages say so.
  const departure = flights[0] && clockOf(flightTimes(flights[0]).newest.departure);
  const numbers = flights
    .map((flight) => flightNumberText(flight.flightDesignator?.marketing, " "))
    .join(", ");
  return (
    <div className={styles.route}>
      <AppSvgIcon
        name={isRailJourney(journey) ? "ci_train" : "one_way_airplane_icon"}
        size={24}
        color="primary2.base"
      />
      <div className={styles.texts}>
        <h3>{route}</h3>
        <p>
          {[formatDateWithPattern(departure, "EEE, dd MMM | HH:mm"), numbers].filter(Boolean).join(" | ")}
        </p>
      </div>
    </div>
  );
});

const JourneyBody = observer(function JourneyBody({ item, isFirstPicture }: Props) {
  const page = useCtrl(CheckInJourneySelectionCtrl);
  const { journey } = item;
  const { deeplinkRedirectionUrl: link } = journey;
  if (journey.isCheckInRuleBlocked) return null;
  if (isPartnerJourney(journey))
    return (
      link && (
        <AppButton
          label={translate("check_in_journey_continue_button")}
          width="100%"
          padding="12px"
          onPress={() => page.checkInWithPartner(journey, link)}
        />
      )
    );
  if (!hasWindowOpened(journey, currentMinute())) return null;
  return (
    <>
      <CheckedInPassengersSection item={item} />
      <PendingPassengersSection item={item} isFirstPicture={isFirstPicture} />
    </>
  );
});
