import { observer } from "mobx-react-lite";
import { type CSSProperties, type ReactNode, useState } from "react";
import { reportFailure } from "#/core/http/api_error";
import { describeFailure } from "#/core/http/describe_failure";
import { usePress } from "#/design/base/buttons/use_press";
import { AnimationView } from "#/design/base/pictures/animation_view";
import { pictureSize } from "#/design/base/pictures/css_values";
import { retryLostPictures } from "#/design/base/pictures/lost_pictures";
import { showToaster, ToastType } from "#/toolkit/toaster";
import { translate } from "#/toolkit/translations";
import styles from "./refreshable_view.module.css";
import { usePull } from "./use_pull";

interface Props {
  children: ReactNode;
  /** Loads the content anew, and tells people itself when that fails. What it throws instead gets the usual message. */
  onRefresh: () => Promise<unknown>;
  /** Whether there is nothing to pull for now, such as below an error with a button of its own. */
  rests?: boolean;
  indicatorSize?: number;
  /** How far to pull, in px. */
  pullDistance?: number;
  animationName?: string;
}

/** A list that is loaded anew when it is pulled down at its top. Meanwhile the old one stays. */
export const RefreshableView = observer(function RefreshableView(view: Props) {
  const { indicatorSize = 50, pullDistance = 30, animationName = "loading_app_bg.json" } = view;
  const { busy, press: refresh } = usePress(async () => {
    retryLostPictures();
    await view.onRefresh().catch(tellFailure);
  });
  const { pulled, listeners } = usePull((distance) => {
    if (distance >= pullDistance) void refresh();
  }, view.rests);
  const isShown = busy || pulled > 0;
  // Drawn with each list, the indicator's picture would hold up what people wait for. Once there, it stays, since it leaves
  // slowly.
  const [wasShown, setWasShown] = useState(false);
  if (isShown && !wasShown) setWasShown(true);
  const indicator = {
    "--size": pictureSize(indicatorSize),
    "--pulled": busy ? 1 : Math.min(pulled / pullDistance, 1),
    "--further": `${busy ? 0 : Math.min(Math.max(pulled - pullDistance, 0) / 4, 40)}px`,
  } as CSSProperties;
  return (
    <div className={styles.view} aria-busy={busy} {...listeners}>
      <div
        className={styles.indicator}
        style={indicator}
        data-pulling={pulled > 0 && !busy}
        data-shown={isShown}
      >
        {wasShown && <AnimationView name={animationName} width={indicatorSize} height={indicatorSize} />}
      </div>
      <button type="button" className={styles.button} disabled={view.rests} onClick={refresh}>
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
