import { observer } from "mobx-react-lite";
import * as v from "valibot";
import { localEntry } from "#/core/store/local_entry";

/** How high the card of the next flight stood the last time, in px. Nothing when there was none. */
export const upcomingTripRoom = localEntry("phone", "upcoming_trip_room", v.number());

/** The place of the next flight, which stays free until that comes, so that nothing moves under people's fingers. */
export const UpcomingTripRoom = observer(function UpcomingTripRoom() {
  return <div style={{ blockSize: upcomingTripRoom.read() }} />;
});
