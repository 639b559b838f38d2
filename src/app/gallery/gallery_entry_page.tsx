import { observer } from "mobx-react-lite";
import { titleId, useEntry } from "../../toolkit/entry_context";
import type { RouteArguments } from "../../toolkit/routes";
import { currentLocale, setLocale } from "../../toolkit/translations";
import styles from "./gallery.module.css";

const LOCALES = ["en_GB", "fr_FR"];

export default observer(function GalleryEntryPage({ title, View }: RouteArguments["/gallery_entry"]) {
  return (
    <div className={styles.page}>
      <h1 id={titleId(useEntry())}>{title}</h1>
      <label>
        Language{" "}
        <select value={currentLocale()} onChange={({ target }) => setLocale(target.value)}>
          {LOCALES.map((locale) => (
            <option key={locale}>{locale}</option>
          ))}
        </select>
      </label>
      <View />
    </div>
  );
});
