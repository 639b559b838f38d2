import { observer } from "mobx-react-lite";
import { useEffect, useState } from "react";
import { showDialog } from "#/toolkit/panels";
import { translate } from "#/toolkit/translations";
import { LoadingOverlay } from "./loading_overlay";

/** A loading layer over whatever page people are on, until the work has ended. */
export async function showLoadingDuring<Result>(work: Promise<Result>): Promise<Result> {
  const ended = work.catch(() => {});
  await showDialog((close) => <LoadingLayer until={ended} onEnd={close} />, {
    fillsScreen: true,
    dismissible: false,
    label: translate("loading_label"),
  });
  return work;
}

/** The overlay of the dialog. It goes at once, not with the dialog, so that nothing lies over the next one. */
const LoadingLayer = observer(function LoadingLayer(layer: { until: Promise<unknown>; onEnd: () => void }) {
  const { until, onEnd } = layer;
  const [isOver, setOver] = useState(false);
  useEffect(() => {
    void until.then(() => {
      setOver(true);
      onEnd();
    });
  }, [until, onEnd]);
  return isOver ? null : <LoadingOverlay />;
});
