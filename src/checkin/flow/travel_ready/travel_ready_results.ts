import { isObject, type JsonObject } from "#/core/records";
import type { BridgeResult } from "#/web/view/bridge/bridge";

const STATUS = "close_trh";

/** What a check of travel documents tells. As long as it goes on, there is nothing to do. */
export const readTravelReadyResult = (message: unknown): BridgeResult => {
  const result = asObject(message);
  return "passport" in result ? readTravelReadyPassportResult(result) : readTravelReadyVisaResult(result);
};

function readTravelReadyPassportResult({ passport, isFlowClosed }: JsonObject): BridgeResult {
  const { status, error } = asObject(passport);
  if (isAccepted(status)) return { status: STATUS, data: { docType: "PASSPORT", status } };
  if (isFlowClosed !== true) return { status: "ignore", message: `Unhandled status: ${status}` };
  if (!isRefused(status)) return { status: STATUS };
  const { type, subType, errorDetails } = asObject(error);
  const warnings = asList(errorDetails).map((detail) => asObject(detail).warning);
  const message = errorDetails ? joinTexts(warnings) : textOf(subType);
  return { status: STATUS, data: { docType: "PASSPORT", status, errorType: textOf(type), message } };
}

function readTravelReadyVisaResult({ product, isFlowClosed }: JsonObject): BridgeResult {
  if (isFlowClosed !== true) return { status: "ignore" };
  const { status, error } = asObject(asList(asObject(product).entryDocuments)[0]);
  if (isAccepted(status)) return { status: STATUS, data: { docType: "VISA", status } };
  if (!isRefused(status)) return { status: STATUS };
  const { type, subTypes } = asObject(error);
  const message = joinTexts(asList(subTypes));
  return { status: STATUS, data: { docType: "VISA", status, errorType: textOf(type), message } };
}

export const isAccepted = (status: unknown): boolean => status === "SUCCESS" || status === "OK";
export const isRefused = (status: unknown): boolean => status === "ERROR" || status === "NOT_OK";

export const asObject = (value: unknown): JsonObject => (isObject(value) ? value : {});
const asList = (value: unknown): readonly unknown[] => (Array.isArray(value) ? value : []);
export const textOf = (value: unknown): string => (typeof value === "string" ? value : "");
const joinTexts = (values: readonly unknown[]): string =>
  values.filter((value) => typeof value === "string").join(", ");
