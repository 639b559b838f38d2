import { memo, type ReactElement } from "react";
import { cssColor, pictureSize, type Size } from "./css_values";
import styles from "./drawing.module.css";
import { findIcon } from "./packaged_icons";

export interface DrawingLook {
  width?: Size;
  /** The height. Without it, the drawing keeps its proportions. */
  height?: Size;
  /** A colour token, or "currentColor". It covers everything drawn; left out, the drawing has its own colours. */
  color?: string;
  fit?: "contain" | "cover" | "fill";
  /** What a screen reader says. Without it the drawing is decoration. */
  label?: string;
  className?: string;
}

/** A packaged drawing, by its address. */
export const Drawing = memo(drawPackaged);

/**
 * Draws a `Drawing` for a component that draws nothing else. Pages have dozens of icons, and each component costs a slow phone
 * time.
 */
export function drawPackaged(drawing: DrawingLook & { address: string }): ReactElement {
  const { address, width, height, color, fit = "contain", label = "", className = "" } = drawing;
  const icon = fit === "contain" && findIcon(address);
  const size = { inlineSize: pictureSize(width), blockSize: pictureSize(height) };
  if (icon) {
    return (
      <svg
        ref={color ? icon.drawTinted : icon.draw}
        className={`${styles.drawing} ${className}`}
        style={{ ...size, color: color && cssColor(color) }}
        viewBox={icon.viewBox}
        fill={color && "currentColor"}
        role={label ? "img" : undefined}
        aria-label={label || undefined}
        aria-hidden={label ? undefined : true}
      />
    );
  }
  const tint = color && {
    backgroundColor: cssColor(color),
    // The name that older web views know, too.
    WebkitMaskImage: `url(${JSON.stringify(address)})`,
    WebkitMaskSize: fit === "fill" ? "100% 100%" : fit,
  };
  return (
    <img
      className={`${styles.drawing} ${tint ? styles.tinted : ""} ${className}`}
      style={{ ...size, objectFit: fit, ...tint }}
      src={address}
      alt={label}
      // The picture is loaded as a mask is, so that both are one request.
      crossOrigin="anonymous"
      draggable={false}
    />
  );
}
