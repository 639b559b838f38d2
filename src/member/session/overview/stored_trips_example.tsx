import { observer } from "mobx-react-lite";
import { type FormEvent, useState } from "react";
import { NoticeBox } from "#/design/base/notices/notice_box";
import { NoticeType } from "#/design/base/notices/notice_frame";
import { useCtrl } from "#/toolkit/entry_context";
import styles from "./overview_example.module.css";
import { PlainList } from "./plain_list_example";
import { StoredTripsCtrl } from "./trips_reader_example";

/** The trips on this phone, and a way to add one that belongs to nobody's account. */
export const StoredTrips = observer(function StoredTrips() {
  const stored = useCtrl(StoredTripsCtrl);
  const [busy, setBusy] = useState(false);
  const fetchTrip = async (event: FormEvent<HTMLFormElement>) => {
    event.preventDefault();
    const fields = new FormData(event.currentTarget);
    const read = (name: string) => String(fields.get(name)).trim();
    setBusy(true);
    await stored.fetch(read("reference").toUpperCase(), read("lastName"));
    setBusy(false);
  };
  return (
    <div className={styles.page}>
      <PlainList title="Trips">
        {[...stored.trips].map(([reference, { bounds, stateType }]) => {
          const route = bounds?.map(
            ({ departure, arrival }) => `${departure?.airportCode}–${arrival?.airportCode}`,
          );
          const day = bounds?.[0]?.departure?.dateTime?.slice(0, 10);
          return [reference, route?.join(", "), day, stateType].filter(Boolean).join(" · ");
        })}
      </PlainList>
      <form className={styles.form} onSubmit={fetchTrip}>
        <label>
          Booking reference <input name="reference" required autoComplete="off" autoCapitalize="characters" />
        </label>
        <label>
          Last name <input name="lastName" required autoComplete="family-name" />
        </label>
        <button type="submit" disabled={busy}>
          Fetch trip
        </button>
        {stored.failure && <NoticeBox type={NoticeType.error} message={stored.failure} />}
      </form>
    </div>
  );
});
