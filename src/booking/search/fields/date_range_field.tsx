import { observer } from "mobx-react-lite";
import { formatParsedDateText } from "#/core/dates/date_texts";
import { ChoiceField } from "#/design/forms/fields/choice_field";
import { FieldValue } from "#/design/forms/fields/field_value";
import { translate } from "#/toolkit/translations";
import type { TravelDateRange } from "#/travel/searches/flight_search";

interface Props {
  dates: TravelDateRange;
  showReturnDate: boolean;
  showsError: boolean;
  onTap: () => unknown;
}

/** The departure, and the return if there is one. One tap leads to both. */
export const DateRangeField = observer(function DateRangeField(field: Props) {
  const { dates, showReturnDate, showsError, onTap } = field;
  const label = translate("book_flight_time_label");
  return (
    <ChoiceField
      name={label}
      isFilled={Boolean(dates.dateFrom && (dates.dateUntil || !showReturnDate))}
      error={`${label} ${translate("form_empty_error")}`}
      showsError={showsError}
      onTap={onTap}
    >
      <FieldValue label={translate("book_flight_time_depart")} value={shortDate(dates.dateFrom)} />
      {showReturnDate && (
        <FieldValue label={translate("book_flight_time_return")} value={shortDate(dates.dateUntil)} />
      )}
    </ChoiceField>
  );
});

const shortDate = (day: string | undefined): string => formatParsedDateText(day, "d MMM yyyy");
