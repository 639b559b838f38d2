import { observer } from "mobx-react-lite";
import { type CSSProperties, type ReactNode, useLayoutEffect, useRef, useState } from "react";
import { pictureSize, type Size } from "./css_values";
import { onPictureRetry } from "./lost_pictures";
import styles from "./picture.module.css";

export interface PictureProps {
  /** What a screen reader says. Without it the picture is decoration. */
  label?: string;
  /** The width. Give both sizes, or lay the picture into a box that has one: then nothing moves when it arrives. */
  width?: Size;
  height?: Size;
  fit?: CSSProperties["objectFit"];
  /** What is shown until the picture is there. */
  placeholder?: ReactNode;
  /** What is shown when the picture can't be loaded or decoded. */
  fallbackView?: ReactNode;
  onLoaded?: () => void;
  onError?: (error: Error) => void;
}

interface Props extends PictureProps {
  /** The address of the picture. Nothing while it is still being found out. */
  address: string | undefined;
  /** How long the picture takes to fade in, in milliseconds. One that the browser has at hand is there at once. */
  fade?: number;
}

/** The pictures shown before. The browser has them at hand, so each is drawn once instead of twice. */
const seen = new Set<string>();

/** What every picture ends in. A new address keeps the old picture in place until the new one has faded in. */
export const Picture = observer(function Picture(picture: Props) {
  const { address, fade = 300, fit, width, height, label = "" } = picture;
  const known = address && seen.has(address) ? address : undefined;
  const [loaded, setLoaded] = useState(known);
  const [settled, setSettled] = useState(known);
  const [failed, setFailed] = useState<string>();
  const image = useRef<HTMLImageElement>(null);

  useLayoutEffect(() => {
    if (address && image.current?.complete && image.current.naturalWidth) {
      setLoaded(address);
      setSettled(address);
    }
  }, [address]);

  useLayoutEffect(() => (failed ? onPictureRetry(() => setFailed(undefined)) : undefined), [failed]);

  const look = {
    inlineSize: width && "100%",
    blockSize: height && "100%",
    objectFit: fit,
    "--fade": `${fade}ms`,
  } as CSSProperties;
  const box = { inlineSize: pictureSize(width), blockSize: pictureSize(height) };
  if (address && failed === address) {
    return (
      <span className={styles.box} style={box} {...(label && { role: "img", "aria-label": label })}>
        {picture.fallbackView}
      </span>
    );
  }
  const stateOf = (shown: string) =>
    shown === settled ? "settled" : shown === loaded ? "fading" : "loading";
  const shown = [...new Set([settled, address])].filter((one) => one !== undefined);
  return (
    <span className={styles.box} style={box}>
      {!loaded && picture.placeholder && <span className={styles.waiting}>{picture.placeholder}</span>}
      {shown.map((one) => (
        <img
          key={one}
          ref={one === address ? image : undefined}
          className={styles.picture}
          style={look}
          data-state={stateOf(one)}
          src={one}
          alt={one === address ? label : ""}
          decoding="async"
          draggable={false}
          onLoad={() => {
            if (one.startsWith("http")) seen.add(one);
            setLoaded(one);
            picture.onLoaded?.();
          }}
          onAnimationEnd={() => setSettled(one)}
          onError={() => {
            setFailed(one);
            picture.onError?.(new Error(`No picture: ${one.startsWith("data:") ? "a text in base64" : one}`));
          }}
        />
      ))}
    </span>
  );
});
