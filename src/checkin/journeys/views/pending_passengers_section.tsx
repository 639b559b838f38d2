import { observer } from "mobx-react-lite";
import { CheckInPassengerSelectionCtrl } from "#/checkin/journeys/check_in_passenger_selection_ctrl";
import {
  type CheckInJourneyItem,
  type CheckInPassengerItem,
  canChangeContacts,
  lacksContact,
} from "#/checkin/journeys/rules/journey_items";
import { passengerName } from "#/checkin/journeys/rules/journey_people";
import { windowState } from "#/checkin/journeys/rules/journey_window";
import type { CheckInTraveler } from "#/checkin/service/records/journeys";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { CheckRow } from "#/design/forms/fields/check_row";
import { useCtrl } from "#/toolkit/entry_context";
import { currentMinute } from "#/toolkit/minute_clock";
import { ownText } from "#/toolkit/own_text";
import { translate } from "#/toolkit/translations";
import { PassengerContactCard } from "./passenger_contact_card";
import { PassengerRowCard } from "./passenger_row_card";
import { PassengerStatusTag } from "./passenger_status_tag";
import styles from "./pending_passengers_section.module.css";

interface Props {
  item: CheckInJourneyItem;
}

/** How many rows are drawn first. So many fit on a high screen. */
const FIRST_ROWS = 3;

/** Those who can still check in. */
export const PendingPassengersSection = observer(function PendingPassengersSection({
  item,
  isFirstPicture,
}: Props & { isFirstPicture: boolean }) {
  const { journey, pending } = item;
  if (!pending.length) return null;
  const isOpen = windowState(journey, currentMinute()).kind === "open";
  return (
    <div>
      {isOpen && <SelectionHeader item={item} />}
      <ul className={styles.passengers}>
        {pending.slice(0, isFirstPicture ? FIRST_ROWS : undefined).map((passenger) => (
          <PendingPassenger key={passenger.traveller.id} item={item} passenger={passenger} />
        ))}
      </ul>
    </div>
  );
});

const SelectionHeader = observer(function SelectionHeader({ item }: Props) {
  const selection = useCtrl(CheckInPassengerSelectionCtrl);
  const eligible = selection.eligible(item);
  return (
    <div className={styles.header}>
      <h4>{translate("check_in_journey_select_pax")}</h4>
      {eligible.length > 1 && (
        <CheckRow
          label={translate("check_in_journey_select_all")}
          labelStyle={{ type: "b2", color: "neutral2.udark" }}
          value={eligible.every((passenger) => selection.isTicked(item, passenger))}
          onChanged={(value) => selection.onSelectAll(item, value)}
        />
      )}
    </div>
  );
});

const PendingPassenger = observer(function PendingPassenger({
  item,
  passenger,
}: Props & { passenger: CheckInPassengerItem }) {
  const selection = useCtrl(CheckInPassengerSelectionCtrl);
  const canTick = selection.eligible(item).includes(passenger);
  return (
    <PassengerRowCard
      passenger={passenger}
      checkbox={<PassengerBox item={item} passenger={passenger} canTick={canTick} />}
      errorNotice={
        canTick &&
        lacksContact(item.journey, passenger) && <CheckInContactErrorNotice traveller={passenger.traveller} />
      }
      details={<PendingDetails item={item} passenger={passenger} />}
      switchRow={<SameDetailsSwitch item={item} passenger={passenger} />}
    />
  );
});

/** The box of a passenger: all of a row that a tick draws again. */
const PassengerBox = observer(function PassengerBox({
  item,
  passenger,
  canTick,
}: Props & { passenger: CheckInPassengerItem; canTick: boolean }) {
  const selection = useCtrl(CheckInPassengerSelectionCtrl);
  return (
    <CheckRow
      name={passengerName(passenger)}
      value={canTick && selection.isTicked(item, passenger)}
      disabled={!canTick}
      onChanged={(value) => selection.onTogglePassenger(item, passenger, value)}
    />
  );
});

const CheckInContactErrorNotice = observer(function CheckInContactErrorNotice({
  traveller: { contacts },
}: {
  traveller: CheckInTraveler;
}) {
  const isComplete = contacts?.email && contacts.phoneNumber;
  return (
    <p className={styles.error}>
      <AppSvgIcon name="circle-exclamation" size={15} color="semantic4.base" label={ownText`error`} />
      <span>
        {translate(
          isComplete
            ? "check_in_pax_selection_validation_email"
            : "check_in_pax_selection_contact_error_desc",
        )}
      </span>
    </p>
  );
});

const PendingDetails = observer(function PendingDetails({
  item,
  passenger,
}: Props & { passenger: CheckInPassengerItem }) {
  const selection = useCtrl(CheckInPassengerSelectionCtrl);
  const { journey, pending } = item;
  const { traveller, selectable, inhibited } = passenger;
  if (!selectable || windowState(journey, currentMinute()).kind !== "open")
    return <PassengerStatusTag status="out_of_order" />;
  if (inhibited) return <PassengerStatusTag status="inhibited" />;
  const isCopied = selection.sharesContacts(item) && passenger !== pending[0];
  const canEdit = canChangeContacts(journey) && !isCopied;
  return (
    <PassengerContactCard
      traveller={traveller}
      hideFrequentFlyer={journey.journeyConfigurations?.disableFrequentFlyer === true}
      hideWhenEmpty={!canChangeContacts(journey)}
      onEdit={canEdit ? () => selection.onEditPassengerContact(item, passenger) : undefined}
    />
  );
});

/** The switch below the first passenger, whose contacts the others get. */
const SameDetailsSwitch = observer(function SameDetailsSwitch({
  item,
  passenger,
}: Props & { passenger: CheckInPassengerItem }) {
  const selection = useCtrl(CheckInPassengerSelectionCtrl);
  const { journey, pending } = item;
  const isOffered =
    passenger === pending[0] &&
    canChangeContacts(journey) &&
    selection.eligible(item).length > 1 &&
    !lacksContact(journey, passenger);
  return (
    isOffered && (
      <CheckRow
        label={translate("check_in_journey_same_pax_info")}
        labelStyle={{ type: "b3bk", color: "primary2.base" }}
        value={selection.sharesContacts(item)}
        onChanged={(value) => selection.setSameContactForAll(item, value)}
      />
    )
  );
});
