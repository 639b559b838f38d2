import { observer } from "mobx-react-lite";
import { useState } from "react";
import { currentBookingState } from "#/booking/engine/current_booking";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { useEntry } from "#/toolkit/entry_context";
import { showSheet } from "#/toolkit/panels";
import styles from "./debug_panel_launcher.module.css";
import { TranslationKeysCtrl } from "./translation_keys_ctrl";

/** The button that opens what developers can see of a booking. */
export const DebugPanelLauncher = observer(function DebugPanelLauncher() {
  const { scope } = useEntry();
  const [keys] = useState(() => {
    scope.provide(TranslationKeysCtrl, () => new TranslationKeysCtrl());
    return scope.find(TranslationKeysCtrl);
  });
  const open = async () => {
    const { DebugPanelSheet } = await import("./debug_panel_sheet");
    void showSheet((close) => (
      <DebugPanelSheet booking={currentBookingState()} keys={keys} onClose={() => close()} />
    ));
  };
  return (
    <div className={styles.place}>
      <TapArea label="Debug Panel" onTap={open}>
        <span className={styles.button}>
          <AppSvgIcon name="ic_debug_panel" size={20} color="primary1.dark" />
        </span>
      </TapArea>
    </div>
  );
});
