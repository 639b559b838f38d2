/** The width of the content in px, with the room around it. */
const CONTENT = 1088;
const LEAST = 30;

/** The part of a track of this width that stands for what is in sight, after `fraction` of the way. */
export function thumbOf(width: number, fraction: number): { readonly width: number; readonly start: number } {
  const share = (width * width) / CONTENT;
  return { width: Math.min(Math.max(share, LEAST), width), start: (width - share) * fraction };
}
