import { action, observable } from "mobx";
import { enumeration, type ValueOf } from "./enumeration";

export const ToastType = enumeration("ToastType", "error", "neutral", "success");
export type ToastType = ValueOf<typeof ToastType>;

export interface ToastMessage {
  readonly message?: string;
  readonly type: ToastType;
}

const SHOWN_FOR = 2350;

/** The same message sent twice is two toasts. */
interface Toast extends ToastMessage {
  readonly id: number;
}

const queue = observable.array<Toast>([], { deep: false });
let lastId = 0;

/** Shows a short message above everything, after those that were sent before it. */
export const showToaster = action("showToaster", (toast: ToastMessage): void => {
  queue.push({ ...toast, id: ++lastId });
  if (queue.length === 1) setTimeout(showNext, SHOWN_FOR);
});

const showNext = action("showNextToast", (): void => {
  queue.shift();
  if (queue.length) setTimeout(showNext, SHOWN_FOR);
});

/** The toast to be seen now. */
export const currentToast = (): Toast | undefined => queue[0];
