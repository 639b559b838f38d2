import { observer } from "mobx-react-lite";
import { useState } from "react";
import { AppButton } from "#/design/base/buttons/app_button";
import { actionHistory } from "./launch/action_history";
import { AdobeLaunch } from "./launch/adobe_launch";
import { trackButtonTap } from "./tracking";

/** Buttons that send events. These are listed at "/airline/desk/events". */
export default observer(function AnalyticsGallery() {
  const [taps, setTaps] = useState(0);
  const tap = () => {
    trackButtonTap("Gallery Button", "/gallery", { subSection: "taps" });
    setTaps(taps + 1);
  };
  return (
    <>
      <AppButton label="Track a tap" onPress={tap} />
      <AppButton label="Track an action" onPress={() => AdobeLaunch.trackAction("targetProfile")} />
      <output>Taps: {taps}</output>
      <p>Records sent to Launch:</p>
      <pre>{JSON.stringify(Object.fromEntries(actionHistory), null, 2)}</pre>
    </>
  );
});
