import { observer } from "mobx-react-lite";
import { supportedLocales } from "#/core/config/languages";
import { splitLocale, tagOfLocale } from "#/core/locale_names";
import { AppPage } from "#/design/base/page/app_page";
import { useEntry } from "#/toolkit/entry_context";
import { currentLocale, translate } from "#/toolkit/translations";
import { ChoiceRow } from "./choice_row";
import styles from "./setting_page.module.css";

/** The choice of a language, with which the page closes; whoever opened it applies the choice. */
export default observer(function LanguageSettingPage({
  title = translate("side_menu_language"),
}: {
  title?: string;
}) {
  const page = useEntry();
  return (
    <AppPage title={title}>
      <h2 className={styles.heading}>{translate("side_menu_language_header")}</h2>
      <ul className={styles.list}>
        {supportedLocales.map((locale) => (
          <ChoiceRow
            key={locale}
            code={splitLocale(locale).country}
            label={translate(tagOfLocale(locale))}
            isCurrent={locale === currentLocale()}
            onTap={() => page.close(locale)}
          />
        ))}
      </ul>
    </AppPage>
  );
});
