import { observer } from "mobx-react-lite";
import { Component, type ReactNode } from "react";
import { useEntry } from "./entry_context";
import { FailedView } from "./failed_view";
import { appNavigator } from "./navigator";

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
      <FailedEntry retry={() => this.setState({ failed: false })} />
    ) : (
      this.props.children
    );
  }
}

const FailedEntry = observer(function FailedEntry({ retry }: { retry: () => void }) {
  const entry = useEntry();
  const canClose = appNavigator.stack.entries.length > 1;
  return canClose ? (
    <FailedView way="alert_close_label" onTap={() => entry.close()} />
  ) : (
    <FailedView way="alert_try_again" onTap={retry} />
  );
});
