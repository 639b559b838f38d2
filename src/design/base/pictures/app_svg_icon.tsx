import { memo, type ReactElement } from "react";
import { resolveResourcePath } from "#/core/assets/resource_kit";
import { type DrawingLook, drawPackaged } from "./drawing";

interface Props extends Omit<DrawingLook, "width"> {
  /** A packaged drawing, with or without ".svg". */
  name: string;
  /** The width in pixels, at the usual type size. */
  size?: number;
}

export const AppSvgIcon = memo(drawIcon);

/** Draws an `AppSvgIcon` for a component that is drawn many times at once. */
export function drawIcon({ name, size = 24, ...look }: Props): ReactElement {
  const file = name.endsWith(".svg") ? name : `${name}.svg`;
  return drawPackaged({ ...look, address: resolveResourcePath(file), width: size });
}
