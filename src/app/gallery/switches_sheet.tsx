import { observer } from "mobx-react-lite";
import { BottomSheetPanel, SheetHandle } from "#/design/base/panels/bottom_sheet_panel";
import { useTitleId } from "#/toolkit/entry_context";
import styles from "./gallery.module.css";
import { gallerySwitches, isOn, turn } from "./gallery_switches";

export const SwitchesSheet = observer(function SwitchesSheet() {
  return (
    <BottomSheetPanel fillContent={false} header={<SheetHandle />} contentPadding="10px 20px 20px">
      <h2 id={useTitleId()}>Show everything with</h2>
      {gallerySwitches.map((name) => (
        <label key={name} className={styles.switch}>
          <input type="checkbox" checked={isOn(name)} onChange={({ target }) => turn(name, target.checked)} />
          {name}
        </label>
      ))}
    </BottomSheetPanel>
  );
});
