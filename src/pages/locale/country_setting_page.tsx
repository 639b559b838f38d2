import { observer } from "mobx-react-lite";
import { useState } from "react";
import { savedCountryCode } from "#/core/config/languages";
import { readCountries } from "#/core/config/locale_choice";
import { AppPage } from "#/design/base/page/app_page";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { FormTextField } from "#/design/forms/fields/form_text_field";
import { SearchMatches } from "#/design/forms/lists/search_matches";
import { useEntry } from "#/toolkit/entry_context";
import { ownText } from "#/toolkit/own_text";
import { translate } from "#/toolkit/translations";
import { ChoiceRow } from "./choice_row";
import { filterCountries } from "./filter_countries";
import styles from "./setting_page.module.css";

/** The choice of a country, with which the page closes; whoever opened it applies the choice. */
export default observer(function CountrySettingPage({
  title = translate("side_menu_country"),
}: {
  title?: string;
}) {
  const page = useEntry();
  const [countries] = useState(readCountries);
  const [query, setQuery] = useState("");
  const found = filterCountries(countries, query);
  return (
    <AppPage title={title} selfScrolling>
      <div className={styles.searched}>
        <div className={styles.search}>
          <FormTextField
            searchMode
            value={query}
            onChanged={setQuery}
            hint={translate("country_search_hint")}
            hintStyle={{ type: "b1", color: "neutral2.udark" }}
            textStyle={{ type: "b1", color: "primary1.base" }}
            fillColor="neutral2.ulight"
            inputFilters={[]}
            suffixIcon={<AppSvgIcon name="circle_xmark" label={ownText`clear`} />}
          />
        </div>
        <SearchMatches query={query} count={found.length} />
        <ul className={styles.list}>
          {found.map((country) => (
            <ChoiceRow
              key={country.Code}
              code={country.Code ?? ""}
              label={country.Name ?? ""}
              isCurrent={country.Code === savedCountryCode()}
              onTap={() => page.close(country)}
            />
          ))}
        </ul>
      </div>
    </AppPage>
  );
});
