import { observable } from "mobx";
import { onForegroundChange } from "#/platform/phone_app";
import type { MainConfig } from "./main_config";
import { versionConditionsApply } from "./version_conditions";

const active = observable.box(false);

/** Whether the airline's systems are being worked on now. */
export const maintenanceActive = (): boolean => active.get();

/** A timer can't wait for longer than 24 days, and none runs while the phone sleeps. */
const LONGEST_WAIT = 24 * 3600 * 1000;

let from = Number.NaN;
let to = Number.NaN;
let timer: ReturnType<typeof setTimeout> | undefined;
let followsForeground = false;

/** Makes a window for maintenance hold in the place of the one before. An unreadable window is none. */
export function scheduleMaintenanceWindow(window: MainConfig["maintenance"]): void {
  const applies = versionConditionsApply(window?.conditions);
  from = applies ? Date.parse(window?.from ?? "") : Number.NaN;
  to = applies ? Date.parse(window?.to ?? "") : Number.NaN;
  followClock();
  if (followsForeground || Number.isNaN(to)) return;
  followsForeground = true;
  onForegroundChange((inForeground) => inForeground && followClock());
}

function followClock(): void {
  clearTimeout(timer);
  const now = Date.now();
  active.set(now >= from && now < to);
  const next = now < from ? from : to;
  if (now < next && from < to) timer = setTimeout(followClock, Math.min(next - now, LONGEST_WAIT));
}
