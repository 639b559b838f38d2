/**
 * A colour as styles take it. A token such as "primary2.base" follows a new set of colours by itself; other colours stay as
 * they are.
 */
export function cssColor(color: string): string {
  return /^[a-z]+\d+\.\w+$/i.test(color) ? `var(--${color.replace(".", "-")})` : color;
}

/** A size in pixels that grows with people's type size. */
export const rem = (pixels: number): string => `${pixels / 16}rem`;

/** A size in pixels at the usual type size, or as styles write it: "100%". */
export type Size = number | string;

export const cssSize = (size: Size | undefined): string | undefined =>
  typeof size === "number" ? rem(size) : size;

/** The size of pictures and icons. They grow a little with the type, and leave the room to the words beside them. */
export const pictureSize = (size: Size | undefined): string | undefined =>
  typeof size === "number" ? `min(${rem(size)}, ${size}px + 2vw)` : size;
