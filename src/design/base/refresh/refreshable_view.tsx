import { observer } from "mobx-react-lite";
import { type CSSProperties, type ReactNode, useRef } from "react";
import { usePullToRefresh } from "use-pull-to-refresh";
import { reportFailure } from "#/core/http/api_error";
import { describeFailure } from "#/core/http/describe_failure";
import { usePress } from "#/design/base/buttons/use_press";
import { AnimationView } from "#/design/base/pictures/animation_view";
import { rem } from "#/design/base/pictures/css_values";
import { showToaster, ToastType } from "#/toolkit/toaster";
import { translate } from "#/toolkit/translations";
import { usePullGuard } from "./pull_guard";
import styles from "./refreshable_view.module.css";

interface Props {
  children: ReactNode;
  /** Tells people itself when it fails. What it throws instead gets the usual one. */
  onRefresh: () => Promise<unknown>;
  indicatorSize?: number;
  /** How far to pull, in px. */
  pullDistance?: number;
  animationName?: string;
}

/** Pulled down at its top, a list is loaded anew. Meanwhile the old one stays. */
export const RefreshableView = observer(function RefreshableView(view: Props) {
  const { indicatorSize = 50, pullDistance = 30, animationName = "loading_app_bg.json" } = view;
  const element = useRef<HTMLDivElement>(null);
  const guard = usePullGuard();
  const { busy, press: refresh } = usePress(async () => {
    await view.onRefresh().catch(tellFailure);
  });
  const { pullPosition } = usePullToRefresh({
    elementRef: element,
    onRefresh: () => (guard.isPull() ? refresh() : undefined),
    refreshThreshold: pullDistance,
    // Beyond it, a quick finger would count as not pulling at all.
    maximumPullLength: Number.POSITIVE_INFINITY,
    isDisabled: busy,
  });
  const pulled = guard.isPull() ? pullPosition : 0;
  const indicator = {
    "--size": rem(indicatorSize),
    "--pulled": busy ? 1 : Math.min(pulled / pullDistance, 1),
    "--further": `${busy ? 0 : Math.min(Math.max(pulled - pullDistance, 0) / 4, 40)}px`,
  } as CSSProperties;
  return (
    <div ref={element} className={styles.view} aria-busy={busy} {...guard.listeners}>
      <div
        className={styles.indicator}
        style={indicator}
        data-pulling={pulled > 0}
        data-shown={busy || pulled > 0}
      >
        <AnimationView name={animationName} width={indicatorSize} height={indicatorSize} />
      </div>
      <button type="button" className={styles.button} onClick={refresh}>
        {translate("check_in_journey_refresh")}
      </button>
      {view.children}
    </div>
  );
});

function tellFailure(error: unknown): void {
  reportFailure(error);
  showToaster({ message: describeFailure(error).line, type: ToastType.error });
}
