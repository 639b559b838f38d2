import { randomUUID } from "node:crypto";
import type { InitialisationData, InitialisationRequest } from "#/booking/model/initialisation";
import type { Call } from "../core/call";
import { fail } from "../core/failure";
import { Service } from "../core/service";
import { bearerOf, issueToken } from "../core/tokens";
import { airportOf } from "../timetable/airports";
import { fareSpecialCodes } from "./fares_specials";
import { sessions } from "./sessions";

const HOUR = 3600;

export const service = new Service();

service.engine.post("/booking/initialisation", (call): { data: InitialisationData } => {
  call.needsClient();
  const request = call.body<InitialisationRequest>();
  const code = request.promotionCode?.toUpperCase() ?? "";
  const failure = /^FAIL(\d+)$/.exec(code)?.[1];
  if (failure)
    fail(failure.length === 3 ? Number(failure) : 400, failure, "The session can't be opened, as asked for");
  const id = keptSession(call, request) ?? randomUUID();
  call.memory(sessions).set(id, request);
  if (code !== "NOTOKEN") call.answerHeader("session-token", sessionToken(call, id, request, code));
  return { data: code ? { promotionCode: judgementOf(code) } : {} };
});

function keptSession(call: Call, { keepSession }: InitialisationRequest): string | undefined {
  return keepSession
    ? bearerOf(call.browser, `Bearer ${call.header("session-token")}`, "session")
    : undefined;
}

function sessionToken(call: Call, id: string, request: InitialisationRequest, code: string): string {
  const origins = request.itineraries as readonly { originLocationCode?: string }[] | undefined;
  const isUkRoute = airportOf(origins?.[0]?.originLocationCode ?? "")?.country === "GB";
  const claims = { officeId: "QVZZQ08AA", sessionId: id, revenueSource: "app", isUkRoute };
  // Renewed once, the session lasts.
  const seconds = code === "SHORT" && !request.keepSession ? 200 : HOUR;
  return issueToken(call.browser, { sub: id, aud: "session", ...claims }, seconds);
}

function judgementOf(code: string): InitialisationData["promotionCode"] {
  if (code.startsWith("CORP"))
    return { applicable: true, shouldDisplayMessage: false, corporateCode: code.slice(4) };
  return { applicable: code.startsWith("SAVE"), shouldDisplayMessage: !fareSpecialCodes.includes(code) };
}
