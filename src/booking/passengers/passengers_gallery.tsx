import { observer } from "mobx-react-lite";
import { useEffect, useState } from "react";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { LoadingAnimationView } from "#/design/base/pictures/loading_animation_view";
import { ContactsTrial } from "./contacts/contacts_trial";
import { formatPassengerFullName, formatPassengerLabel } from "./forms/records/passenger_names";
import { PassengersGalleryCtrl } from "./passengers_gallery_ctrl";

/** Who travels in a booking for two adults, a teenager, a child and an infant. */
export default observer(function PassengersGallery() {
  const [ctrl] = useState(() => new PassengersGalleryCtrl());
  useEffect(() => {
    const visit = new AbortController();
    void ctrl.start(visit.signal);
    return () => visit.abort();
  }, [ctrl]);
  if (!ctrl.booking && !ctrl.failure) return <LoadingAnimationView size={60} />;
  return (
    <>
      {ctrl.failure && <p role="alert">{ctrl.failure}</p>}
      {ctrl.passengers.map((passenger, place) => (
        <AppSecondaryButton
          key={passenger.travellerId}
          label={
            formatPassengerFullName(passenger)
              ? formatPassengerLabel(passenger)
              : ctrl.emptyLabelOf(passenger)
          }
          onPress={() => ctrl.open(passenger, place)}
        />
      ))}
      {ctrl.booking && <ContactsTrial booking={ctrl.booking} config={ctrl.config} />}
      <AppSecondaryButton label="Begin again" onPress={() => ctrl.start()} />
    </>
  );
});
