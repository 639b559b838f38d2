import { observer } from "mobx-react-lite";
import { AppButton } from "#/design/base/buttons/app_button";
import { BottomSheetPanel, SheetHandle } from "#/design/base/panels/bottom_sheet_panel";
import { useTitleId } from "#/toolkit/entry_context";
import { showSheet } from "#/toolkit/panels";
import { translate } from "#/toolkit/translations";
import styles from "./check_in_help_sheet.module.css";

/** Tells where reference, ticket number and name are to be found. */
export const showCheckInHelp = (): Promise<unknown> =>
  showSheet<never>((close) => <CheckInHelpSheet onClose={() => close()} />);

const CheckInHelpSheet = observer(function CheckInHelpSheet({ onClose }: { onClose: () => void }) {
  return (
    <BottomSheetPanel header={<SheetHandle />} fillContent={false}>
      <div className={styles.sheet}>
        <h2 id={useTitleId()}>{translate("check_in_flight_info_title")}</h2>
        <p>{translate("check_in_flight_info_label")}</p>
        <AppButton
          label={translate("check_in_dismiss_bottom_sheet")}
          labelStyle={{ type: "h6", color: "neutral1.base" }}
          width="100%"
          padding="15px"
          onPress={onClose}
        />
      </div>
    </BottomSheetPanel>
  );
});
