import { currentLocale, type TextParameters, translate } from "#/toolkit/translations";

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
  if (days) return durationText(keys.days, { days, hours, minutes });
  return hours ? durationText(keys.hours, { hours, minutes }) : translate(keys.minutes, { minutes });
}

/** A text of the airline with hours and minutes in it. French writes whole hours without minutes: "2 h". */
export function durationText(key: string, parts: TextParameters): string {
  const text = translate(key, parts);
  return currentLocale().startsWith("fr")
    ? text.replace(/(?:(\d\sj)\s0\sh|(\d\sh))\s0\smin\b/, "$1$2")
    : text;
}
