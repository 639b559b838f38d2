import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { openCheckInItinerary } from "#/checkin/journeys/itinerary/open_check_in_itinerary";
import { flightStatusColour, flightStatusText } from "#/checkin/journeys/rules/flight_facts";
import { withNewestTimes } from "#/checkin/journeys/rules/newest_times";
import type { CheckInFlightPoint } from "#/checkin/service/records/journeys";
import { resolveResourcePath } from "#/core/assets/resource_kit";
import { formatDateWithPattern, parseApiDateTime } from "#/core/dates/date_texts";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppPage } from "#/design/base/page/app_page";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { cssColor } from "#/design/base/pictures/css_values";
import { ShimmerBox } from "#/design/base/pictures/shimmer_box";
import { ExpandablePanel } from "#/design/cards/panels/expandable_panel";
import { useCtrl, useTitleId } from "#/toolkit/entry_context";
import { ownText } from "#/toolkit/own_text";
import type { Provide } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import {
  formatJourneyDuration,
  formatJourneyFlightNumbers,
  formatJourneyStops,
} from "#/travel/flights/flight_texts";
import { CheckInDetailCtrl } from "./check_in_detail_ctrl";
import styles from "./check_in_detail_page.module.css";
import {
  type FlightGroup,
  groupByFlight,
  loungeEntries,
  passengerLines,
  seatEntries,
} from "./journey_details";

export const provide: Provide<"/check_in_detail"> = (scope, { journeyData }) =>
  scope.provide(CheckInDetailCtrl, () => new CheckInDetailCtrl(journeyData));

export default observer(function CheckInDetailPage() {
  return (
    <AppPage bar={<DetailHeader />} color="secondary1.exdark">
      <div className={styles.content}>
        <FlightsSection />
        <PassengersSection />
        <ExtrasSection />
      </div>
    </AppPage>
  );
});

const DetailHeader = observer(function DetailHeader() {
  const detail = useCtrl(CheckInDetailCtrl);
  const title = translate("check_in_detail");
  return (
    <header className={styles.header}>
      <img src={resolveResourcePath("toolbar_bg.webp")} alt="" draggable={false} />
      <h1 id={useTitleId()}>{title}</h1>
      <div>
        <span>{detail.journey.journeyElements[0]?.orderId}</span>
        <TapArea label={ownText`back ${title}`} onTap={() => detail.close()}>
          <span className={styles.close}>
            <AppSvgIcon name="chevron_down" size={24} color="primary2.base" />
          </span>
        </TapArea>
      </div>
    </header>
  );
});

const Section = observer(function Section({
  title,
  chip,
  children,
}: {
  title: string;
  chip?: ReactNode;
  children: ReactNode;
}) {
  return (
    <section className={styles.section}>
      <div className={styles.title}>
        <h2>{title}</h2>
        {chip}
      </div>
      {children}
    </section>
  );
});

const Chip = observer(function Chip({ text, colour }: { text: string; colour: string }) {
  return (
    <span className={styles.chip} style={{ background: cssColor(colour) }}>
      {text}
    </span>
  );
});

const FlightsSection = observer(function FlightsSection() {
  const { journey, passes } = useCtrl(CheckInDetailCtrl);
  const { flights } = withNewestTimes(journey, passes);
  const [first] = flights;
  const departure = parseApiDateTime(first?.departure?.dateTime, { stripZone: true });
  return (
    <Section title={`1. ${translate("check_in_your_flights")}`}>
      <div className={styles.card}>
        <BoardingTime />
        <div className={styles.pair}>
          <span>{formatDateWithPattern(departure, "dd MMM yyyy | HH:mm")}</span>
          <span>{formatJourneyFlightNumbers(flights)}</span>
        </div>
        <p className={styles.status}>
          <span style={{ background: cssColor(flightStatusColour(first?.flightStatus)) }} />
          {flightStatusText(first?.flightStatus)}
        </p>
        <div className={styles.way}>
          <Place point={first?.departure} />
          <AppSvgIcon name="ci_ic_plane_white" size={32} color="neutral1.base" />
          <Place point={flights.at(-1)?.arrival} />
        </div>
        <div className={styles.pair}>
          <span>
            {flights.length > 0 && formatJourneyDuration(flights) + formatJourneyStops(flights.length)}
          </span>
          <TapArea onTap={() => openCheckInItinerary(journey, passes)}>
            <span className={styles.link}>
              {translate("check_in_itinerary_details")}
              <AppSvgIcon name="chevron_right" size={20} color="neutral1.base" />
            </span>
          </TapArea>
        </div>
      </div>
    </Section>
  );
});

const BoardingTime = observer(function BoardingTime() {
  const { boardingTime, loading } = useCtrl(CheckInDetailCtrl);
  if (!boardingTime && !loading) return null;
  return (
    <div className={styles.boarding}>
      {boardingTime ? (
        translate("check_in_boarding_time") + boardingTime
      ) : (
        <ShimmerBox width={140} height={20} />
      )}
    </div>
  );
});

const Place = observer(function Place({ point }: { point: CheckInFlightPoint | undefined }) {
  return (
    <div className={styles.place}>
      <strong>{point?.airportCode}</strong>
      <span>{point?.cityName}</span>
    </div>
  );
});

const PassengersSection = observer(function PassengersSection() {
  const { journey } = useCtrl(CheckInDetailCtrl);
  const lines = passengerLines(journey);
  const chip = journey.acceptance?.checkedIn.length ? (
    <Chip text={translate("check_in_checked_in")} colour="secondary2.base" />
  ) : (
    <Chip text={translate("check_in_not_checked_in")} colour="neutral2.dark" />
  );
  return (
    <Section title={`2. ${translate("check_in_passenger")}`} chip={chip}>
      {lines.map((line, place) => (
        <div key={journey.travelers[place]?.id ?? place} className={styles.card}>
          <span className={styles.passenger}>{line}</span>
          <span className={styles.count}>
            {ownText`${translate("check_in_passenger")} ${place + 1} of ${lines.length}`}
          </span>
        </div>
      ))}
    </Section>
  );
});

const ExtrasSection = observer(function ExtrasSection() {
  const { journey } = useCtrl(CheckInDetailCtrl);
  const seats = seatEntries(journey);
  const lounges = loungeEntries(journey);
  if (!seats.length && !lounges) return null;
  return (
    <Section
      title={`3. ${translate("check_in_extra_services")}`}
      chip={<Chip text={translate("check_in_optional")} colour="secondary2.base" />}
    >
      {seats.length > 0 && (
        <ExtrasBlock
          title={translate("check_in_seats_selection")}
          summary={seats.length === 1 ? ownText`1 seat selected` : ownText`${seats.length} seats selected`}
          groups={groupByFlight(seats, journey)}
          rowOf={({ seatNumber, passengerLabel }) => (
            <>
              <span className={styles.seat}>{seatNumber}</span>
              {passengerLabel}
            </>
          )}
        />
      )}
      {lounges !== undefined && lounges.length > 0 && (
        <ExtrasBlock
          title={translate("check_in_lounge_service")}
          summary={`${lounges.length} ${translate("check_in_access_added")}`}
          groups={groupByFlight(lounges, journey)}
          rowOf={({ travellerName }) => travellerName}
        />
      )}
    </Section>
  );
});

interface BlockProps<Entry> {
  title: string;
  summary: string;
  groups: readonly FlightGroup<Entry>[];
  rowOf: (entry: Entry) => ReactNode;
}

function Extras<Entry>({ title, summary, groups, rowOf }: BlockProps<Entry>) {
  return (
    <div className={styles.card}>
      <ExpandablePanel
        titleBuilder={() => (
          <span className={styles.extra}>
            <strong>{title}</strong>
            <span>{summary}</span>
          </span>
        )}
      >
        {groups.map(({ flightId, from, to, entries }) => (
          <section key={flightId} className={styles.group}>
            <h3>{`${from} - ${to}`}</h3>
            <ul>
              {entries.map((entry, place) => (
                // biome-ignore lint/suspicious/noArrayIndexKey: the list never changes
                <li key={place}>{rowOf(entry)}</li>
              ))}
            </ul>
          </section>
        ))}
      </ExpandablePanel>
    </div>
  );
}

const ExtrasBlock = observer(Extras) as typeof Extras;
