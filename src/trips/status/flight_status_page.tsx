import { observer } from "mobx-react-lite";
import { formatParsedDateText } from "#/core/dates/date_texts";
import { AppButton } from "#/design/base/buttons/app_button";
import { AppPage } from "#/design/base/page/app_page";
import { LoadingOverlay } from "#/design/base/panels/loading_overlay";
import { SwipedPages } from "#/design/cards/tabs/swiped_pages";
import { AppForm } from "#/design/forms/app_form";
import { ChoiceField } from "#/design/forms/fields/choice_field";
import { FieldValue } from "#/design/forms/fields/field_value";
import { FormTextField } from "#/design/forms/fields/form_text_field";
import { useCtrl } from "#/toolkit/entry_context";
import type { Provide } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import { useFirstPicture } from "#/toolkit/use_first_picture";
import { AirportFieldPair } from "#/travel/airports/airport_field_pair";
import form from "#/travel/searches/search_form.module.css";
import styles from "./flight_status_page.module.css";
import { FlightStatusSearchCtrl, FlightStatusTab } from "./flight_status_search_ctrl";

export const provide: Provide<"/flight_status"> = (scope) =>
  scope.provide(FlightStatusSearchCtrl, () => new FlightStatusSearchCtrl());

const tabs = [FlightStatusTab.cities, FlightStatusTab.flightNumber];

/** Looks up how flights stand, by their route or by their number. */
export default observer(function FlightStatusPage() {
  const status = useCtrl(FlightStatusSearchCtrl);
  const title = translate("flight_status_title");
  const isFirstPicture = useFirstPicture(tabs);
  return (
    <AppPage title={title} selfScrolling>
      <SwipedPages
        tabs={[translate("flight_status_cities"), translate("flight_status_number")]}
        tabBarPadding="0 24px"
        label={title}
        initialPage={tabs.indexOf(status.tab)}
        onSettled={(place) => status.selectTab(tabs[place] ?? FlightStatusTab.cities)}
        // The form out of sight comes after the first picture.
        pages={tabs.map((tab) =>
          isFirstPicture && tab !== status.tab ? null : <FlightStatusSearchForm key={tab} tab={tab} />,
        )}
      />
      <SearchUnderWay />
    </AppPage>
  );
});

/** The loading layer. It stands by itself, so that a search doesn't draw its forms anew. */
const SearchUnderWay = observer(function SearchUnderWay() {
  return useCtrl(FlightStatusSearchCtrl).isLoading && <LoadingOverlay />;
});

const FlightStatusSearchForm = observer(function FlightStatusSearchForm({ tab }: { tab: FlightStatusTab }) {
  const status = useCtrl(FlightStatusSearchCtrl);
  const showsErrors = status.submitted.has(tab);
  const dateLabel = translate("book_flight_time_label");
  const search = () => status.search(tab);
  return (
    <AppForm formKey={status.formKeys[tab]} isKept>
      <div className={form.fields}>
        <ChoiceField
          name={dateLabel}
          isFilled={status.date !== undefined}
          error={`${dateLabel} ${translate("form_empty_error")}`}
          showsError={showsErrors}
          onTap={() => status.pickDate()}
        >
          <FieldValue label={translate("date")} value={formatParsedDateText(status.date, "d MMM yyyy")} />
        </ChoiceField>
        {tab === FlightStatusTab.cities ? (
          <AirportFieldPair
            route={status.airports}
            showsErrors={showsErrors}
            onFieldTap={(end) => status.pickAirport(end)}
            onSwap={() => status.swapAirports()}
          />
        ) : (
          <FlightNumberField onSubmitted={search} />
        )}
        <div className={styles.button} onPointerDown={() => status.askAhead(tab)}>
          <AppButton label={translate("flight_status_view")} width="100%" padding="15px" onPress={search} />
        </div>
      </div>
    </AppForm>
  );
});

const FlightNumberField = observer(function FlightNumberField({
  onSubmitted,
}: {
  onSubmitted: () => unknown;
}) {
  const status = useCtrl(FlightStatusSearchCtrl);
  return (
    <div className={styles.number}>
      <FormTextField
        hint={translate("flight_status_number")}
        value={status.flightNumber}
        onChanged={(text) => {
          status.flightNumber = text;
        }}
        errorSuffix={translate("form_empty_error")}
        inputPattern="[a-zA-Z0-9]"
        maxLength={6}
        autoComplete="off"
        enterKeyHint="search"
        onSubmitted={() => void onSubmitted()}
        upperCase
      />
      <p>{translate("flight_status_note")}</p>
    </div>
  );
});
