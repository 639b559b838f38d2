import { observer } from "mobx-react-lite";
import { exampleGroup } from "#/boarding_pass/details/passes_example";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { describeNextFlight } from "#/trips/card/next_flight_texts";
import { UpcomingTripCard } from "#/trips/card/upcoming_trip_card";
import { writeTrip } from "#/trips/store/trip";
import { updateTrips } from "#/trips/store/trips_store";
import { ComingTripCard, EndedHoldCard, PastTripCard } from "./my_trip_card";
import { TripCardPlaceholder } from "./trip_card";
import { exampleTrip } from "./trips_example";

const examples = {
  SOON2T: exampleTrip("SOON2T", { leavesIn: [70], fareType: "business", destination: ["QVZ", "KELVARA"] }),
  PASS4R: exampleTrip("PASS4R", { leavesIn: [24, 200], kind: "ROUNDTRIP" }),
  HELD7K: exampleTrip("HELD7K", { leavesIn: [400], heldFor: 26 }),
  LATE3W: exampleTrip("LATE3W", {
    leavesIn: [300, 350, 400],
    kind: "MULTICITY",
    statuses: ["scheduled", "rescheduled", "cancelledWithReplacement"],
    destination: ["LPL", "LLANFAIRPWLLGWYNGYLL"],
  }),
  GONE9M: exampleTrip("GONE9M", { leavesIn: [300], statuses: ["cancelled"] }),
  LOST5C: { ...exampleTrip("LOST5C", { leavesIn: [300] }), isApiUpdateDisabled: true },
};

/** Stores the coming trips of a year, and as many flown ones as the list holds. */
const storeSixtyTrips = () =>
  updateTrips((trips) => {
    for (let place = 0; place < 60; place++) {
      const reference = `S${String(place).padStart(2, "0")}XTY`;
      const leavesIn = [(place - 10) * 150 + 30];
      trips.set(reference, writeTrip(exampleTrip(reference, { leavesIn })));
    }
  });

/** The cards of My Trips and of the home page in their states. */
export default observer(function MyTripsGallery() {
  const passes = [exampleGroup({ pnr: "PASS4R", leavesIn: 24 })];
  const next = { checkInAnnouncement: "", action: undefined, openTrip: () => {} };
  return (
    <div style={{ inlineSize: "100%" }}>
      {Object.entries(examples).map(([reference, trip]) => (
        <ComingTripCard key={reference} reference={reference} trip={trip} boardingPasses={passes} />
      ))}
      <EndedHoldCard reference="OVER8B" trip={exampleTrip("OVER8B", { leavesIn: [400], heldFor: -1 })} />
      <PastTripCard reference="PAST5D" trip={exampleTrip("PAST5D", { leavesIn: [-500] })} />
      <PastTripCard
        reference="NEVR6K"
        trip={exampleTrip("NEVR6K", { leavesIn: [-500], statuses: ["cancelled"] })}
      />
      <TripCardPlaceholder />
      {[examples.PASS4R, examples.GONE9M].map((trip) => {
        const [flight] = trip.bounds?.[0]?.segments ?? [];
        const texts = flight && describeNextFlight(trip, flight);
        return <UpcomingTripCard key={trip.bookingReference} trip={{ ...next, texts }} />;
      })}
      <AppSecondaryButton label="Store sixty trips" onPress={storeSixtyTrips} />
    </div>
  );
});
