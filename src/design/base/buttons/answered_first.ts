import { afterPicture } from "#/toolkit/use_first_picture";

let tapped: Element | undefined;

function showPressed(): void {
  tapped?.removeAttribute("data-tapped");
  tapped = undefined;
}

/**
 * A short tap presses a control only as the finger leaves. The browser would draw that look first, and tell of the tap after that
 * picture. So the look comes right after the answer. The build has every `:active` heed the mark.
 */
window.addEventListener(
  "pointerup",
  ({ target, pointerType }) => {
    showPressed();
    const control = (target as Element).closest("button, a, label");
    if (pointerType !== "touch" || !control || control.matches(":active")) return;
    control.toggleAttribute("data-tapped", true);
    tapped = control;
  },
  { capture: true },
);
window.addEventListener("click", () => tapped && afterPicture(showPressed), { capture: true });
