import { observer } from "mobx-react-lite";
import { AppPage } from "#/design/base/page/app_page";
import { HtmlText } from "#/design/base/texts/html_text";
import type { ArgumentsOf } from "#/toolkit/routes";
import { addBuiltInTexts, translate } from "#/toolkit/translations";
import texts from "./detail_built_in_texts";
import styles from "./detail_page.module.css";

addBuiltInTexts(texts);

export default observer(function GeneralTextPage({ title, data = "" }: ArgumentsOf<"/general_text">) {
  return (
    <AppPage title={title}>
      <div className={styles.plain}>
        <HtmlText html={data || translate("home_nothing_to_read")} />
      </div>
    </AppPage>
  );
});
