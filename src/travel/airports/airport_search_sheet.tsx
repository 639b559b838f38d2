import { observer } from "mobx-react-lite";
import { useRef } from "react";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { LoadingAnimationView } from "#/design/base/pictures/loading_animation_view";
import { FormTextField } from "#/design/forms/fields/form_text_field";
import { useCtrl, useTitleId } from "#/toolkit/entry_context";
import { translate } from "#/toolkit/translations";
import sheet from "#/travel/searches/search_sheet.module.css";
import { AirportRows } from "./airport_rows";
import { AirportSearchCtrl } from "./airport_search_ctrl";
import styles from "./airport_search_sheet.module.css";
import { RecentSearchSection } from "./recent_search_section";
import { useReadyField } from "./use_ready_field";
import { useRowsToDraw } from "./use_rows_to_draw";

export const AirportSearchSheet = observer(function AirportSearchSheet() {
  const search = useCtrl(AirportSearchCtrl);
  const header = useRef<HTMLElement>(null);
  useReadyField(header, search.lookAhead);
  const title = search.end === "depart" ? "airport_list_dep_title" : "airport_list_arrival_title";
  return (
    <div className={sheet.sheet}>
      <header ref={header} className={styles.top}>
        <h2 id={useTitleId()}>{translate(title)}</h2>
        <FormTextField
          value={search.query}
          onChanged={(text) => {
            search.query = text;
          }}
          hint={translate("airport_search_hint")}
          inputFilters={[]}
          searchMode
          alwaysShowSuffix={search.showsRecentSearches}
        />
      </header>
      <Results search={search} />
    </div>
  );
});

const Results = observer(function Results({ search }: { search: AirportSearchCtrl }) {
  const { query, found, recentSearches, nearest, isLoading, failure } = search;
  const rows = useRowsToDraw(found);
  const choose = (airport: (typeof nearest)[number]) => search.choose({ airport });
  const isUnknown = !isLoading && !failure && found.length === 0;
  return (
    <div {...rows.scroller} className={styles.results}>
      {!query && recentSearches.length > 0 && (
        <RecentSearchSection searches={recentSearches} onSelect={(recent) => search.choose({ recent })} />
      )}
      {!query && nearest.length > 0 && (
        <AirportRows
          heading={translate("airport_search_nearest_header")}
          airports={nearest}
          onSelect={choose}
        />
      )}
      {rows.blocks.map(({ heading, airports }) => (
        <AirportRows
          key={heading ?? ""}
          heading={heading && translate(heading)}
          airports={airports}
          saysAirport={!search.showsRecentSearches}
          onSelect={choose}
        />
      ))}
      {isLoading && (
        <div className={styles.loading}>
          <LoadingAnimationView />
        </div>
      )}
      {failure && <Failure text={failure} onRetry={() => search.load()} />}
      <p role="status" className={styles.message}>
        {isUnknown && translate("airport_search_empty")}
      </p>
    </div>
  );
});

/** What stands in the place of the airports after a failure. Recent searches above it go on working. */
const Failure = observer(function Failure({ text, onRetry }: { text: string; onRetry: () => unknown }) {
  return (
    <div className={styles.failure}>
      <p role="alert">{text}</p>
      <AppSecondaryButton label={translate("alert_try_again")} onPress={onRetry} />
    </div>
  );
});
