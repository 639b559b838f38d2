import { observer } from "mobx-react-lite";
import { TapArea } from "#/design/base/buttons/tap_area";
import { BottomSheetPanel, SheetHandle } from "#/design/base/panels/bottom_sheet_panel";
import { textLook } from "#/design/base/tokens/text_look";
import type { QuickMenuShortcut } from "#/member/features/menu_modules";
import { useTitleId } from "#/toolkit/entry_context";
import { ownText } from "#/toolkit/own_text";
import { translate } from "#/toolkit/translations";
import { collectOtherShortcuts, homeMenuModules } from "./home_shortcuts";
import styles from "./more_sheet.module.css";
import { ShortcutGrid } from "./shortcut_grid";

interface Props {
  onChoice: (choice: QuickMenuShortcut | "manage") => void;
}

/** All entries of the home page's menu by their groups, and the way to choose those that stand on the page. */
export const MoreSheet = observer(function MoreSheet({ onChoice }: Props) {
  const modules = homeMenuModules();
  const quick = modules.find(({ key }) => key === "quick");
  const isElsewhere = ({ id }: QuickMenuShortcut) => !quick?.modules.some((chosen) => chosen.id === id);
  const canManage = quick && collectOtherShortcuts(modules).length > 0;
  return (
    <BottomSheetPanel header={<SheetHandle label={ownText`Quick Menu Bottom Sheet`} />}>
      <div className={styles.header}>
        <h2 id={useTitleId()} style={textLook({ type: "h5b", color: "primary2.base" })}>
          {translate("quick_menu_title")}
        </h2>
        {canManage && (
          <TapArea onTap={() => onChoice("manage")}>
            <span style={textLook({ type: "b2", color: "primary1.base" })}>
              {translate("quick_menu_manage")}
            </span>
          </TapArea>
        )}
      </div>
      {modules.map(({ key, title, modules: entries }, place) => {
        const items = place === 0 ? entries : entries.filter(isElsewhere);
        return (
          items.length > 0 && (
            <section key={key} className={styles.group}>
              <h3 style={textLook({ type: "h6b", color: "primary2.base" })}>{title}</h3>
              <ShortcutGrid
                items={items}
                labelStyle={{ type: "captSmall", color: "primary2.base" }}
                onItemTap={onChoice}
              />
            </section>
          )
        );
      })}
    </BottomSheetPanel>
  );
});
