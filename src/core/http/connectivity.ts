import { logDebug } from "#/core/report/app_log";
import { settings } from "#/core/settings";
import { sendRequest } from "#/platform/airline_http";
import { isAirplaneModeOn, isNetworkUp } from "#/platform/network";

const PROBE_TIMEOUT = 3000;

/**
 * Whether the internet can be reached now. In airplane mode it can't, even with a network up. A phone that doesn't tell counts
 * as disconnected.
 */
export async function hasInternetConnection({
  checkAirplaneMode = true,
  onError,
}: {
  checkAirplaneMode?: boolean;
  onError?: (error: unknown) => void;
} = {}): Promise<boolean> {
  try {
    if (!(await isNetworkUp()) && !(await reachInternet())) return false;
    return !(checkAirplaneMode && (await isAirplaneModeOn()));
  } catch (error) {
    onError?.(error);
    logDebug("Couldn't check connectivity status", error);
    return false;
  }
}

/**
 * Whether there is a network: the quick question before each request. A phone that doesn't tell counts as connected, since the
 * request will find out.
 */
export async function isConnected(): Promise<boolean> {
  try {
    return (await isNetworkUp()) || (await reachInternet());
  } catch (error) {
    logDebug("Couldn't check connectivity status", error);
    return true;
  }
}

/** Whether one of several addresses on the internet answers. The first success decides; a network alone doesn't count. */
export async function reachInternet(): Promise<boolean> {
  const probes = settings.probeAddresses.map(async (address) => {
    const request = { url: address, method: "GET", headers: { "Cache-Control": "no-cache" } };
    const { status } = await sendRequest(request, AbortSignal.timeout(PROBE_TIMEOUT));
    if (status < 200 || status > 299) throw new Error(`Probe answered ${status}`);
  });
  return Promise.any(probes).then(
    () => true,
    () => false,
  );
}
