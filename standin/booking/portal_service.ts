import { randomUUID } from "node:crypto";
import { slot } from "../core/browsers";
import { Service } from "../core/service";
import { retrieveBooking } from "../trips/retrieve_booking";
import { refuse, webBooking } from "./redirector_service";

type Parameters = Readonly<Record<string, string>>;

/** What the portal was asked for, by the id that the app brings to the web booking. */
export const portalRequests = slot(() => new Map<string, Parameters>());

export const service = new Service();

service.site.post("/bin/services/new/app/updatemobileibe", (call) => {
  const parameters = call.body<Parameters>();
  if (parameters.ticketNumber !== undefined) return retrieveBooking(call, parameters);
  const code = parameters.LIST_CORPORATE_NUMBER_1_1?.toUpperCase() ?? "";
  const failure = /^PORTAL(\d+)$/.exec(code)?.[1];
  if (failure) refuse(failure);
  if (code === "PORTALNOWHERE") return { success: true, isRefex: true, payload: {} };
  const id = randomUUID();
  call.memory(portalRequests).set(id, { ...parameters, ...passwords(parameters) });
  const facts = { LANGUAGE: parameters.LANGUAGE, SITE: "TALVAPP1", ENCT: "2", ENC: id };
  if (code === "PORTALDX") return { url: webBooking(call), params: facts, isRefex: false, success: true };
  return {
    success: "true",
    isRefex: " TRUE ",
    redirectUrl: webBooking(call),
    payload: JSON.stringify(facts),
  };
});

/** The gateway holds the passwords; the app never sees them. */
const passwords = ({ DIRECT_LOGIN }: Parameters): Parameters =>
  DIRECT_LOGIN === "YES" ? { PASSWORD_1: "portal password", PASSWORD_2: "portal password" } : {};
