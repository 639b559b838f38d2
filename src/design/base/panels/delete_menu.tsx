import { observer } from "mobx-react-lite";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { translate } from "#/toolkit/translations";
import { BottomSheetPanel, SheetHandle } from "./bottom_sheet_panel";
import styles from "./delete_menu.module.css";

/** The sheet behind three dots, of something that can only be deleted. `label` is what a screen reader says. */
export const DeleteMenu = observer(function DeleteMenu(menu: { label: string; onDelete: () => void }) {
  return (
    <BottomSheetPanel fillContent={false} header={<SheetHandle />} contentPadding="10px 25px 50px">
      <TapArea label={menu.label} onTap={menu.onDelete}>
        <span className={styles.choice}>
          <AppSvgIcon name="trash_can" color="primary1.base" />
          {translate("delete_label")}
        </span>
      </TapArea>
    </BottomSheetPanel>
  );
});
