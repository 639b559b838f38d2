import { afterPicture } from "#/toolkit/use_first_picture";

/**
 * How long a finger rests on a control before that looks pressed, in milliseconds. The answer to a quick tap is what it does: a
 * pressed look would be drawn before that, and the browser lets the tap wait for it.
 */
const FINGER_RESTS = 100;

let timer = 0;
let pressed: Element | null = null;

/** Marks the button, link or choice below a finger with `data-pressed`. Styles use it in the place of ":active". */
function onPress({ target, isPrimary, pointerType }: PointerEvent): void {
  if (!isPrimary || !(target instanceof Element)) return;
  release();
  const control = target.closest("button, a, label");
  const press = () => {
    pressed = control;
    control?.setAttribute("data-pressed", "");
  };
  if (pointerType === "mouse") press();
  else timer = window.setTimeout(press, FINGER_RESTS);
}

/** Takes the pressed look away after the next picture: what the tap does comes first here, too. */
function release(): void {
  clearTimeout(timer);
  const control = pressed;
  pressed = null;
  if (control) afterPicture(() => control !== pressed && control.removeAttribute("data-pressed"));
}

window.addEventListener("pointerdown", onPress, { capture: true });
window.addEventListener("pointerup", release, { capture: true });
window.addEventListener("pointercancel", release, { capture: true });
