import { Capacitor, registerPlugin } from "@capacitor/core";

/**
 * A phone facility with two halves. On the phone the native half registered under `name` answers, in a browser and on phones
 * without that half `browserHalf` does. Only JSON values cross, and every answer is a promise. What a browser lacks answers like a
 * phone without it, instead of throwing.
 */
export function port<Facility extends object>(name: string, browserHalf: () => Facility): Facility {
  // Only one half is made. Beside a native one, the browser's would be needless.
  const isOnPhone = Capacitor.isPluginAvailable(name);
  return registerPlugin<Facility>(name, isOnPhone ? {} : { web: browserHalf, android: browserHalf });
}
