import { observer } from "mobx-react-lite";
import { type RefObject, useEffect, useRef } from "react";
import { HomeSectionHeading } from "#/pages/home/home_section_heading";
import { useCtrl } from "#/toolkit/entry_context";
import { UpcomingTripCard } from "#/trips/card/upcoming_trip_card";
import { UpcomingTripCtrl } from "#/trips/card/upcoming_trip_ctrl";
import { UpcomingTripRoom, upcomingTripRoom } from "./upcoming_trip_room";
import styles from "./upcoming_trip_section.module.css";

export { UpcomingTripCtrl as PartCtrl };

/** The next flight, below the time that is left until it leaves. */
export default observer(function UpcomingTripSection() {
  const { isLoaded } = useCtrl(UpcomingTripCtrl);
  return isLoaded ? <UpcomingTrip /> : <UpcomingTripRoom />;
});

const UpcomingTrip = observer(function UpcomingTrip() {
  const trip = useCtrl(UpcomingTripCtrl);
  return (
    <div ref={useRoomKept()}>
      {trip.texts && (
        <section className={styles.trip}>
          {trip.departureCountdownText && <HomeSectionHeading text={trip.departureCountdownText} />}
          <UpcomingTripCard trip={trip} />
        </section>
      )}
    </div>
  );
});

function useRoomKept(): RefObject<HTMLDivElement | null> {
  const place = useRef<HTMLDivElement>(null);
  useEffect(() => {
    if (!place.current) return;
    const observer = new ResizeObserver(([entry]) => {
      const height = entry?.contentRect.height ?? 0;
      if (height === (upcomingTripRoom.read() ?? 0)) return;
      void (height ? upcomingTripRoom.write(height) : upcomingTripRoom.remove());
    });
    observer.observe(place.current);
    return () => observer.disconnect();
  }, []);
  return place;
}
