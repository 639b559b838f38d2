import { observer } from "mobx-react-lite";
import { useState } from "react";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { useEntry } from "#/toolkit/entry_context";
import { appNavigator } from "#/toolkit/navigator";
import { CheckInJourneySelectionCtrl } from "./check_in_journey_selection_ctrl";
import { CheckInPassengerSelectionCtrl } from "./check_in_passenger_selection_ctrl";
import { openCheckInItinerary } from "./itinerary/open_check_in_itinerary";
import { CheckInJourneyListView } from "./views/check_in_journey_list_view";

const references = ["GJ4W7N", "GB9R5K", "GV8N2L", "GT7M4B", "GF6T2N", "GX5C9K", "GN4J9P"];

/** A booking of which some are checked in, what people can see of it, and pages of others. */
export default observer(function CheckInJourneysGallery() {
  const { scope } = useEntry();
  const [journeys] = useState(() => {
    const request = { orderLocator: "GC3H8D", lastName: "Marlow" };
    scope.provide(CheckInJourneySelectionCtrl, () => new CheckInJourneySelectionCtrl(undefined, request));
    const page = scope.find(CheckInJourneySelectionCtrl);
    scope.provide(CheckInPassengerSelectionCtrl, () => new CheckInPassengerSelectionCtrl(page));
    return page;
  });
  const [journey] = journeys.journeys;
  return (
    <>
      <div style={{ inlineSize: "100%" }}>
        <CheckInJourneyListView />
      </div>
      {journey && (
        <>
          <AppSecondaryButton label="Itinerary" onPress={() => openCheckInItinerary(journey)} />
          <AppSecondaryButton
            label="Details"
            onPress={() => appNavigator.open("/check_in_detail", { journeyData: journey })}
          />
        </>
      )}
      {references.map((orderLocator) => (
        <AppSecondaryButton
          key={orderLocator}
          label={orderLocator}
          onPress={() =>
            appNavigator.open("/check_in_journey_selection", { orderLocator, lastName: "Marlow" })
          }
        />
      ))}
    </>
  );
});
