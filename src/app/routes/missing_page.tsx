import { observer } from "mobx-react-lite";
import { AppButton } from "#/design/base/buttons/app_button";
import { titleId, useEntry } from "#/toolkit/entry_context";
import { translate } from "#/toolkit/translations";
import styles from "./missing_page.module.css";

/** Stands in for the pages whose features don't exist yet. */
export default observer(function MissingPage() {
  const page = useEntry();
  return (
    <div className={styles.page}>
      <h1 id={titleId(page)}>{"name" in page ? String(page.name) : ""}</h1>
      <AppButton label={translate("alert_close_label")} onPress={() => page.close()} />
    </div>
  );
});
