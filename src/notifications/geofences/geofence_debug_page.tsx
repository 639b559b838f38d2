import { observer } from "mobx-react-lite";
import { AppButton } from "#/design/base/buttons/app_button";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { AppPage } from "#/design/base/page/app_page";
import { FormTextField } from "#/design/forms/fields/form_text_field";
import { useCtrl } from "#/toolkit/entry_context";
import type { Provide } from "#/toolkit/routes";
import { GeofenceDebugCtrl } from "./geofence_debug_ctrl";
import styles from "./geofence_debug_page.module.css";

export const provide: Provide<"/geofence_page"> = (scope) =>
  scope.provide(GeofenceDebugCtrl, () => new GeofenceDebugCtrl());

/** The page on which testers try out the fences. It speaks English only. */
export default observer(function GeofenceDebugPage() {
  const page = useCtrl(GeofenceDebugCtrl);
  return (
    <AppPage title="Geofencing example" onRefresh={() => page.refreshGeofenceList()}>
      <div className={styles.page}>
        {page.position && (
          <div>
            <AppSecondaryButton label="Current Location" onPress={() => page.copyCurrentPosition()} />
            <p className={styles.copyable}>
              Copyable =&gt; User lat : {page.position.latitude} User long: {page.position.longitude}
            </p>
          </div>
        )}
        <h2>Geofence Logs:</h2>
        {/* biome-ignore lint/a11y/noNoninteractiveTabindex: it scrolls */}
        <pre className={styles.logs} tabIndex={0}>
          {page.logs.join("\n")}
        </pre>
        <AppSecondaryButton label="Copy the logs" onPress={() => page.copyLogs()} />
        <AppButton label="Trigger ADOBEPOI Enter" onPress={() => page.cross("enter")} />
        <AppButton label="Trigger ADOBEPOI Exit" onPress={() => page.cross("exit")} />
        <AppButton label="Register QVZ" onPress={() => page.registerHubTestGeofence()} />
        <p>User in Kelvara: {String(page.isUserAtHub)}</p>
        <AppButton label="Check if user in Kelvara" onPress={() => page.checkUserAtHub()} />
        <p className={styles.copyable}>Registered Geofences: [{page.registered.join(", ")}]</p>
        <AppButton label="Unregister First Airport in List" onPress={() => page.unregisterFirst()} />
        <FormTextField
          hint="PNR"
          value={page.bookingReference}
          onChanged={(text) => {
            page.bookingReference = text;
          }}
        />
        <FormTextField
          hint="Airport Code Eg. QVZ"
          value={page.airportCode}
          onChanged={(text) => {
            page.airportCode = text;
          }}
        />
        <NumberField hint="Latitude" of="latitude" />
        <NumberField hint="Longitude" of="longitude" />
        <NumberField hint="Radius" of="radius" />
        <AppButton label="Register Input LatLng" onPress={() => page.registerEnteredGeofence()} />
      </div>
    </AppPage>
  );
});

/** A field for a number. What is none leaves the one before. */
const NumberField = observer(function NumberField(field: {
  hint: string;
  of: "latitude" | "longitude" | "radius";
}) {
  const page = useCtrl(GeofenceDebugCtrl);
  return (
    <FormTextField
      hint={field.hint}
      inputMode="decimal"
      value={String(page[field.of])}
      onChanged={(text) => {
        const number = Number(text);
        if (text.trim() && Number.isFinite(number)) page[field.of] = number;
      }}
    />
  );
});
