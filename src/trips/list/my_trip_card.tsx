import { observer } from "mobx-react-lite";
import type { BoardingPassGroup } from "#/boarding_pass/stored/boarding_pass_records";
import { countdownText } from "#/core/dates/countdown_text";
import { parseApiDateTime } from "#/core/dates/date_texts";
import { NoticeFrame } from "#/design/base/notices/notice_frame";
import { InlineTagText } from "#/design/base/texts/inline_tag_text";
import { currentMinute } from "#/toolkit/minute_clock";
import { addBuiltInTexts, translate } from "#/toolkit/translations";
import { checkInAnnouncementText } from "#/trips/card/check_in_announcement";
import { holdOf, isCheckInOver, isWhollyCancelled, nextFlightOf, tripState } from "#/trips/rules/trip_now";
import type { Trip } from "#/trips/store/trip";
import { openInCustomTab } from "#/web/links/custom_tabs";
import endedHoldTexts from "./ended_hold_built_in_texts";
import styles from "./my_trip_card.module.css";
import { drawTripActions, TripActionButton } from "./trip_action_row";
import { copyReference, openBoardingPasses, openMoreActions } from "./trip_actions";
import { drawTripCard } from "./trip_card";
import { changesNotice, changesOf, deniedNotice, kindOf, statusNotice, textsOf } from "./trip_card_texts";
import type { TripEntry } from "./trip_lists";
import { LOUNGE_AIRPORT, LOUNGE_PAGE } from "./trips_settings";

addBuiltInTexts(endedHoldTexts);

const cardOf = ([reference, trip]: TripEntry) => ({
  texts: textsOf(trip),
  isRoundTrip: kindOf(trip) === "roundtrip",
  reference,
  isOnHold: Boolean(holdOf(trip)),
  expiryText: countdownText(
    parseApiDateTime(holdOf(trip)),
    {
      days: "my_trip_expiry_days_hours_minutes",
      hours: "my_trip_expiry_hours_minutes",
      minutes: "my_trip_expiry_minutes",
    },
    currentMinute(),
  ),
});

interface Props {
  reference: string;
  trip: Trip;
}

interface ComingProps extends Props {
  /** All boarding passes that are stored. */
  boardingPasses: readonly BoardingPassGroup[];
}

export const ComingTripCard = observer(function ComingTripCard(card: ComingProps) {
  const { reference, trip, boardingPasses } = card;
  const entry: TripEntry = [reference, trip];
  const next = nextFlightOf(trip);
  const state = next && tripState({ reference, trip, ...next }, boardingPasses);
  const announcement = state ? checkInAnnouncementText(state) : "";
  const changes = changesOf(trip);
  const { label, isOver, cancelled, rescheduled } = changes;
  const isChanged = cancelled.length + rescheduled.length > 0;
  const pill = isChanged ? label : announcement;
  const hasPasses = state?.step === "show the pass";
  const notice = deniedNotice(trip) || changesNotice(trip, changes) || statusNotice(trip);
  return (
    <>
      {notice && (
        <div className={styles.notice}>
          <NoticeFrame type="warning">
            <InlineTagText text={notice} links={[]} linkStyle={{ type: "b3b" }} />
          </NoticeFrame>
        </div>
      )}
      {announcement && hasLounge(trip) && <LoungeNotice />}
      {drawTripCard({
        ...cardOf(entry),
        ground: holdOf(trip) ? "bg_my_trips_msg_default.webp" : "bg_my_trips_default.webp",
        onCopy: () => copyReference(entry, "upcoming"),
        onMore: () => openMoreActions(entry, "upcoming"),
        pill: pill && drawPill(pill, isChanged),
        actions: hasPasses && drawTripActions(entry, state),
        band:
          !isOver &&
          (hasPasses ? (
            <div className={styles.passes}>
              <TripActionButton
                label={translate("e_boarding_pass")}
                onTap={() => openBoardingPasses(entry, boardingPasses)}
              />
            </div>
          ) : (
            drawTripActions(entry, state, { inBand: true })
          )),
      })}
    </>
  );
});

const drawPill = (text: string, alerts: boolean) => (
  <div className={styles.pill} data-alerts={alerts}>
    {text}
  </div>
);

/** The card of a flown trip. People may still need the reference of one that never took off. */
export const PastTripCard = observer(function PastTripCard({ reference, trip }: Props) {
  const entry: TripEntry = [reference, trip];
  return drawTripCard({
    ...cardOf(entry),
    ground: "bg_my_trips_past.webp",
    pill: isWhollyCancelled(trip) && drawPill(translate("my_trips_flight_cancelled"), true),
    onCopy: () => copyReference(entry, "past"),
    onMore: () => openMoreActions(entry, "past"),
  });
});

/** A booking that nobody has paid for in time. */
export const EndedHoldCard = observer(function EndedHoldCard({ reference, trip }: Props) {
  const entry: TripEntry = [reference, trip];
  return (
    <>
      <div className={styles.notice}>
        <NoticeFrame type="warning">{translate("my_trips_hold_ended")}</NoticeFrame>
      </div>
      {drawTripCard({
        ...cardOf(entry),
        isOnHold: false,
        expiryText: "",
        ground: "bg_my_trips_past.webp",
        onCopy: () => copyReference(entry, "upcoming"),
        onMore: () => openMoreActions(entry, "upcoming"),
      })}
    </>
  );
});

/** Who flies in one of the better classes may wait in the lounge. */
function hasLounge({ bounds = [] }: Trip): boolean {
  const [first] = bounds;
  return (
    first !== undefined &&
    ["business", "first"].includes(first.segments?.[0]?.fareType?.toLowerCase() ?? "") &&
    !isCheckInOver(first) &&
    bounds.some(({ departure }) => departure?.airportCode === LOUNGE_AIRPORT)
  );
}

const LoungeNotice = observer(function LoungeNotice() {
  return (
    <div className={styles.notice}>
      <NoticeFrame type="info">
        <InlineTagText
          text={`${translate("amberlyn_lounge_liner_text")} <${translate("amberlyn_lounge_liner_find_out_more")}#more/>`}
          links={[{ key: "more", onTap: () => openInCustomTab(LOUNGE_PAGE) }]}
          linkStyle={{ type: "b3b", color: "primary1.base" }}
        />
      </NoticeFrame>
    </div>
  );
});
