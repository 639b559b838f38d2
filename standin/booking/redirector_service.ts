import { setTimeout } from "node:timers/promises";
import type { Call } from "../core/call";
import { fail } from "../core/failure";
import { noContent, Service } from "../core/service";
import { WEB_HOST } from "../hosts";
import { siteAt } from "../web/hosted_page";

interface RedirectorRequest {
  /** The kind of booking: "redemption" for those who pay with points. */
  readonly flowCode?: string;
  readonly promotionCode?: string;
  readonly commercialFareFamilies?: readonly string[];
  readonly language?: string;
  readonly flightType?: string;
  readonly itineraries?: readonly object[];
  readonly travelers?: readonly object[];
  readonly lightLogin?: readonly object[];
  /** The app can't go on with the booking. */
  readonly isFallback?: boolean;
}

export const service = new Service();

service.engine.post("/redirector/booking", async (call) => {
  call.needsClient();
  const request = call.body<RedirectorRequest>();
  const code = request.promotionCode?.toUpperCase() ?? "";
  const failure = /^WEB(\d+)$/.exec(code)?.[1] ?? (code.startsWith("PORTAL") ? "600040" : undefined);
  const failsAgain = request.isFallback && code === "FAIL500";
  if (failure || failsAgain) refuse(failure ?? "500");
  if (code === "WEBEMPTY") return noContent();
  if (code === "WEBLATE") await setTimeout(40_000);
  if (code === "WEBUNKNOWN") return { platform: "moon", url: webBooking(call) };
  if (code === "WEBNOWHERE") return { platform: "refx", requestPayload: {} };
  if (code === "WEBDX") return webAnswer(call, "dx", request);
  // The app books with money only.
  const belongsThere = code === "WEBREFX" || request.isFallback || request.flowCode === "redemption";
  return belongsThere ? webAnswer(call, "refx", request) : { platform: "dsp" };
});

export const refuse = (code: string): never =>
  fail(code.length === 3 ? Number(code) : 400, code, "The web booking refuses, as asked for");

export const webBooking = (call: Call): string => siteAt(call, WEB_HOST, "/booking/web");

/** An answer with values of all kinds that a payload can hold: texts with blanks, numbers, lists. */
const webAnswer = (call: Call, platform: string, request: RedirectorRequest) => ({
  method: "POST",
  platform,
  url: webBooking(call),
  requestPayload: {
    SITE: "Talvora web booking",
    LANGUAGE: request.language,
    IS_REDEMPTION: request.flowCode === "redemption" ? "TRUE" : "FALSE",
    TRIP_TYPE: request.flightType,
    ITINERARIES: request.itineraries,
    TRAVELERS: request.travelers,
    KNOWN_TRAVELERS: request.lightLogin ?? [],
    COMMERCIAL_FARE_FAMILY_1: request.commercialFareFamilies?.[0],
    LIST_CORPORATE_NUMBER_1_1: request.promotionCode,
    ALWAYS_ON_CAMPAIGN: request.flowCode === "qvt app" ? "TRUE" : "FALSE",
    NUMBER_OF_TRAVELERS: request.travelers?.length ?? 0,
    VUZUDUDU_TOKEN: call.header("Authorization")?.replace("Bearer ", "") ?? "",
  },
});
