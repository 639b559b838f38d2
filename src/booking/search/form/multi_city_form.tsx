import { observer } from "mobx-react-lite";
import { PassengersCabinField } from "#/booking/search/fields/passengers_cabin_field";
import { SearchFlightButton } from "#/booking/search/fields/search_flight_button";
import { TeenagerNotice } from "#/booking/search/fields/teenager_notice";
import { AppForm } from "#/design/forms/app_form";
import { useCtrl } from "#/toolkit/entry_context";
import { translate } from "#/toolkit/translations";
import { TripType } from "#/travel/lists/trip_types";
import styles from "#/travel/searches/search_form.module.css";
import { BookFlightPageCtrl } from "./book_flight_page_ctrl";
import { MultiCityRows } from "./multi_city_rows";

export const MultiCityForm = observer(function MultiCityForm() {
  const page = useCtrl(BookFlightPageCtrl);
  const { form } = page;
  const tripType = TripType.multiCity;
  return (
    <AppForm formKey={page.formKeys[tripType]}>
      <div className={styles.fields}>
        <MultiCityRows page={page} />
        <PassengersCabinField
          label={translate("book_flight_passengers_and_cabin_class")}
          summary={form.passengerSummary(tripType)}
          onTap={() => page.pickPassengers(tripType)}
        />
        {form.leavesOutTeens(tripType) && <TeenagerNotice />}
        <SearchFlightButton onPress={form.busy ? undefined : () => page.onSearchPressed(tripType)} />
      </div>
    </AppForm>
  );
});
