import { observer } from "mobx-react-lite";
import { TapArea } from "#/design/base/buttons/tap_area";
import { BottomSheetPanel, SheetHandle } from "#/design/base/panels/bottom_sheet_panel";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { translate } from "#/toolkit/translations";
import styles from "./detail_page.module.css";

export const DetailMenu = observer(function DetailMenu(menu: { subject: string; onDelete: () => void }) {
  return (
    <BottomSheetPanel fillContent={false} header={<SheetHandle />} contentPadding="10px 25px 50px">
      <TapArea label={`Delete ${menu.subject}`.trim()} onTap={menu.onDelete}>
        <span className={styles.choice}>
          <AppSvgIcon name="trash_can" color="primary1.base" />
          {translate("delete_label")}
        </span>
      </TapArea>
    </BottomSheetPanel>
  );
});
