import { whenQuiet } from "#/toolkit/quiet_work";
import { addToMonitoring } from "./monitoring_state";
import { cleanText, errorText } from "./report_cleaner";

/**
 * Writes a line to the developer log and, in development builds, to remote monitoring. A detail can be
 * whatever was caught: what may not be written is left out.
 */
export function logDebug(message: string, detail?: unknown): void {
  whenQuiet(() => {
    const text = cleanText(message);
    const line = detail === undefined ? text : `${text} ${errorText(detail)}`;
    addToMonitoring({ kind: "log", text: line });
    console.debug(line);
  });
}

export function logRouteSwitch(routeName: string): void {
  logDebug(`Switching to [${routeName}]`);
}
