import * as v from "valibot";
import { logDebug } from "#/core/report/app_log";
import type { BannerContent, BannerResponse } from "./banner_response";
import { sendPropositionDisplay, sendPropositionInteract } from "./proposition_event";
import { TargetScopeProposition } from "./target_proposition";

// Nobody waits for the reports of this file, and nothing depends on them.

type Decisions = Pick<BannerResponse, "targetDetails" | "scopes">;
type Banner = Pick<BannerContent, "targetDetails" | "scopeId">;

/** Reports that banners have come and stand on the page. */
export function reportBannersShown({ targetDetails, scopes = [] }: Decisions): void {
  if (isFilled(targetDetails)) report(sendPropositionDisplay, [targetDetails]);
  if (scopes.length) report(sendPropositionDisplay, scopes);
}

/** Reports that a banner has come into sight. */
export function reportBannerSeen(decisions: Decisions, banner: Banner): void {
  report(sendPropositionDisplay, propositionsOf(decisions, banner));
}

export function reportBannerTapped(decisions: Decisions, banner: Banner): void {
  const details = banner.targetDetails ?? decisions.targetDetails;
  if (isFilled(details)) report(sendPropositionInteract, [details]);
  report(sendPropositionInteract, propositionsOf(decisions, banner));
}

const isFilled = (details: object | undefined): details is object => Object.keys(details ?? {}).length > 0;

/** The decision that brought a banner, if there was one. */
const propositionsOf = ({ scopes = [] }: Decisions, { scopeId }: Banner): readonly object[] =>
  scopes.filter((scope) => scopeId && scope.scopeId === scopeId).slice(0, 1);

async function report(send: typeof sendPropositionDisplay, decisions: readonly object[]): Promise<void> {
  if (!decisions.length) return;
  try {
    await send(decisions.map((decision) => v.parse(TargetScopeProposition, decision)));
  } catch (error) {
    logDebug("A banner's report can't be sent", error);
  }
}
