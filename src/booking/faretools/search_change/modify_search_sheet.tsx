import { observer } from "mobx-react-lite";
import { DateRangeField } from "#/booking/search/fields/date_range_field";
import { PassengersCabinField } from "#/booking/search/fields/passengers_cabin_field";
import { PromoCodeField } from "#/booking/search/fields/promo_code_field";
import { SearchFlightButton } from "#/booking/search/fields/search_flight_button";
import { TeenagerNotice } from "#/booking/search/fields/teenager_notice";
import { SwipedPages } from "#/design/cards/tabs/swiped_pages";
import { AppForm } from "#/design/forms/app_form";
import { useCtrl, useTitleId } from "#/toolkit/entry_context";
import { translate } from "#/toolkit/translations";
import { useFirstPicture } from "#/toolkit/use_first_picture";
import { AirportFieldPair } from "#/travel/airports/airport_field_pair";
import { TripType } from "#/travel/lists/trip_types";
import form from "#/travel/searches/search_form.module.css";
import { type ChangeableTripType, changeableTripTypes, ModifySearchCtrl } from "./modify_search_ctrl";
import styles from "./modify_search_sheet.module.css";

const tabLabels = ["book_flight_tab_round_trip", "book_flight_tab_one_way"];

export const ModifySearchSheet = observer(function ModifySearchSheet() {
  const search = useCtrl(ModifySearchCtrl);
  const title = translate("booking_modify_search_title");
  const isFirstPicture = useFirstPicture(search);
  return (
    <div className={styles.sheet}>
      <h2 id={useTitleId()} className={styles.title}>
        {title}
      </h2>
      <SwipedPages
        tabs={tabLabels.map((label) => translate(label))}
        tabBarPadding="0 24px"
        label={title}
        shown={changeableTripTypes.indexOf(search.tripType)}
        onSettled={(place) => {
          search.tripType = changeableTripTypes[place] ?? TripType.roundTrip;
        }}
        pages={changeableTripTypes.map(
          (tripType) =>
            (tripType === search.tripType || !isFirstPicture) && (
              <TripTypeSearchForm key={tripType} search={search} tripType={tripType} />
            ),
        )}
      />
    </div>
  );
});

interface FormProps {
  search: ModifySearchCtrl;
  tripType: ChangeableTripType;
}

export const TripTypeSearchForm = observer(function TripTypeSearchForm(props: FormProps) {
  const { search, tripType } = props;
  const canChangeRoute = search.changes?.route;
  // As the sheet comes, people see its upper end.
  const isFirstPicture = useFirstPicture(search);
  return (
    <AppForm formKey={search.formKeys[tripType]} isKept>
      <div className={form.fields}>
        <AirportFieldPair
          route={search.route}
          showsErrors={search.submitted.has(tripType)}
          onFieldTap={canChangeRoute ? (end) => search.pickAirport(end) : undefined}
          onClear={canChangeRoute ? (end) => search.clearAirport(end) : undefined}
          onSwap={canChangeRoute ? () => search.swapAirports() : undefined}
        />
        {!isFirstPicture && <LowerFields {...props} />}
      </div>
    </AppForm>
  );
});

const LowerFields = observer(function LowerFields({ search, tripType }: FormProps) {
  const { changes } = search;
  return (
    <>
      <DateRangeField
        dates={search.dates}
        showReturnDate={tripType === TripType.roundTrip}
        showsError={search.submitted.has(tripType)}
        onTap={() => search.pickDates(tripType)}
      />
      <PassengersCabinField
        label={translate("book_flight_passengers_and_cabin_class")}
        summary={search.passengerSummary}
        onTap={changes?.passengers ? () => search.pickPassengers() : undefined}
      />
      {changes && changes.promotionCode !== "hidden" && (
        <PromoCodeField
          label={translate("book_flight_promo_code_optional")}
          value={search.promoCode}
          onChanged={
            changes.promotionCode === "editable"
              ? (code) => {
                  search.promoCode = code;
                }
              : undefined
          }
        />
      )}
      {search.teenagerWarning && <TeenagerNotice />}
      <SearchFlightButton onPress={() => search.search(tripType)} />
    </>
  );
});
