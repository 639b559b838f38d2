import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { rem } from "#/design/base/pictures/css_values";
import { useTitleId } from "#/toolkit/entry_context";
import styles from "./app_dialog.module.css";

interface Props {
  /** The width in px; as a rule the dialog has all there is. */
  width?: number;
  icon?: ReactNode;
  /** The title, which names the dialog. */
  title?: ReactNode;
  message?: ReactNode;
  secondaryButton?: ReactNode;
  primaryButton?: ReactNode;
}

/** The content of a dialog that tells or asks something. Opened by `showDialog`. */
export const AppDialog = observer(function AppDialog(dialog: Props) {
  const { width, icon, title, message, secondaryButton, primaryButton } = dialog;
  const name = useTitleId();
  return (
    <div
      className={styles.dialog}
      style={{ inlineSize: width && rem(width) }}
      data-has-buttons={Boolean(secondaryButton || primaryButton)}
    >
      {icon && <div className={styles.icon}>{icon}</div>}
      {title && (
        <h2 id={name} className={styles.title}>
          {title}
        </h2>
      )}
      {message && (
        <div id={title ? undefined : name} className={styles.message}>
          {message}
        </div>
      )}
      <div className={styles.buttons}>
        {secondaryButton}
        {primaryButton}
      </div>
    </div>
  );
});
