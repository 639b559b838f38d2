import { observer } from "mobx-react-lite";
import { useState } from "react";
import { retrieveJourneys } from "#/checkin/service/journey_calls";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { appNavigator } from "#/toolkit/navigator";
import { CheckInFlowStep } from "./check_in_flow_steps";

const bookings: Readonly<Record<string, readonly [reference: string, lastName: string]>> = {
  "Three passengers, to a country that asks for a visa": ["GV3D7F", "Marlow"],
  "Nine passengers": ["GN6H5C", "Marlow"],
  "Nobody can be checked in": ["GN6H5C", "Nobodytaken"],
  "Forms that nobody can complete": ["GN6H5C", "Nolist"],
};

/** Checking in at the stand-in airline, and how it can fail. */
export default observer(function CheckInFlowGallery() {
  const [failure, setFailure] = useState("");
  const open = async (label: string, steps?: readonly CheckInFlowStep[]) => {
    setFailure("");
    const [orderLocator, lastName] = bookings[label] ?? [];
    try {
      const [journey] = (await retrieveJourneys({ orderLocator, lastName })).body.data;
      if (journey?.id)
        void appNavigator.open("/check_in_flow", { journeyId: journey.id, checkInData: journey, steps });
    } catch {
      setFailure("The booking can't be retrieved");
    }
  };
  return (
    <>
      {failure && <p role="alert">{failure}</p>}
      {Object.keys(bookings).map((label) => (
        <AppSecondaryButton key={label} label={label} onPress={() => open(label)} />
      ))}
      <AppSecondaryButton
        label="Extras alone"
        onPress={() => open("Nine passengers", [CheckInFlowStep.extra_services])}
      />
      <AppSecondaryButton
        label="Not checked in"
        onPress={() =>
          appNavigator.open("/check_in_acceptance_error", {
            errorTitle: "You aren't checked in yet",
            errorDesc: "We couldn't complete your check-in.",
            onCheckIn: () => {},
          })
        }
      />
    </>
  );
});
