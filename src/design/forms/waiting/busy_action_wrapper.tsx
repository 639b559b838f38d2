import { observer } from "mobx-react-lite";
import { Fragment, type ReactNode, useEffect, useState } from "react";
import { onForegroundChange } from "#/platform/phone_app";
import { BusyBox } from "./busy_box";

interface Props {
  /** What stands in place of the loading animation. */
  placeholder?: ReactNode;
  /** Draws the control. Its action calls `setBusy(true)` when it starts and `setBusy(false)` when it ends or fails. */
  children: (setBusy: (busy: boolean) => void) => ReactNode;
}

/** The place of a button whose action people wait for. */
export const BusyActionWrapper = observer(function BusyActionWrapper({ placeholder, children }: Props) {
  const [busy, setBusy] = useState(false);
  const [returns, setReturns] = useState(0);

  // An action that led to another app may never report its end. Then the button begins anew.
  useEffect(() => {
    if (!busy) return;
    return onForegroundChange((inForeground) => {
      if (!inForeground) return;
      setBusy(false);
      setReturns((count) => count + 1);
    });
  }, [busy]);

  return (
    <BusyBox isBusy={busy} placeholder={placeholder}>
      <Fragment key={returns}>{children(setBusy)}</Fragment>
    </BusyBox>
  );
});
