import * as v from "valibot";
import { accessControl } from "#/core/config/access_control";
import { listOrEmpty, optional, optionalFlag } from "#/core/records";
import { logDebug } from "#/core/report/app_log";

const hostNames = listOrEmpty(v.pipe(v.unknown(), v.transform(String)));

/** Which sites are the airline's own, and what the app adds to their addresses. */
const WebConfig = v.object({
  append: optional(v.object({ enableLanguageRedirection: optionalFlag, domainWithSubdomain: hostNames })),
  enableExternalDomainPrompt: optionalFlag,
  domains: optional(v.object({ internal: hostNames })),
});
export type WebConfig = Partial<v.InferOutput<typeof WebConfig>>;

let last: { readonly section: unknown; readonly config: WebConfig } | undefined;

/** What the airline has set by now. A section that can't be read counts as missing, and is logged once. */
export function readWebConfig(): WebConfig {
  const { web: section } = accessControl();
  if (last?.section !== section) {
    const { success, output } = v.safeParse(WebConfig, section ?? {});
    if (!success) logDebug('The section "web" of the access control can\'t be read');
    last = { section, config: success ? output : {} };
  }
  return last?.config ?? {};
}

/** Whether a host is among these. Names of hosts are the same in capitals. */
export const includesHost = (names: readonly string[], host: string): boolean =>
  names.some((name) => name.toLowerCase() === host.toLowerCase());
