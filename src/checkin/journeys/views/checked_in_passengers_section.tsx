import { observer } from "mobx-react-lite";
import { CheckInJourneySelectionCtrl } from "#/checkin/journeys/check_in_journey_selection_ctrl";
import { CheckInPassengerSelectionCtrl } from "#/checkin/journeys/check_in_passenger_selection_ctrl";
import {
  type CheckInJourneyItem,
  type CheckInPassengerItem,
  hasStatus,
} from "#/checkin/journeys/rules/journey_items";
import { answerIn, hasUnpaidFor } from "#/checkin/journeys/rules/journey_states";
import { windowState } from "#/checkin/journeys/rules/journey_window";
import { AppButton } from "#/design/base/buttons/app_button";
import { ShimmerBox } from "#/design/base/pictures/shimmer_box";
import { BusyBox } from "#/design/forms/waiting/busy_box";
import { useCtrl } from "#/toolkit/entry_context";
import { currentMinute } from "#/toolkit/minute_clock";
import { translate } from "#/toolkit/translations";
import styles from "./checked_in_passengers_section.module.css";
import { JourneyFlightRows } from "./journey_flight_rows";
import { JourneyStateErrorRow } from "./journey_state_error_row";
import { PassengerContactCard } from "./passenger_contact_card";
import { PassengerRowCard } from "./passenger_row_card";
import { type PassengerStatus, PassengerStatusTag } from "./passenger_status_tag";

interface Props {
  item: CheckInJourneyItem;
}

/** Those who are checked in, and what they can do. */
export const CheckedInPassengersSection = observer(function CheckedInPassengersSection({ item }: Props) {
  if (!item.checkedIn.length) return null;
  return (
    <div>
      <ul className={styles.passengers}>
        {item.checkedIn.map((passenger) => (
          <CheckedInPassenger key={passenger.traveller.id} item={item} passenger={passenger} />
        ))}
      </ul>
      <JourneyActions item={item} />
    </div>
  );
});

const CheckedInPassenger = observer(function CheckedInPassenger({
  item,
  passenger,
}: Props & { passenger: CheckInPassengerItem }) {
  const page = useCtrl(CheckInJourneySelectionCtrl);
  const selection = useCtrl(CheckInPassengerSelectionCtrl);
  const { journey } = item;
  const { traveller, journeyElements } = passenger;
  const status = statusOf(passenger);
  const isClosed = windowState(journey, currentMinute()).kind === "closed";
  const hasUnpaid = hasUnpaidFor(page.unpaidAndPasses.unpaidOf(journey), [passenger]);
  return (
    <PassengerRowCard
      passenger={passenger}
      folds
      facts={
        <>
          {status && <PassengerStatusTag status={status} />}
          {hasUnpaid && <PassengerStatusTag status="unpaid" />}
          <JourneyFlightRows journeyElements={journeyElements} flights={journey.flights} />
        </>
      }
      details={
        <PassengerContactCard
          traveller={traveller}
          hideFrequentFlyer={journey.journeyConfigurations?.disableFrequentFlyer === true}
          hideWhenEmpty={isClosed}
          onEdit={isClosed ? undefined : () => selection.onEditPassengerContact(item, passenger)}
        />
      }
    />
  );
});

/** How it stands with a passenger. Only staff read that they are on standby. */
function statusOf({ journeyElements, traveller }: CheckInPassengerItem): PassengerStatus | undefined {
  if (hasStatus(journeyElements, "standBy")) return traveller.staffCategory ? "standby" : undefined;
  return hasStatus(journeyElements, "notAccepted") ? "partially" : "check_in";
}

const JourneyActions = observer(function JourneyActions({ item }: Props) {
  const page = useCtrl(CheckInJourneySelectionCtrl);
  const { journey, checkedIn } = item;
  const unpaid = page.unpaidAndPasses.unpaidOf(journey);
  const boarding = page.unpaidAndPasses.passesOf(journey);
  return (
    <div className={styles.actions}>
      {!unpaid && <ShimmerBox height={50} radius={20} />}
      {hasUnpaidFor(unpaid, checkedIn) && (
        <BusyBox isBusy={page.isRunning("unpaidItems", journey)}>
          <AppButton
            label={translate("check_in_journey_unpaid_button")}
            labelStyle={{ type: "h6", color: "neutral1.base" }}
            width="100%"
            padding="12px"
            onPress={() => page.checkInJourney(journey)}
          />
        </BusyBox>
      )}
      {!boarding && <ShimmerBox height={50} radius={20} />}
      {answerIn(boarding) && (
        <BusyBox isBusy={page.isRunning("boardingPasses", journey)}>
          <AppButton
            label={translate("check_in_journey_flight_pass")}
            labelStyle={{ type: "h6", color: "primary1.base" }}
            backgroundColor="neutral1.base"
            borderColor="primary1.base"
            width="100%"
            padding="12px"
            onPress={() => page.viewJourneyBoardingPasses(journey)}
          />
        </BusyBox>
      )}
      <JourneyStateErrorRow
        unpaid={unpaid}
        boarding={boarding}
        onReload={(wanted) => page.unpaidAndPasses.reload(journey, wanted)}
      />
    </div>
  );
});
