import * as v from "valibot";
import { createServiceClient } from "#/core/http/api_services";
import {
  allKeys,
  isObject,
  type JsonObject,
  optional,
  optionalFlag,
  optionalText,
  writeRecord,
} from "#/core/records";
import { logDebug } from "#/core/report/app_log";
import { settings } from "#/core/settings";
import { type PortalPage, portalPage } from "./portal_page";
import { buildPortalParameters, type PortalBooking } from "./portal_parameters";

/** The address that finds bookings as well as the web page for a search. */
export const WEB_BOOKING = `${settings.hosts.site}/bin/services/new/app/updatemobileibe`;

/** The facts that the portal wants back from whoever opens it. It expects absent ones, too. */
export const PortalFacts = allKeys(
  v.object({
    LANGUAGE: optionalText,
    SITE: optionalText,
    ENCT: optionalText,
    MT: optionalText,
    COUNTRY_SITE: optionalText,
    ENC: optionalText,
    recLoc: optionalText,
    lastName: optionalText,
    trace: optionalFlag,
    dgpBootstrapJwt: optionalText,
  }),
);

/** A flag that may come as a text, too. */
const looseFlag = v.optional(
  v.pipe(
    v.unknown(),
    v.transform((value) =>
      typeof value === "boolean" ? value : { true: true, false: false }[String(value).trim().toLowerCase()],
    ),
  ),
);

/** The payload: an object, or the JSON of one. */
const payload = v.optional(
  v.pipe(
    v.unknown(),
    v.rawTransform(({ dataset: { value }, addIssue, NEVER }): JsonObject | undefined => {
      if (typeof value !== "string" || !value) return isObject(value) ? value : undefined;
      const read = readJson(value);
      if (isObject(read)) return read;
      addIssue({ expected: "JSON object" });
      return NEVER;
    }),
  ),
);

/** Reads JSON, or answers nothing. The browser's own message would quote what it can't read. */
function readJson(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}

export const PortalRedirectResponse = v.object({
  url: optionalText,
  params: optional(PortalFacts),
  isRefex: looseFlag,
  success: looseFlag,
  redirectUrl: optionalText,
  requestPayload: payload,
  /** The value of "requestPayload" under a newer name. */
  payload,
});
type PortalRedirectResponse = v.InferOutput<typeof PortalRedirectResponse>;

/** Asks the airline's web site for the page on which this booking can be made. */
export async function requestPortalRedirect(
  booking: PortalBooking,
  signal?: AbortSignal,
): Promise<PortalPage> {
  const parameters = buildPortalParameters(booking);
  logDebug(`getMktManagement params: ${Object.keys(parameters).join(", ")}`);
  const call = {
    method: "post",
    changes: undefined,
    body: parameters,
    decoder: PortalRedirectResponse,
    signal,
  } as const;
  const { body } = await createServiceClient("mobile").call<PortalRedirectResponse>(WEB_BOOKING, call);
  if (body.success && body.isRefex) {
    return portalPage("legacy", body.redirectUrl, body.payload ?? body.requestPayload);
  }
  return portalPage("custom", body.url, body.params && (writeRecord(PortalFacts, body.params) as JsonObject));
}
