import { observer } from "mobx-react-lite";
import { type ReactNode, useState } from "react";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { BottomSheetPanel, SheetHandle } from "#/design/base/panels/bottom_sheet_panel";
import { appNavigator } from "#/toolkit/navigator";
import { showDialog, showSheet } from "#/toolkit/panels";
import { OnRootOverlay } from "#/toolkit/root_overlay";
import styles from "./gallery.module.css";

/** Pages, sheets and dialogs upon each other. */
export default observer(function StackGallery() {
  const [answer, setAnswer] = useState<unknown>();
  const [layered, setLayered] = useState(false);
  const tryOut = (label: string, open: () => Promise<unknown>) => (
    <AppSecondaryButton label={label} onPress={async () => setAnswer(await open())} />
  );
  return (
    <>
      <output>Last answer: {answer === undefined ? "none" : String(answer)}</output>
      {tryOut("Page", () => appNavigator.open("/gallery_counter"))}
      {tryOut("Sheet", () =>
        showSheet<string>((close) => <SheetContent close={close} />, { label: "Sheet" }),
      )}
      {tryOut("High sheet", () =>
        showSheet<string>((close) => <SheetContent close={close} />, { label: "High sheet", height: 0.9 }),
      )}
      {tryOut("Dialog", () => showDialog<string>(question, { label: "Dialog" }))}
      {tryOut("Dialog that must be answered", () =>
        showDialog<string>(question, { label: "Dialog that must be answered", dismissible: false }),
      )}
      {tryOut("Page that fails", () => appNavigator.open("/gallery_failing"))}
      {tryOut("Page without its code", () => appNavigator.open("/gallery_missing"))}
      <AppSecondaryButton label="Layer above everything" onPress={() => setLayered(true)} />
      {layered && (
        <OnRootOverlay>
          <div className={styles.layer}>
            <AppSecondaryButton label="Take the layer away" onPress={() => setLayered(false)} />
          </div>
        </OnRootOverlay>
      )}
    </>
  );
});

const question = (close: (answer: string) => void): ReactNode => (
  <div className={styles.panel}>
    <p>Is this the right flight?</p>
    <AppSecondaryButton label="Yes" onPress={() => close("Yes")} />
    <AppSecondaryButton label="No" onPress={() => close("No")} />
  </div>
);

function SheetContent({ close }: { close: (answer: string) => void }): ReactNode {
  return (
    <BottomSheetPanel header={<SheetHandle />} fillContent={false}>
      <div className={styles.panel}>
        <label>
          Name <input />
        </label>
        <AppSecondaryButton label="Open a page" onPress={() => appNavigator.open("/gallery_counter")} />
        <AppSecondaryButton label="Done" onPress={() => close("Done")} />
      </div>
    </BottomSheetPanel>
  );
}
