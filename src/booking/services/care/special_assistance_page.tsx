import { observer } from "mobx-react-lite";
import { ServicePageFrame } from "#/booking/services/service_page_frame";
import { ClearSelection } from "#/booking/services/views/clear_selection";
import { useCtrl } from "#/toolkit/entry_context";
import { ownText } from "#/toolkit/own_text";
import type { Provide } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import { useFirstPicture } from "#/toolkit/use_first_picture";
import { SpecialAssistanceCtrl } from "./special_assistance_ctrl";
import { FlightChoices, PassengerChoice } from "./views/flight_choices";

export const provide: Provide<"/special_assistance"> = (scope, args) =>
  scope.provide(SpecialAssistanceCtrl, () => new SpecialAssistanceCtrl(args));

/** The page with the help that people need on each flight. */
export default observer(function SpecialAssistancePage() {
  const page = useCtrl(SpecialAssistanceCtrl);
  const isFirstPicture = useFirstPicture(page);
  return (
    <ServicePageFrame page={page}>
      <ClearSelection
        titleKey="booking_clear_selection_title"
        messageKey="booking_alert_prompt_clear_selection"
        onClear={() => page.clearAll()}
      />
      {page.ways.slice(0, isFirstPicture ? 1 : undefined).map((way) => (
        <FlightChoices key={way.key} way={way} absenceKey="booking_special_assistance_not_available">
          {way.passengers.slice(0, isFirstPicture ? 3 : undefined).map((passenger) => {
            const value = page.chosenNames(passenger);
            const isOffered = passenger.offered.length > 0;
            const label = translate(
              isOffered ? "booking_request_options" : "booking_unable_to_select_service",
            );
            return (
              <PassengerChoice
                key={passenger.key}
                passenger={passenger}
                value={value}
                label={label}
                name={ownText`Selected ${value || label}`}
                onTap={isOffered ? () => page.openOptions(passenger) : undefined}
              />
            );
          })}
        </FlightChoices>
      ))}
    </ServicePageFrame>
  );
});
