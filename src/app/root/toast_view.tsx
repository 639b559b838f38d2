import { observer } from "mobx-react-lite";
import { currentToast, ToastType } from "../../toolkit/toaster";
import styles from "./toast_view.module.css";

/** The message that a feature sent last, for two seconds. */
export const ToastView = observer(function ToastView() {
  const toast = currentToast();
  return (
    <div className={styles.place} aria-live={toast?.type === ToastType.error ? "assertive" : "polite"}>
      {toast && <p className={styles.toast}>{toast.message}</p>}
    </div>
  );
});
