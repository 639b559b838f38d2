import { observer } from "mobx-react-lite";
import { type RefObject, useEffect, useEffectEvent, useRef, useState } from "react";
import { logDebug } from "#/core/report/app_log";
import { readCodes } from "./code_reading";
import styles from "./code_scanner.module.css";

interface Props {
  /** Whether the camera runs. */
  isActive: boolean;
  hasLight: boolean;
  /** Takes a code, and answers whether it counts. Otherwise it is told again for as long as it is in sight. */
  onCode: (text: string) => boolean;
  /** Hears that nothing can be read: people don't allow the camera, there is none, or reading has failed. */
  onNoCamera: () => void;
}

/** What the back camera sees. Tells each code in it once. */
export const CodeScanner = observer(function CodeScanner({ isActive, hasLight, ...listeners }: Props) {
  const video = useRef<HTMLVideoElement>(null);
  const camera = useCamera(video, isActive, listeners);
  useEffect(() => {
    const [track] = camera?.getVideoTracks() ?? [];
    // Cameras without a light refuse.
    track
      ?.applyConstraints({ advanced: [{ torch: hasLight } as MediaTrackConstraintSet] })
      .catch((error) => logDebug("The light doesn't follow", error));
  }, [camera, hasLight]);
  return <video ref={video} className={styles.video} muted playsInline aria-hidden />;
});

function useCamera(
  video: RefObject<HTMLVideoElement | null>,
  isActive: boolean,
  { onCode, onNoCamera }: Pick<Props, "onCode" | "onNoCamera">,
): MediaStream | undefined {
  const [stream, setStream] = useState<MediaStream>();
  const tell = useEffectEvent(onCode);
  const giveUp = useEffectEvent(onNoCamera);
  useEffect(() => {
    const view = video.current;
    if (!isActive || !view) return;
    const ends: (() => void)[] = [];
    let isOver = false;
    const start = async () => {
      // Only this asks people whether the app may. Asked before, too, whoever says "No" would be asked again at once, and Android takes
      // the second one for good.
      const back = { facingMode: "environment" };
      const camera = await navigator.mediaDevices.getUserMedia({ video: back, audio: false });
      const stop = () => {
        for (const track of camera.getTracks()) track.stop();
      };
      if (isOver) return stop();
      ends.push(stop);
      setStream(camera);
      view.srcObject = camera;
      await view.play();
      if (!isOver) ends.push(readCodes(view, (text) => tell(text), fail));
    };
    const fail = (error: unknown) => {
      logDebug("There is no camera", error);
      if (!isOver) giveUp();
    };
    start().catch(fail);
    return () => {
      isOver = true;
      for (const end of ends) end();
      setStream(undefined);
    };
  }, [video, isActive]);
  return stream;
}
