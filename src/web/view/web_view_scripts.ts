import { resolveResourcePath } from "#/core/assets/resource_kit";
import { type HostedService, isListed } from "./bridge/who_may_call";

const assets = new Map<string, Promise<string>>();

/** The text of a packaged script, fetched once. */
export function readScript(path: string): Promise<string> {
  const reading = assets.get(path) ?? fetchText(path);
  assets.set(path, reading);
  reading.catch(() => assets.delete(path));
  return reading;
}

async function fetchText(path: string): Promise<string> {
  const answer = await fetch(path);
  if (!answer.ok) throw new Error(`The script ${path} is missing`);
  return answer.text();
}

interface WantedBridges {
  readonly enableCustomBridge?: boolean | undefined;
  readonly enableLegacyBridge?: boolean | undefined;
  readonly forceEnableIosLinkBridge?: boolean | undefined;
  readonly bridgeScripts?: readonly string[] | undefined;
}

/** The scripts that give a page its functions, in the order in which they run. */
export const bridgeScriptsFor = (wanted: WantedBridges): readonly string[] => [
  ...(wanted.enableCustomBridge ? [resolveResourcePath("appCustomBridge.js")] : []),
  ...(wanted.enableLegacyBridge ? [resolveResourcePath("nativeBridge.js")] : []),
  ...(wanted.forceEnableIosLinkBridge ? [resolveResourcePath("iOSLinkBridge.js")] : []),
  ...(wanted.bridgeScripts ?? []),
];

const services: Readonly<Record<string, HostedService>> = {
  "paymentBridge.js": "payment",
  "pointServiceBridge.js": "payment",
  "travelReadyBridge.js": "travelDocuments",
};

/** The service that a page was opened for, if it is one of those that may report how they ended. */
export const serviceOf = (scripts: readonly string[] = []): HostedService | undefined =>
  scripts.map((path) => services[path.replace(/.*\//, "")]).find((service) => service);

/**
 * Whether the web view can show an address for a payment or a check of travel documents. Ask before anything is reserved:
 * on a site that isn't listed the app couldn't hear how it ended, so the page doesn't open.
 */
export const canOpenService = (url: string): boolean => isListed(url);
