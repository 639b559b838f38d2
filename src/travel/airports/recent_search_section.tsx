import { observer } from "mobx-react-lite";
import { formatParsedDateText } from "#/core/dates/date_texts";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { ownText } from "#/toolkit/own_text";
import { translate } from "#/toolkit/translations";
import type { RecentSearch } from "#/travel/searches/recent_search_records";
import rows from "./airport_rows.module.css";
import styles from "./recent_search_section.module.css";

interface Props {
  searches: readonly RecentSearch[];
  onSelect: (recent: RecentSearch) => void;
}

export const RecentSearchSection = observer(function RecentSearchSection({ searches, onSelect }: Props) {
  return (
    <section className={rows.block}>
      <h3>{translate("airport_recent_search_header")}</h3>
      <ul>
        {searches.map((recent) => (
          <li key={recent.tripType + recent.hash}>
            <RecentSearchRow recent={recent} onTap={() => onSelect(recent)} />
          </li>
        ))}
      </ul>
    </section>
  );
});

const RecentSearchRow = observer(function RecentSearchRow(row: { recent: RecentSearch; onTap: () => void }) {
  const { displayModel } = row.recent;
  const { origin = "", dest = "", departDate, returnDate, paxCount, cabinClass, totalCities } = displayModel;
  const days = [departDate, returnDate].map((day) => formatParsedDateText(day, "d MMM yyyy")).filter(Boolean);
  return (
    <button type="button" className={rows.row} onClick={row.onTap}>
      <AppSvgIcon name="icon_recent_search" size={24} color="primary2.base" label={ownText`Recent Search`} />
      <span className={styles.texts}>
        <strong>{translate("airport_search_recent_search_ond_label", { origin, dest })}</strong>
        <span>
          {`${days.join(" - ")}, `}
          <AppSvgIcon name="icon_recent_search_passenger" size={14} color="neutral2.udark" />
          {` ${paxCount ?? ""} ${cabinClass ? translate(cabinClass) : ""}`}
        </span>
        {totalCities !== undefined && (
          <span>{translate("airport_search_recent_search_cities_label", { count: totalCities })}</span>
        )}
      </span>
    </button>
  );
});
