import * as v from "valibot";
import { isSecureAddress } from "#/core/addresses";
import { createServiceClient } from "#/core/http/api_services";
import { targetEnvironment } from "#/core/http/channel_headers";
import { OFFER_TIME } from "#/core/http/time_limit";
import { isObject } from "#/core/records";
import { settings } from "#/core/settings";

const OFFERS = `${settings.hosts.gateway}/api/rest/zqupgrade/upgrade/offers/search`;

/** Where the airline offers an upgrade of this booking. Nothing when it doesn't. */
export async function searchUpgradeOffers(
  pnr: string,
  lastName: string,
  signal: AbortSignal,
): Promise<string | undefined> {
  const environment = targetEnvironment.read();
  const { body } = await createServiceClient("mobile", { timeout: OFFER_TIME }).call(OFFERS, {
    method: "post",
    changes: undefined,
    headers: { Accept: "application/json", ...(environment && { "Target-Env": environment }) },
    body: { pnr, lastName, source: "IBE", redirectUrl: settings.webSite },
    signal,
  });
  const link = extractUpgradeOfferUrl(body);
  return link && isSecureAddress(link) ? link : undefined;
}

const OfferList = v.object({ data: v.object({ offers: v.array(v.unknown()) }) });

const LINK_KEYS = ["redirectionUrl", "redirectUrl", "url", "link", "upgradeUrl"];

/** The first link of the first offer that has one. Answers of another shape have none. */
export function extractUpgradeOfferUrl(answer: unknown): string | undefined {
  const { success, output } = v.safeParse(OfferList, answer);
  if (!success) return undefined;
  return output.data.offers
    .filter(isObject)
    .flatMap((offer) => LINK_KEYS.map((key) => offer[key]))
    .find((link): link is string => typeof link === "string" && link !== "");
}
