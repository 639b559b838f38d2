import { observer } from "mobx-react-lite";
import { useTitleId } from "#/toolkit/entry_context";
import { translate } from "#/toolkit/translations";
import styles from "./missing_tab_page.module.css";
import { tabs } from "./tab_page";

/** The page of tabs whose features don't exist yet. */
export default observer(function MissingTabPage({ index }: { index: number }) {
  return (
    <div className={styles.page}>
      <h1 id={useTitleId()}>{translate(tabs[index]?.label ?? "")}</h1>
    </div>
  );
});
