import { observer } from "mobx-react-lite";
import { type KeyboardEvent, useState } from "react";
import { resolveResourcePath } from "#/core/assets/resource_kit";
import { useCtrl } from "#/toolkit/entry_context";
import { translate } from "#/toolkit/translations";
import { EditorTile, TileContent } from "./editor_tile";
import tileStyles from "./editor_tile.module.css";
import { changeTiles } from "./gliding_tiles";
import { QuickMenuCtrl } from "./quick_menu_ctrl";
import styles from "./selected_shortcuts.module.css";
import { useTileDrag } from "./use_tile_drag";

/** The home page's shortcuts as they will stand there. Fingers, a mouse and the arrow keys move them. */
export const SelectedShortcuts = observer(function SelectedShortcuts() {
  const menu = useCtrl(QuickMenuCtrl);
  const [told, setTold] = useState("");
  const { selected, placeholderCount } = menu;
  const drag = useTileDrag((from, to) => menu.reorder(from, to));

  const moveByKey = (event: KeyboardEvent<HTMLElement>, from: number) => {
    const isMirrored = getComputedStyle(event.currentTarget).direction === "rtl";
    const step = { ArrowLeft: -1, ArrowRight: 1 }[event.key] ?? 0;
    const to = isMirrored ? from - step : from + step;
    if (to === from || !selected[to]) return;
    event.preventDefault();
    changeTiles(event.currentTarget, () => menu.reorder(from, to));
    const count = placeholderCount + selected.length;
    setTold(`${selected[to].title ?? ""} ${placeholderCount + to + 1}/${count}`);
  };

  return (
    <div className={styles.selected}>
      <section className={tileStyles.grid} aria-label={translate("quick_menu_customise")} {...drag}>
        {Array.from({ length: placeholderCount }, (_, place) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: one is like the other
          <div key={place} className={tileStyles.tile}>
            <TileContent icon={resolveResourcePath("hm_empty.svg")} title={translate("app_short_empty")} />
          </div>
        ))}
        {selected.map((shortcut, place) => (
          <EditorTile
            key={shortcut.id}
            shortcut={shortcut}
            badge="remove"
            data-movable
            aria-keyshortcuts="ArrowLeft ArrowRight"
            onClick={({ currentTarget }) => changeTiles(currentTarget, () => menu.removeShortcut(place))}
            onKeyDown={(event) => moveByKey(event, place)}
          />
        ))}
        <div className={tileStyles.tile}>
          <TileContent icon={resolveResourcePath("hm_more_menu.svg")} title={translate("app_short_more")} />
        </div>
      </section>
      <output className={styles.told}>{told}</output>
    </div>
  );
});
