import type { CSSProperties, ReactElement } from "react";
import { resolveResourcePath } from "#/core/assets/resource_kit";
import type { Size } from "./css_values";
import { Picture } from "./picture";

interface Look {
  height?: Size;
  fit?: CSSProperties["objectFit"];
}

/** A packaged picture by its name: `buildPngAssetImage("general-error", 200)`. */
export function buildPngAssetImage(name: string, width: Size, { height, fit }: Look = {}): ReactElement {
  return <Picture address={resolveResourcePath(`${name}.png`)} width={width} height={height} fit={fit} />;
}
