import { observer } from "mobx-react-lite";
import { useId } from "react";
import { PassengerFormController } from "#/booking/passengers/forms/passenger_form_ctrl";
import { formatPassengerLabel } from "#/booking/passengers/forms/records/passenger_names";
import { initialsOf } from "#/core/people_names";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { useCtrl } from "#/toolkit/entry_context";
import { ownText } from "#/toolkit/own_text";
import { translate } from "#/toolkit/translations";
import styles from "./saved_traveller_picker.module.css";

/** The field that fills in the whole form from somebody whom the member has saved. */
export const SavedTravellerPicker = observer(function SavedTravellerPicker() {
  const form = useCtrl(PassengerFormController);
  const traveller = form.savedTraveller;
  const id = useId();
  return (
    <section aria-labelledby={id}>
      <p id={id} className={styles.label}>
        {translate("booking_pax_info_form_select_pax_label")}
      </p>
      <div className={styles.box}>
        <button
          type="button"
          className={styles.choice}
          aria-label={traveller ? undefined : ownText`Pick passenger`}
          onClick={() => form.pickSavedTraveller()}
        >
          {traveller ? (
            <>
              <span className={styles.initials} aria-hidden>
                {initialsOf(traveller)}
              </span>
              <span className={styles.name}>{formatPassengerLabel(traveller)}</span>
            </>
          ) : (
            <>
              <AppSvgIcon name="booking-circle-plus" size={18} color="primary1.base" />
              <span className={styles.hint}>{translate("booking_pax_info_form_select_pax_hint")}</span>
            </>
          )}
        </button>
        {traveller && (
          <TapArea label={ownText`Clear selected passenger`} onTap={() => form.clearSavedTraveller()}>
            <AppSvgIcon name="icon_close" size={20} color="primary1.base" />
          </TapArea>
        )}
      </div>
    </section>
  );
});
