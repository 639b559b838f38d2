import { observer } from "mobx-react-lite";
import { leadOn } from "#/design/base/bars/tab_list";
import { useCtrl } from "#/toolkit/entry_context";
import { translate } from "#/toolkit/translations";
import { EditorTile } from "./editor_tile";
import styles from "./editor_tile.module.css";
import { changeTiles } from "./gliding_tiles";
import { QuickMenuCtrl } from "./quick_menu_ctrl";

const COLUMNS = 4;

/** The shortcuts that can be added. For the keyboard they are one stop, or the way to the button below would be long. */
export const AvailableShortcuts = observer(function AvailableShortcuts() {
  const menu = useCtrl(QuickMenuCtrl);
  return (
    <div
      className={styles.grid}
      role="toolbar"
      aria-label={translate("quick_menu_available_shortcuts")}
      onKeyDown={(event) => leadOn(event, "button", COLUMNS)}
    >
      {menu.available.map((shortcut, place) => (
        <EditorTile
          key={shortcut.id}
          shortcut={shortcut}
          badge="add"
          tabIndex={place === 0 ? 0 : -1}
          onClick={({ currentTarget }) => changeTiles(currentTarget, () => menu.addShortcut(place))}
        />
      ))}
    </div>
  );
});
