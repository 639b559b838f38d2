import { translate } from "#/toolkit/translations";

/** The texts for the time left: with days, without them, and for the last hour. */
export interface CountdownKeys {
  readonly days: string;
  readonly hours: string;
  readonly minutes: string;
}

/** How long it is until a time: nothing within the last minute, and afterwards. With `currentMinute()` the text stays true. */
export function countdownText(target: Date | undefined, keys: CountdownKeys, now = Date.now()): string {
  const left = target ? Math.trunc((target.getTime() - now) / 60_000) : 0;
  if (left < 1) return "";
  const minutes = left % 60;
  const hours = Math.trunc(left / 60) % 24;
  const days = Math.trunc(left / 1440);
  if (days) return translate(keys.days, { days, hours, minutes });
  return hours ? translate(keys.hours, { hours, minutes }) : translate(keys.minutes, { minutes });
}
