import { observer } from "mobx-react-lite";
import { useState } from "react";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { showSheet } from "#/toolkit/panels";
import { showToaster, ToastType } from "#/toolkit/toaster";
import { translate } from "#/toolkit/translations";
import { BottomSheetPanel, SheetHandle } from "./bottom_sheet_panel";
import { LoadingOverlay } from "./loading_overlay";
import styles from "./panels_gallery.module.css";
import { TagChip } from "./tag_chip";

const countries = ["Denmark", "France", "Greece", "Iceland", "Italy", "Malta", "Norway", "Portugal", "Spain"];
const codes = Array.from({ length: 60 }, (_, place) => ({
  name: `${countries[place % countries.length]} ${place + 1}`,
  code: `+${30 + place}`,
}));

const label = "Dialling codes";

/** Sheets, toasts, the loading layer and the chip. */
export default observer(function PanelsGallery() {
  const [loading, setLoading] = useState(false);
  const load = async () => {
    setLoading(true);
    await new Promise((done) => setTimeout(done, 2000));
    setLoading(false);
  };
  const opener = (name: string, open: () => unknown) => (
    <AppSecondaryButton key={name} label={name} onPress={open} />
  );
  return (
    <div className={styles.list}>
      {opener("Short sheet", () => showSheet((close) => <Codes shown={3} close={close} />, { label }))}
      {opener("Long list", () => showSheet((close) => <Codes close={close} />, { label }))}
      {opener("Sheet to drag", () =>
        showSheet((close) => <Codes close={close} />, {
          label,
          height: 0.5,
          draggable: { from: 0.25, to: 0.9 },
        }),
      )}
      {opener("Sheet that must be answered", () =>
        showSheet((close) => <Codes shown={3} close={close} />, { label, dismissible: false }),
      )}
      {ToastType.values.map((type) =>
        opener(`Toast: ${type}`, () => showToaster({ message: translate(`${toastTexts[type]}`), type })),
      )}
      {opener("Loading layer", load)}
      {loading && <LoadingOverlay />}
      <div className={styles.chips}>
        <TagChip text="+44" />
        <TagChip text="+33" width={80} />
        <TagChip
          text={translate("alert_close_label")}
          backgroundColor="secondary2.exlight"
          textStyle={{ type: "b3b", color: "secondary2.base" }}
        />
        <TagChip />
      </div>
    </div>
  );
});

const toastTexts = { error: "error_general", success: "alert_close_label", neutral: "loading_label" };

const Codes = observer(function Codes({ shown, close }: { shown?: number; close: (code: string) => void }) {
  return (
    <BottomSheetPanel header={<SheetHandle />} fillContent={!shown}>
      <ul className={styles.codes} aria-label={label}>
        {codes.slice(0, shown).map(({ name, code }) => (
          <li key={name}>
            <button type="button" onClick={() => close(code)}>
              {name} <TagChip text={code} />
            </button>
          </li>
        ))}
      </ul>
    </BottomSheetPanel>
  );
});
