import { isAirlinePage, isPageOf } from "#/core/addresses";
import { type OriginGroup, settings } from "#/core/settings";
import type { Caller } from "#/platform/web_view_contract";

/** Something that others do for the airline on pages of their own. */
export type HostedService = Extract<OriginGroup, "payment" | "travelDocuments">;

/**
 * Who may call a handler:
 * - "member": gateway and identity provider
 * - "airline": these and the airline's other sites
 * - "listed": every site that the airline works with
 * - "everybody": any page, for what harms nobody
 * - a service: its provider, on a page that the app has opened for that service
 */
export type Callers = "member" | "airline" | "listed" | "everybody" | HostedService;

/** The web view page, as the app has opened it. */
export interface OpenedPage {
  readonly origin: string;
  readonly service: HostedService | undefined;
}

const groups = {
  member: ["member"],
  airline: ["member", "airline"],
  listed: ["member", "airline", "payment", "travelDocuments"],
} as const satisfies Record<string, readonly OriginGroup[]>;

/** Whether an address belongs to one of the sites that the airline works with. */
export const isListed = (address: string): boolean => isPageOf(address, ...groups.listed);

export const listedOrigins = (): readonly string[] => Object.values(settings.origins).flat().filter(isListed);

/**
 * The sites on which an opener's own scripts run. The scripts may hold the member's token: others get only what was meant for
 * them.
 */
export const originsForScripts = (openedOrigin: string): readonly string[] =>
  listedOrigins().filter((origin) => isAirlinePage(origin) || origin === openedOrigin);

/** Whether a call is answered. Only the document that people see may call, and only by its whole origin. */
export function mayCall(callers: Callers, { origin, isTopDocument }: Caller, opened: OpenedPage): boolean {
  if (!isTopDocument) return false;
  if (callers === "everybody") return true;
  if (callers !== "payment" && callers !== "travelDocuments") return isPageOf(origin, ...groups[callers]);
  const isProvider = isPageOf(origin, callers) || (origin === opened.origin && isListed(origin));
  return opened.service === callers && isProvider;
}
