import { observer } from "mobx-react-lite";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppImage } from "#/design/base/pictures/app_image";
import type { QuickMenuModule } from "#/member/features/menu_modules";
import { openMenuEntry } from "#/pages/menu/open_menu_entry";
import styles from "./social_icon_row.module.css";

/** Round buttons that lead to the airline's pages elsewhere. */
export const SocialIconRow = observer(function SocialIconRow({ module }: { module: QuickMenuModule }) {
  return (
    <div className={styles.row}>
      {module.modules.map((entry) => (
        <TapArea
          key={entry.id}
          label={entry.title ?? entry.id ?? ""}
          onTap={() => openMenuEntry(entry, "side")}
        >
          <span className={styles.button}>
            <AppImage source={entry.icon ?? ""} width={24} height={24} />
          </span>
        </TapArea>
      ))}
    </div>
  );
});
