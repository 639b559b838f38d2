import { observer } from "mobx-react-lite";
import { DateRangeField } from "#/booking/search/fields/date_range_field";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { useEntry } from "#/toolkit/entry_context";
import { translate } from "#/toolkit/translations";
import { AirportFieldPair } from "#/travel/airports/airport_field_pair";
import { TripType } from "#/travel/lists/trip_types";
import type { BookFlightPageCtrl } from "./book_flight_page_ctrl";
import styles from "./multi_city_rows.module.css";
import type { MultiCityRow as Row } from "./multi_city_rows_ctrl";

export const MultiCityRows = observer(function MultiCityRows({ page }: { page: BookFlightPageCtrl }) {
  const { multiCityRows } = page.form;
  const { focus } = useEntry();
  return (
    <>
      {multiCityRows.rows.map((row, index) => (
        <MultiCityRow key={row.id} row={row} index={index} page={page} />
      ))}
      {multiCityRows.canAdd && (
        <div className={styles.add}>
          <TapArea onTap={() => focus.goOnAtAdded(() => multiCityRows.addRow())}>
            <span className={styles.link}>
              <AppSvgIcon name="add_blue" size={20} color="primary1.base" />
              {translate("book_flight_multicity_add_another_flight")}
            </span>
          </TapArea>
        </div>
      )}
    </>
  );
});

const MultiCityRow = observer(function MultiCityRow(props: {
  row: Row;
  index: number;
  page: BookFlightPageCtrl;
}) {
  const { row, index, page } = props;
  const { multiCityRows } = page.form;
  const tripType = TripType.multiCity;
  const showsErrors = page.showsErrors(tripType);
  const title = translate("book_flight_destination", { ordinal: translate(`ordinal_${index + 1}`) });
  return (
    <section className={styles.row} aria-label={title}>
      <header className={styles.header}>
        <h2>{title}</h2>
        {multiCityRows.canRemove && (
          <TapArea onTap={() => page.form.multiCityRows.removeRow(index)}>
            <span className={styles.link}>
              <AppSvgIcon name="icon_trashcan" size={16} color="primary1.base" />
              {translate("book_flight_multicity_remove")}
            </span>
          </TapArea>
        )}
      </header>
      <AirportFieldPair
        route={row.ondInput}
        showsErrors={showsErrors}
        onFieldTap={(end) => page.pickAirport(tripType, end, index)}
        onClear={(end) => page.form.clearAirport(index, end)}
      />
      <DateRangeField
        dates={row.timeInputs}
        showReturnDate={false}
        showsError={showsErrors}
        onTap={() => page.pickDates(tripType, index)}
      />
    </section>
  );
});
