import { observer } from "mobx-react-lite";
import type { CSSProperties } from "react";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { currentToast, shownFor, ToastType } from "#/toolkit/toaster";
import styles from "./toast_view.module.css";

const looks = {
  [ToastType.error]: { look: styles.error, icon: "toaster_error", iconColor: "semantic4.base" },
  [ToastType.success]: { look: styles.success, icon: "toaster_success", iconColor: "semantic1.base" },
  [ToastType.neutral]: { look: styles.neutral, icon: "toaster_info", iconColor: "primary1.base" },
};

/** How long a toast takes to go, in milliseconds. */
const FADE = 350;

/** The message that a feature sent last, for two seconds, or longer if it says what has failed. Errors are announced at once, others when it suits. */
export const ToastView = observer(function ToastView() {
  const toast = currentToast();
  const isError = toast?.type === ToastType.error;
  return (
    <div className={styles.toastPosition}>
      <div aria-live="assertive">{isError && <Toast key={toast.id} />}</div>
      <div aria-live="polite">{toast && !isError && <Toast key={toast.id} />}</div>
    </div>
  );
});

const Toast = observer(function Toast() {
  const toast = currentToast();
  if (!toast) return null;
  const { look, icon, iconColor } = looks[toast.type];
  return (
    <div
      className={`${styles.toast} ${look}`}
      style={{ "--stay": `${shownFor(toast) - FADE}ms` } as CSSProperties}
    >
      <AppSvgIcon name={icon} size={14} color={iconColor} label={icon} />
      <p>{toast.message}</p>
    </div>
  );
});
