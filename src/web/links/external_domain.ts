import { readAddress } from "#/core/addresses";
import { ask } from "#/design/base/panels/ask";
import { translate } from "#/toolkit/translations";
import { includesHost, readWebConfig } from "./web_config";

/** Whether an address may open: people are asked before they leave the airline's own sites. */
export async function confirmExternalDomain(address: string): Promise<boolean> {
  const { enableExternalDomainPrompt, domains } = readWebConfig();
  if (!enableExternalDomainPrompt || isInternalDomain(address, domains?.internal ?? [])) return true;
  const isLeaving = await ask({
    message: translate("redirection_prompt_close"),
    yes: translate("redirection_positive"),
    no: translate("redirection_negative"),
  });
  return isLeaving ?? false;
}

/** A site belongs to the airline when the last two labels of its host do. */
export function isInternalDomain(address: string, internal: readonly string[]): boolean {
  const labels = readAddress(address)?.hostname.split(".") ?? [];
  return labels.length > 1 && includesHost(internal, labels.slice(-2).join("."));
}
