import * as v from "valibot";
import { isPageOf } from "#/core/addresses";
import { reportErrorWithApiHeaders } from "#/core/report/app_errors";
import { settings } from "#/core/settings";
import { localEntry } from "#/core/store/local_entry";
import { hasStoredAuth } from "#/member/session/signed_in";
import {
  clearHostedPages,
  forgetSite,
  removeCookies,
  type SiteCookie,
  setCookies,
} from "#/platform/web_view_cookies";
import { listedOrigins } from "./bridge/who_may_call";

/**
 * The names of the cookies that the web view puts on the airline's sites; the last one is theirs, and belongs to the member all
 * the same.
 */
const NAMES = ["vuzududu", "bookingSessionToken", "session", "milesCount"];

export function siteCookies(values: Readonly<Record<string, string | undefined>>): readonly SiteCookie[] {
  const given = Object.entries(values).filter((entry): entry is [string, string] => entry[1] !== undefined);
  return given.map(([name, value]) => ({ name, value, domain: settings.siteCookieDomain, path: "/" }));
}

/**
 * Whether the sites may know somebody: from the moment in which hosted pages may come to know them until they have forgotten
 * them. The app may close in between, and a sign-in may end without a session although the page has got a password.
 */
const maySomebodyBeKnown = localEntry("phone", "known_on_sites", v.boolean());

/**
 * Whether the sites still have to forget a member who has left while pages were open. Those go on, since people may be paying
 * there; after the last one, the sites forget them.
 */
const isForgettingDue = localEntry("phone", "to_be_forgotten_on_sites", v.boolean());

async function note(): Promise<void> {
  if (!maySomebodyBeKnown.read()) await maySomebodyBeKnown.write(true);
}

let openPages = 0;
let lastStep: Promise<void> = Promise.resolve();

/** Takes one step after another, or a page that closes at once would leave its cookies behind. */
function inTurn(step: () => Promise<void>): Promise<void> {
  lastStep = lastStep.catch(() => {}).then(step);
  return lastStep;
}

/**
 * Sets the cookies for a web view that opens: what it tells the airline's sites stays there until the last one has closed. A
 * page opens all the same when one of its cookies is refused.
 */
export function holdSiteCookies(url: string, cookies: readonly SiteCookie[]): Promise<void> {
  openPages++;
  return inTurn(async () => {
    if (isPageOf(url, "member")) {
      // The sign-in page would let the next ones in without a password. On another page, people may be paying.
      if (isForgettingDue.read()) await (openPages > 1 ? forgetSite(url) : forget());
      await note();
    }
    for (const cookie of cookies) await setCookies(url, [cookie]).catch(reportErrorWithApiHeaders);
  });
}

export function releaseSiteCookies(): Promise<void> {
  openPages--;
  return removeUnusedSiteCookies();
}

/** Removes the cookies that no page needs any more. Does nothing while a web view is open. */
export const removeUnusedSiteCookies = (): Promise<void> =>
  inTurn(async () => {
    if (openPages > 0) return;
    await removeCookies(settings.siteCookieDomain, NAMES);
    const isKnownInVain = maySomebodyBeKnown.read() && !(await hasStoredAuth());
    if (isForgettingDue.read() || isKnownInVain) await forget();
  });

export const noteMember = (): Promise<void> => inTurn(note);

/**
 * Has the sites forget the member. The sign-in page remembers people by cookies of its own, and would let the next ones in
 * without a password.
 */
export const forgetMemberOnSites = (): Promise<void> =>
  inTurn(async () => {
    if (openPages > 0) await isForgettingDue.write(true);
    else await forget();
  });

async function forget(): Promise<void> {
  await clearHostedPages(listedOrigins());
  await Promise.all([maySomebodyBeKnown.remove(), isForgettingDue.remove()]);
}
