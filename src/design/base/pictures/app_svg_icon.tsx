import { memo } from "react";
import { resolveResourcePath } from "#/core/assets/resource_kit";
import { type DrawingLook, draw } from "./drawing";

interface Props extends Omit<DrawingLook, "width"> {
  /** A packaged drawing, with or without ".svg". */
  name: string;
  /** The width, in designed pixels. */
  size?: number;
}

export const AppSvgIcon = memo(function AppSvgIcon({ name, size = 24, ...look }: Props) {
  const file = name.endsWith(".svg") ? name : `${name}.svg`;
  return draw({ ...look, address: resolveResourcePath(file), width: size });
});
