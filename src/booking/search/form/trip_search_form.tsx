import { observer } from "mobx-react-lite";
import { DateRangeField } from "#/booking/search/fields/date_range_field";
import { PassengersCabinField } from "#/booking/search/fields/passengers_cabin_field";
import { PayWithPointsRow } from "#/booking/search/fields/pay_with_points_row";
import { PromoCodeField } from "#/booking/search/fields/promo_code_field";
import { SearchFlightButton } from "#/booking/search/fields/search_flight_button";
import { TeenagerNotice } from "#/booking/search/fields/teenager_notice";
import { formatAmountText } from "#/core/number_texts";
import { AppForm } from "#/design/forms/app_form";
import { pointsBalance } from "#/member/session/profile_readers";
import { SessionManager } from "#/member/session/session_manager";
import { isSignedIn } from "#/member/session/signed_in";
import { useCtrl } from "#/toolkit/entry_context";
import { translate } from "#/toolkit/translations";
import { AirportFieldPair } from "#/travel/airports/airport_field_pair";
import { TripType } from "#/travel/lists/trip_types";
import styles from "#/travel/searches/search_form.module.css";
import { AlwaysOnCard } from "./always_on_card";
import { BookFlightPageCtrl } from "./book_flight_page_ctrl";

/** The form of a one-way journey, or of one there and back. */
export const TripSearchForm = observer(function TripSearchForm({ tripType }: { tripType: TripType }) {
  const page = useCtrl(BookFlightPageCtrl);
  const { form } = page;
  const showsErrors = page.showsErrors(tripType);
  const passengers = translate("book_flight_passengers_and_cabin_class");
  const promoCode = translate("book_flight_promo_code_optional");
  const points = formatAmountText(pointsBalance(SessionManager.profile) ?? "");
  return (
    <AppForm formKey={page.formKeys[tripType]}>
      <div className={styles.fields}>
        {isSignedIn() && (
          <PayWithPointsRow
            label={translate("book_flight_pay_with_pelora_points", { points })}
            value={form.payWithPoints}
            onChanged={(isOn) => page.setPayWithPoints(isOn)}
          />
        )}
        <AirportFieldPair
          route={form.route}
          showsErrors={showsErrors}
          onFieldTap={(end) => page.pickAirport(tripType, end)}
          onClear={(end) => form.clearAirport(undefined, end)}
          onSwap={() => page.swapAirports()}
        />
        <DateRangeField
          dates={form.dates}
          showReturnDate={tripType === TripType.roundTrip}
          showsError={showsErrors}
          onTap={() => page.pickDates(tripType)}
        />
        {passengers && (
          <PassengersCabinField
            label={passengers}
            summary={form.passengerSummary(tripType)}
            onTap={() => page.pickPassengers(tripType)}
          />
        )}
        {form.leavesOutTeens(tripType) && <TeenagerNotice />}
        {promoCode && (
          <PromoCodeField
            label={promoCode}
            value={form.promoCode}
            onChanged={(code) => {
              form.promoCode = code;
            }}
          />
        )}
        {form.alwaysOnDiscount.isEligible && !form.payWithPoints && <AlwaysOnCard page={page} />}
        <SearchFlightButton onPress={form.busy ? undefined : () => page.onSearchPressed(tripType)} />
      </div>
    </AppForm>
  );
});
