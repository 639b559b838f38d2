import { observer } from "mobx-react-lite";
import { translate } from "../../toolkit/translations";

/** Stands in for every route that the app doesn't know. */
export default observer(function UpdaterPage() {
  return <p>{translate("loading_label")}</p>;
});
