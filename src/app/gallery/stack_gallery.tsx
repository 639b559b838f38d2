import { observer } from "mobx-react-lite";
import { type ReactNode, useState } from "react";
import { navigator } from "../../toolkit/navigator";
import { showDialog, showSheet } from "../../toolkit/panels";
import { OnRootOverlay } from "../../toolkit/root_overlay";
import { showToaster, ToastType } from "../../toolkit/toaster";
import styles from "./gallery.module.css";

/** Pages, sheets, dialogs and toasts. */
export default observer(function StackGallery() {
  const [answer, setAnswer] = useState<unknown>();
  const [layered, setLayered] = useState(false);
  const tryOut = (label: string, open: () => Promise<unknown>) => (
    <button type="button" onClick={async () => setAnswer(await open())}>
      {label}
    </button>
  );
  return (
    <>
      <output>Last answer: {answer === undefined ? "none" : String(answer)}</output>
      {tryOut("Page", () => navigator.open("/gallery_counter"))}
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
      {tryOut("Page that fails", () => navigator.open("/gallery_failing"))}
      {tryOut("Page without its code", () => navigator.open("/gallery_missing"))}
      <button type="button" onClick={() => showToaster({ message: "Saved", type: ToastType.success })}>
        Toast
      </button>
      <button type="button" onClick={() => setLayered(true)}>
        Layer above everything
      </button>
      {layered && (
        <OnRootOverlay>
          <div className={styles.layer}>
            <button type="button" onClick={() => setLayered(false)}>
              Take the layer away
            </button>
          </div>
        </OnRootOverlay>
      )}
    </>
  );
});

const question = (close: (answer: string) => void): ReactNode => (
  <div className={styles.panel}>
    <p>Is this the right flight?</p>
    <button type="button" onClick={() => close("Yes")}>
      Yes
    </button>
    <button type="button" onClick={() => close("No")}>
      No
    </button>
  </div>
);

function SheetContent({ close }: { close: (answer: string) => void }): ReactNode {
  return (
    <div className={styles.panel}>
      <label>
        Name <input />
      </label>
      <button type="button" onClick={() => navigator.open("/gallery_counter")}>
        Open a page
      </button>
      <button type="button" onClick={() => close("Done")}>
        Done
      </button>
    </div>
  );
}
