import { action, observable } from "mobx";
import { enumeration, type ValueOf } from "./enumeration";

export const ToastType = enumeration("ToastType", "error", "neutral", "success");
export type ToastType = ValueOf<typeof ToastType>;

export interface ToastMessage {
  readonly message?: string;
  readonly type: ToastType;
}

const SHOWN_FOR = 2350;
/** How long an error stays for each of its letters, in milliseconds: so it can be read twice. */
const READING_TIME = 100;

/** A message in its turn. The same one sent twice is two toasts. */
interface Toast extends ToastMessage {
  readonly id: number;
}

const queue = observable.array<Toast>([], { deep: false });
let lastId = 0;

/** Shows a short message above everything, after those that were sent before it. */
export const showToaster = action("showToaster", (toast: ToastMessage): void => {
  queue.push({ ...toast, id: ++lastId });
  if (queue.length === 1) showFirst();
});

/** How long a toast is there, in milliseconds. */
export const shownFor = ({ type, message = "" }: ToastMessage): number =>
  type === ToastType.error ? Math.max(SHOWN_FOR, message.length * READING_TIME) : SHOWN_FOR;

let endShown = () => {};

function showFirst(): void {
  const [shown] = queue;
  if (!shown) return;
  const goes = new AbortController();
  const shownAt = performance.now();
  const goOn = () => {
    endShown();
    dropFirst();
    showFirst();
  };
  const timer = setTimeout(goOn, shownFor(shown));
  endShown = () => {
    clearTimeout(timer);
    goes.abort();
  };
  // Whoever goes on has read the toast, and needs what lies below.
  const leave = () => performance.now() - shownAt > SHOWN_FOR && goOn();
  for (const event of ["click", "touchmove"])
    document.addEventListener(event, leave, { capture: true, passive: true, signal: goes.signal });
}

const dropFirst = action("dropFirstToast", () => void queue.shift());

/** Forgets all toasts: what an earlier test was told isn't read for the next one's. */
export const forgetToasts = action("forgetToasts", (): void => {
  endShown();
  queue.clear();
});

/** The toast to be seen now. */
export const currentToast = (): Toast | undefined => queue[0];
