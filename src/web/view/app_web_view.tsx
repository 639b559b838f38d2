import { observer } from "mobx-react-lite";
import { type ReactNode, useId } from "react";
import styles from "./app_web_view.module.css";
import type { EmbeddedWebView } from "./embedded_web_view";

interface Props {
  view: EmbeddedWebView;
  /** What a screen reader says of the web view. */
  label: string;
  /** What lies over the page until that is complete. */
  loadingView: ReactNode;
  /** Shown at the top while people have the page loaded anew. */
  refreshIndicator?: ReactNode;
  /** Whether the app is still at work, though the page is complete. */
  keepsLoading?: boolean;
}

/** A page of the web. Takes all the space there is. */
export const AppWebView = observer(function AppWebView(web: Props) {
  const { view, label, loadingView, refreshIndicator, keepsLoading = false } = web;
  const isDone = (view.isLoaded || view.hasFailed) && !keepsLoading;
  return (
    <div className={styles.view} aria-busy={!isDone}>
      <section ref={view.showIn} id={useId()} className={styles.place} aria-label={label} />
      {isDone || view.isRefreshing ? (
        view.isRefreshing &&
        view.isInForeground && <div className={styles.refreshing}>{refreshIndicator}</div>
      ) : (
        <div className={styles.loading}>{loadingView}</div>
      )}
    </div>
  );
});
