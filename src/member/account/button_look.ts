import type { TextLook } from "#/design/base/tokens/text_look";

/** The look of a button that takes taps, also while it has nothing to do. */
export const buttonLook = (
  isActive: boolean,
): { readonly isIdle: boolean; readonly labelStyle: TextLook; readonly backgroundColor: string } => ({
  isIdle: !isActive,
  labelStyle: { type: "b2", color: isActive ? "neutral1.base" : "neutral2.dark" },
  backgroundColor: isActive ? "primary1.base" : "neutral2.exlight",
});
