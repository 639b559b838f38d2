import { isObject, type JsonObject } from "#/core/records";
import { reportErrorWithApiHeaders } from "#/core/report/app_errors";
import { logDebug } from "#/core/report/app_log";
import { errorText } from "#/core/report/report_cleaner";
import type { BridgeResult } from "#/web/view/bridge/bridge";

/** Reads what the hosted sign-in has answered. Nothing of it is ever logged. */
export function readTokenBridgeMessage(text: string): BridgeResult {
  let answer: JsonObject;
  try {
    const content: unknown = JSON.parse(text);
    if (!isObject(content)) throw new Error("The answer is not an object");
    answer = content;
  } catch (error) {
    reportErrorWithApiHeaders(
      new Error(`(_handleLoginToken) error when decoding token: ${errorText(error)}`),
    );
    logDebug("error decoding token");
    return { status: "reset", message: "Error decoding token" };
  }
  const { access_token, error, error_description } = answer;
  if (access_token) return { status: "oauth", data: answer };
  if (!error && !error_description) {
    logDebug("token not found");
    return { status: "reset", message: "token_missing" };
  }
  logDebug("error retrieving token");
  return {
    status: "reset",
    message: `${error_description ?? "Error retrieving token."} ${error ? `[${error}]` : ""}`,
  };
}

export function readMfaBridgeMessage(message: unknown): BridgeResult {
  const action = isObject(message) ? message.action : undefined;
  return { status: "mfa", mfa_status: action === "verify" || action === "update" ? action : "unknown" };
}
