import * as v from "valibot";
import { analyticsSettings } from "#/analytics/analytics_settings";
import type { AnalyticsUserInfo } from "#/analytics/xdm_event";
import { logDebug } from "#/core/report/app_log";
import { localEntry } from "#/core/store/local_entry";
import { secureEntry } from "#/core/store/secure_entry";
import { finishQuietWork } from "#/toolkit/quiet_work";

const MEMBER_NAMESPACE = "peloraid";

export interface IdentityItem {
  readonly id: string;
  readonly authenticatedState: "authenticated" | "loggedOut" | "ambiguous";
  readonly primary: boolean;
}

export type IdentityMap = Readonly<Record<string, readonly IdentityItem[]>>;

const Member = v.object({ id: v.string(), tier: v.optional(v.string()) });

const storedVisitor = localEntry("phone", "ecid", v.string());
const storedMember = secureEntry("session", "analytics", "member", Member);

interface KnownMember extends v.InferOutput<typeof Member> {
  readonly isSignedIn: boolean;
}

let visitorId = "";
/** The member whom events belong to. Undefined until somebody signs in or out, or the last run's member has been read. */
let member: KnownMember | null | undefined;

/** Goes on with the visitor and the member of the last run. */
export async function restoreEdgeIdentity(): Promise<void> {
  visitorId = storedVisitor.read() ?? newVisitorId();
  void storedVisitor.write(visitorId);
  const stored = await storedMember.read();
  if (stored && member === undefined) member = { ...stored, isSignedIn: true };
}

const newVisitorId = (): string =>
  Array.from(crypto.getRandomValues(new Uint8Array(38)), (byte) => byte % 10).join("");

/** The experience cloud id, or nothing before the start has made or read it. */
export const fetchEdgeEcid = (): string | undefined => visitorId || undefined;

/** The names by which the visitor is known, by namespace. */
export function readEdgeIdentityMap(): IdentityMap {
  const item = findPeloraIdentityItem();
  return {
    ...(visitorId && { ECID: [{ id: visitorId, authenticatedState: "ambiguous", primary: false }] }),
    ...(item && { [MEMBER_NAMESPACE]: [item] }),
  };
}

function findPeloraIdentityItem(): IdentityItem | undefined {
  if (!member) return undefined;
  const { id, isSignedIn } = member;
  return { id, authenticatedState: isSignedIn ? "authenticated" : "loggedOut", primary: isSignedIn };
}

export function getAnalyticsUserInfo(): AnalyticsUserInfo {
  const ecid = fetchEdgeEcid();
  if (!member?.isSignedIn) return { ecid, authenticatedState: "ambiguous" };
  return { ecid, peloraID: member.id, authenticatedState: "authenticated", peloraMemberTier: member.tier };
}

/**
 * Makes all events from now on a member's, or nobody's. A logout always ends the former member's identity, also when it doesn't
 * say whose. Answers whether the phone has kept the change.
 */
export async function updateEdgeIdentityMap(
  memberId: string,
  tier?: string,
  loggedOut = false,
): Promise<boolean> {
  const id = memberId || (loggedOut && member?.id);
  // Events that are still unwritten tell of the former visitor.
  finishQuietWork();
  member = id ? { id, tier, isSignedIn: !loggedOut } : null;
  try {
    if (member?.isSignedIn) await storedMember.write(member);
    else await storedMember.remove();
    const state = loggedOut ? "logged out null" : `loggedin out ${tier ?? ""}`;
    logDebug(`AdobeEdge identity map - setting as ${state}`);
    return true;
  } catch (error) {
    logDebug("AdobeEdge identity map", error);
    return false;
  }
}

/**
 * The visitor as a parameter of web addresses: "adobe_mc=", then one value that is encoded already. So there is just one "=" in
 * the text.
 */
export function readUrlVariables(): string {
  if (!visitorId) return "";
  const seconds = Math.floor(Date.now() / 1000);
  const values = [`TS=${seconds}`, `MCMID=${visitorId}`, `MCORGID=${analyticsSettings.organisationId}`];
  return `adobe_mc=${encodeURIComponent(values.join("|"))}`;
}
