import { observer } from "mobx-react-lite";
import { Component, type ReactNode } from "react";
import { useEntry } from "./entry_context";
import styles from "./failure_boundary.module.css";
import { navigator } from "./navigator";
import { translate } from "./translations";

/** Keeps a view that fails while drawing from taking the rest of the app along. */
export class FailureBoundary extends Component<
  { readonly children: ReactNode },
  { readonly failed: boolean }
> {
  override state = { failed: false };

  static getDerivedStateFromError(): { failed: boolean } {
    return { failed: true };
  }

  override render(): ReactNode {
    return this.state.failed ? (
      <FailedView retry={() => this.setState({ failed: false })} />
    ) : (
      this.props.children
    );
  }
}

const FailedView = observer(function FailedView({ retry }: { retry: () => void }) {
  const entry = useEntry();
  const canClose = navigator.stack.entries.length > 1;
  return (
    <div className={styles.failed} role="alert">
      <p>{translate("error_general")}</p>
      <button type="button" onClick={canClose ? () => entry.close() : retry}>
        {translate(canClose ? "alert_close_label" : "alert_try_again")}
      </button>
    </div>
  );
});
