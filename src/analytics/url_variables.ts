import { addressParameter, decodeParameter, editParameters } from "./address_parameters";
import { appVersionText } from "./app_version_text";
import { readUrlVariables } from "./edge/edge_identity";

/** An address by which whoever gets it goes on counting the same visit. */
export function appendAdobeUrlVariables(address: string): string {
  const [name = "", value = ""] = readUrlVariables().split("=");
  const added = [
    ["adobe_app_id", appVersionText()],
    [name, decodeParameter(value)],
  ] as const;
  const present = added.filter(([, text]) => text).map(([key, text]) => addressParameter(key, text));
  return editParameters(address, (parameters) => [
    ...parameters.filter((parameter) => !present.some((other) => other.name === parameter.name)),
    ...present,
  ]);
}
