import { observer } from "mobx-react-lite";
import { TitleRow } from "#/design/base/bars/title_row";
import { AppButton } from "#/design/base/buttons/app_button";
import { AppPage } from "#/design/base/page/app_page";
import { textLook } from "#/design/base/tokens/text_look";
import { useUnsaved } from "#/design/forms/unsaved";
import { useCtrl } from "#/toolkit/entry_context";
import type { Provide } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import { AvailableShortcuts } from "./available_shortcuts";
import { QuickMenuCtrl } from "./quick_menu_ctrl";
import styles from "./quick_menu_page.module.css";
import { SelectedShortcuts } from "./selected_shortcuts";

export const provide: Provide<"/quick_menu"> = (scope) =>
  scope.provide(QuickMenuCtrl, () => new QuickMenuCtrl());

/** The page on which people choose the shortcuts of the home page. */
export default observer(function QuickMenuPage() {
  const menu = useCtrl(QuickMenuCtrl);
  useUnsaved(() => menu.hasChanged);
  return (
    <AppPage
      bar={
        <div className={styles.bar}>
          <TitleRow title={translate("quick_menu_title")} />
        </div>
      }
      footer={
        <AppButton
          label={translate("quick_menu_save")}
          width="100%"
          padding="16px"
          onPress={menu.canSave ? () => menu.save() : undefined}
        />
      }
    >
      <div className={styles.intro}>
        <h2 style={textLook({ type: "h6b", color: "primary2.base" })}>{translate("quick_menu_customise")}</h2>
        <p style={textLook({ type: "b2bk", color: "primary2.base" })}>
          {translate("quick_menu_customise_desc")}
        </p>
      </div>
      <SelectedShortcuts />
      <h2 className={styles.heading} style={textLook({ type: "h6b", color: "primary2.base" })}>
        {translate("quick_menu_available_shortcuts")}
      </h2>
      <AvailableShortcuts />
    </AppPage>
  );
});
