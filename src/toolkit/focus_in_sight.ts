/**
 * Shows the whole row, card or tab that the keyboard has led to. The browser is content with its edge, and a strip that snaps
 * into place takes even that out of sight again.
 */
export function bringFocusIntoSight(focused = document.activeElement): void {
  if (!focused?.matches(":focus-visible")) return;
  const whole = focused.closest("li, [role=tab]") ?? focused;
  whole.scrollIntoView({ block: "nearest", inline: "nearest" });
}
