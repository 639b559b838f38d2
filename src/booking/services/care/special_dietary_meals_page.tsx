import { observer } from "mobx-react-lite";
import { ServicePageFrame } from "#/booking/services/service_page_frame";
import { ClearSelection } from "#/booking/services/views/clear_selection";
import { NoticeBox } from "#/design/base/notices/notice_box";
import { NoticeType } from "#/design/base/notices/notice_frame";
import { useCtrl } from "#/toolkit/entry_context";
import type { Provide } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import { useFirstPicture } from "#/toolkit/use_first_picture";
import { SpecialDietaryMealsCtrl } from "./special_dietary_meals_ctrl";
import { FlightChoices, PassengerChoice } from "./views/flight_choices";

export const provide: Provide<"/special_dietary_meals"> = (scope, args) =>
  scope.provide(SpecialDietaryMealsCtrl, () => new SpecialDietaryMealsCtrl(args));

/** The page with the meals that suit people's diets, for each flight. */
export default observer(function SpecialDietaryMealsPage() {
  const page = useCtrl(SpecialDietaryMealsCtrl);
  const isFirstPicture = useFirstPicture(page);
  return (
    <ServicePageFrame page={page}>
      {page.mentionsInfants && (
        <NoticeBox type={NoticeType.info} message={translate("booking_special_dietary_meal_infant_des")} />
      )}
      <ClearSelection
        titleKey="booking_confirm_meal_change"
        messageKey="booking_confirm_meal_change_des"
        onClear={() => page.clearAll()}
      />
      {page.ways.slice(0, isFirstPicture ? 1 : undefined).map((way) => (
        <FlightChoices
          key={way.key}
          way={way}
          percentSaved={page.percentSavedOn(way)}
          absenceKey="booking_special_dietary_not_available"
        >
          {way.passengers.slice(0, isFirstPicture ? 3 : undefined).map((passenger) => {
            const value = page.chosenNames(passenger);
            const isOffered = page.optionsFor(passenger).length > 0;
            const label = translate(isOffered ? "booking_meal_type" : "booking_unable_to_select_service");
            return (
              <PassengerChoice
                key={passenger.key}
                passenger={passenger}
                value={value}
                label={label}
                name={value || label}
                onTap={page.canChoose(passenger) ? () => page.openOptions(passenger) : undefined}
                note={page.noteFor(passenger)}
              />
            );
          })}
        </FlightChoices>
      ))}
    </ServicePageFrame>
  );
});
