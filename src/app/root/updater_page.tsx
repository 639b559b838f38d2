import { observer } from "mobx-react-lite";
import { translate } from "../../toolkit/translations";
import styles from "./plain_page.module.css";

/** Stands in for every route that the app doesn't know. */
export default observer(function UpdaterPage() {
  return <p className={styles.page}>{translate("loading_label")}</p>;
});
