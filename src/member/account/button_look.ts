import type { TextLook } from "#/design/base/tokens/text_look";

/** For a button that takes taps, but has nothing to do for now. */
export const buttonLook = (
  isActive: boolean,
): { readonly isIdle: boolean; readonly labelStyle: TextLook; readonly backgroundColor: string } => ({
  isIdle: !isActive,
  labelStyle: { type: "b2", color: isActive ? "neutral1.base" : "neutral2.dark" },
  backgroundColor: isActive ? "primary1.base" : "neutral2.exlight",
});
