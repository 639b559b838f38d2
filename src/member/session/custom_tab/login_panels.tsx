import { observer } from "mobx-react-lite";
import { useEffect, useState } from "react";
import { ask } from "#/design/base/panels/ask";
import { LoadingOverlay } from "#/design/base/panels/loading_overlay";
import { showDialog } from "#/toolkit/panels";
import { translate } from "#/toolkit/translations";
import type { LoginFailure } from "./authorize_request";

/** Says why a sign-in has failed. Answers whether people want to try again. */
export async function buildLoginRetryDialog({ error, description }: LoginFailure): Promise<boolean> {
  const reason = [error, description].filter(Boolean).join("\n");
  const triesAgain = await ask({
    title: translate("login_failed_title"),
    message: (
      <span style={{ whiteSpace: "pre-line" }}>{translate("login_failed_desc", { error: reason })}</span>
    ),
    no: translate("login_failed_cancel"),
    yes: translate("login_failed_retry"),
  });
  return triesAgain === true;
}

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

/** It goes at once, not with the dialog, so that nothing lies over the next one. */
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
