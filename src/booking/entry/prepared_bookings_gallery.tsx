import { observer } from "mobx-react-lite";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { appNavigator } from "#/toolkit/navigator";
import styles from "./prepared_bookings_gallery.module.css";

const searches = {
  oneway: "One way",
  return: "Return",
  multicity: "Several cities",
  london: "From London",
  singapore: "From Singapore",
  sydney: "From Sydney",
  delhi: "From Delhi",
  train: "With a train",
  airports: "With a change of airports",
  WEBREFX: "In the web",
  WEBDX: "In the newer web",
  PORTALDX: "In the portal",
  WEB504: "Not now",
  FAIL600040: "Refused",
  FAIL500: "Refused in the web, too",
  SAVE20: "Cheaper with a code",
  VARIETY: "Fares of all kinds",
  CROWDED: "60 flights",
  FLEXIBLE: "Flexible dates",
  WARN700037: "No flight that week",
};

/** Bookings that begin at once, and the ways they can take. */
export default observer(function PreparedBookingsGallery() {
  return (
    <div className={styles.list}>
      {Object.entries(searches).map(([cacheKey, label]) => (
        <AppSecondaryButton
          key={cacheKey}
          label={label}
          onPress={() => void appNavigator.open("/booking_dsp_entry", { cacheKey })}
        />
      ))}
      <AppSecondaryButton
        label="Nothing to show"
        onPress={() => void appNavigator.open("/booking_flow_error_page", { errorCode: 42 })}
      />
    </div>
  );
});
