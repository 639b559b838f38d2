import { observer } from "mobx-react-lite";
import { isCancelledFlight } from "#/checkin/journeys/rules/flight_facts";
import { isInfant } from "#/checkin/journeys/rules/journey_people";
import type { CheckInJourney } from "#/checkin/service/records/journeys";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { appNavigator } from "#/toolkit/navigator";
import { translate } from "#/toolkit/translations";

/**
 * The way to "Manage booking", where the notice of a cancelled flight sends people. Once check-in has closed, no menu leads there. Nothing
 * for a journey whose flights all go.
 */
export const ManageCancelledButton = observer(function ManageCancelledButton({
  journey: { flights, travelers, journeyElements },
}: {
  journey: CheckInJourney;
}) {
  if (!flights.some(isCancelledFlight)) return null;
  const booking = {
    pnrOrEticket: journeyElements.find(({ orderId }) => orderId)?.orderId,
    lastName: travelers.find((traveller) => !isInfant(traveller))?.name?.lastName,
  };
  return (
    <AppSecondaryButton
      label={translate("my_trips_manage_booking_title")}
      onPress={() => appNavigator.open("/manage_booking", booking)}
    />
  );
});
