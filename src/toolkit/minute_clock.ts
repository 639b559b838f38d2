import { createAtom } from "mobx";
import { onForegroundChange } from "#/platform/phone_app";

const MINUTE = 60_000;

let time = 0;
let stop = () => {};

const clock = createAtom("minute clock", start, () => stop());

/**
 * The time, for what changes with it while people look on: countdowns, and whatever opens or closes. Views and watchers that
 * read it follow it each minute, and at once when the app comes to the front.
 */
export const currentMinute = (): number => (clock.reportObserved() ? time : Date.now());

/** Sets the clock for a page that people see again: a phone that slept has left out some minutes. */
export function setMinuteClock(): void {
  time = Date.now();
  clock.reportChanged();
}

/** Begins to count, on whole minutes, since that is when things open or close. */
function start(): void {
  time = Date.now();
  let timer: ReturnType<typeof setTimeout>;
  const wait = () => {
    timer = setTimeout(
      () => {
        setMinuteClock();
        wait();
      },
      MINUTE - (Date.now() % MINUTE),
    );
  };
  wait();
  const stopListening = onForegroundChange((inForeground) => {
    if (inForeground) setMinuteClock();
  });
  stop = () => {
    clearTimeout(timer);
    stopListening();
  };
}
