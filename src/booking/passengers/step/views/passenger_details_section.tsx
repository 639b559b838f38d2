import { observer } from "mobx-react-lite";
import { currentBookingState } from "#/booking/engine/current_booking";
import { formatPassengerLabel } from "#/booking/passengers/forms/records/passenger_names";
import { PassengerDetailsFormCtrl } from "#/booking/passengers/step/passenger_details_form_ctrl";
import { trackStepTap } from "#/booking/passengers/step/passenger_step_tracking";
import { TitledFormSection } from "#/booking/shared/cards/titled_form_section";
import { initialsOf, namesOf } from "#/core/people_names";
import { TagChip } from "#/design/base/panels/tag_chip";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { useCtrl } from "#/toolkit/entry_context";
import { translate } from "#/toolkit/translations";
import { numbered, numbersOfNamesakes } from "#/travel/travellers/same_names";
import { TravellerRow } from "#/travel/travellers/traveller_row";
import { LoginBanner } from "./login_banner";
import styles from "./passenger_details_section.module.css";
import { QuickSignUpBanner } from "./quick_sign_up_banner";

/** The list of everybody who travels. A tap on somebody opens their form. */
export const PassengerDetailsSection = observer(function PassengerDetailsSection() {
  const { config, passengers, offeredTravellers } = useCtrl(PassengerDetailsFormCtrl);
  const isGuest = offeredTravellers.length === 0;
  return (
    <TitledFormSection
      title={translate("booking_pax_info_pax_details_title")}
      description={translate("booking_pax_info_pax_details_desc")}
    >
      {isGuest && config.lateLogin?.isEnabled && (
        <LoginBanner
          title={translate("booking_pax_info_login_banner_title")}
          onTap={() => trackStepTap("Late Login")}
        />
      )}
      <ul className={styles.passengers}>
        {passengers.map((passenger, place) => (
          <li key={passenger.travellerId}>
            <PassengerCard place={place} />
          </li>
        ))}
      </ul>
      {isGuest && config.peloraQuickSignUp?.shouldDisplay && <QuickSignUpBanner />}
    </TitledFormSection>
  );
});

const PassengerCard = observer(function PassengerCard({ place }: { place: number }) {
  const form = useCtrl(PassengerDetailsFormCtrl);
  const passenger = form.passengers[place];
  if (!passenger) return null;
  const { passengerType, accompanyingAdult } = passenger;
  const namesakes = numbersOfNamesakes(currentBookingState().cart?.data.travelers);
  const name = namesOf(passenger)
    ? numbered(formatPassengerLabel(passenger), namesakes.get(passenger.travellerId))
    : form.emptyLabelOf(passenger);
  const adult =
    accompanyingAdult && numbered(namesOf(accompanyingAdult), namesakes.get(accompanyingAdult.travellerId));
  const status = form.statusOf(place);
  return (
    <TravellerRow
      place={place}
      name={adult ? `${name} ${translate("booking_pax_info_form_infant_with", { name: adult })}` : name}
      initials={initialsOf(passenger)}
      type={passengerType && translate(`booking_pax_info_pax_type_${passengerType}`)}
      trailing={<AppSvgIcon name="angle-right" size={20} color="primary1.base" className={styles.way} />}
      onTap={() => form.openPassenger(place)}
    >
      <TagChip
        text={translate(`booking_pax_info_pax_details_status_${status}`)}
        backgroundColor={status === "completed" ? "secondary2.base" : "neutral2.dark"}
        textStyle={{ type: "tag", color: "neutral1.base" }}
      />
    </TravellerRow>
  );
});
