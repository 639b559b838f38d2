import { observer } from "mobx-react-lite";
import { useEffect, useState } from "react";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { LoadingAnimationView } from "#/design/base/pictures/loading_animation_view";
import { useEntry } from "#/toolkit/entry_context";
import { appNavigator } from "#/toolkit/navigator";
import { PassengersGalleryCtrl } from "./passengers_example";
import { PassengerDetailsFormCtrl } from "./step/passenger_details_form_ctrl";
import { PassengerFormArea } from "./step/views/passenger_form_area";

/** The passengers and contacts of a booking for two adults, a teenager, a child and an infant. */
export default observer(function PassengersGallery() {
  const { scope } = useEntry();
  const [ctrl] = useState(() => new PassengersGalleryCtrl());
  useEffect(() => {
    const visit = new AbortController();
    void ctrl.start(visit.signal);
    return () => visit.abort();
  }, [ctrl]);
  const { form, failure } = ctrl;
  if (form) scope.replace(PassengerDetailsFormCtrl, form);
  if (!form && !failure) return <LoadingAnimationView size={60} />;
  return (
    <>
      {failure && <p role="alert">{failure}</p>}
      {form && <PassengerFormArea />}
      <AppSecondaryButton label="Begin again" onPress={() => ctrl.start()} />
      {form && (
        <AppSecondaryButton
          label="On their page"
          onPress={() => void appNavigator.open("/booking_passengers_info", {})}
        />
      )}
    </>
  );
});
