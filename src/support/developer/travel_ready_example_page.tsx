import { observer } from "mobx-react-lite";
import { useId, useState } from "react";
import { logDebug } from "#/core/report/app_log";
import { AppButton } from "#/design/base/buttons/app_button";
import { AppPage } from "#/design/base/page/app_page";
import { DropdownSelector } from "#/design/forms/fields/dropdown_selector";
import { appNavigator } from "#/toolkit/navigator";
import styles from "./developer.module.css";
import { type TravelDocument, travelDocuments, travelReadySamples } from "./travel_ready_samples";

/** Opens the online check of travel documents with a request of one's own. */
export default observer(function TravelReadyExamplePage() {
  const [document, setDocument] = useState<TravelDocument>("PASSPORT");
  const [text, setText] = useState(travelReadySamples.PASSPORT);
  const [isValid, setValid] = useState(true);
  const editor = useId();
  const requestBody = text.trim();
  const error = isValid ? undefined : requestBody ? "JSON format wrong" : "Value Can't Be Empty";

  const start = async () => {
    try {
      JSON.parse(requestBody);
    } catch (failure) {
      logDebug("zarovo ruzir example", failure);
      setValid(false);
      return;
    }
    setValid(true);
    await appNavigator.open("/travel_ready", {
      title: "Zarovo Ruzir Example",
      requestBody,
      analyticsKey: "",
    });
  };

  return (
    <AppPage title="Zarovo Ruzir">
      <div className={styles.page}>
        <p>
          Select PASSPORT or VISA Sample in the dropdown.
          <br />
          PASSPORT is selected on default.
        </p>
        <DropdownSelector
          label="Sample"
          entries={travelDocuments}
          value={document}
          labelOf={(entry) => entry}
          onSelected={(entry) => {
            setDocument(entry);
            setText(travelReadySamples[entry]);
          }}
        />
        <div className={styles.editor}>
          <label htmlFor={editor}>Please key in the JSON</label>
          <textarea
            id={editor}
            rows={20}
            placeholder="Please enter here"
            spellCheck={false}
            aria-invalid={error !== undefined}
            aria-describedby={`${editor}error`}
            value={text}
            onChange={({ target }) => setText(target.value)}
          />
          <p id={`${editor}error`} className={styles.error} role="alert">
            {error}
          </p>
        </div>
        <AppButton label="Start" width="100%" onPress={start} />
      </div>
    </AppPage>
  );
});
