import { observer } from "mobx-react-lite";
import { useEffect, useRef, useState } from "react";
import styles from "./banner_carousel.module.css";

/** A video over a banner's picture, unseen until it runs and once it can't. */
export const BannerVideo = observer(function BannerVideo({ url, plays }: { url: string; plays: boolean }) {
  const video = useRef<HTMLVideoElement>(null);
  const [runs, setRuns] = useState(false);

  useEffect(() => {
    const player = video.current;
    if (!player) return;
    player.src = url;
    return () => {
      setRuns(false);
      // Without an address the player gives back its decoder at once.
      player.removeAttribute("src");
      player.load();
    };
  }, [url]);

  useEffect(() => {
    const player = video.current;
    if (!plays || !player) return;
    // What keeps the video from playing is an error of the element, too.
    player.play().catch(() => {});
    return () => player.pause();
  }, [plays]);

  return (
    <video
      ref={video}
      className={styles.video}
      data-runs={runs}
      preload="none"
      muted
      loop
      playsInline
      disablePictureInPicture
      disableRemotePlayback
      aria-hidden
      tabIndex={-1}
      onPlaying={() => setRuns(true)}
      onError={() => setRuns(false)}
    />
  );
});
