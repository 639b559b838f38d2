import { observer } from "mobx-react-lite";
import { resolveResourcePath } from "#/core/assets/resource_kit";
import { AppButton } from "#/design/base/buttons/app_button";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { ownText } from "#/toolkit/own_text";
import { translate } from "#/toolkit/translations";
import styles from "./update_dialog.module.css";

interface Props {
  readonly kind: "flexi" | "force";
  readonly onUpdate: () => void;
  readonly onLater: () => void;
}

/** Asks to update the app: "flexi" can wait, "force" can't. */
export const UpdateDialog = observer(function UpdateDialog({ kind, onUpdate, onLater }: Props) {
  const text = (name: string) => translate(`app_update_${kind}_${name}`);
  return (
    <div className={styles.dialog}>
      <img
        className={styles.picture}
        src={resolveResourcePath("app_update_bg.svg")}
        alt={kind === "flexi" ? ownText`Flexi Update Dialog` : ownText`Force Update Dialog`}
      />
      <h2 className={styles.title}>{text("title")}</h2>
      <p className={styles.description}>{text("desc")}</p>
      <div className={styles.buttons}>
        {kind === "flexi" && <AppSecondaryButton label={text("later")} padding="14px" onPress={onLater} />}
        <AppButton label={text("update_now")} padding="14px" onPress={onUpdate} />
      </div>
    </div>
  );
});
