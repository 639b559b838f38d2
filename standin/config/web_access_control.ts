import { analyticsSwitches } from "../analytics/analytics_switches";
import type { Call } from "../core/call";
import { AIRLINE_DOMAIN, WEB_HOST } from "../hosts";

/** Which sites are the airline's own, and what the app adds to their addresses. */
export default (call: Call) => {
  const { externalDomainPrompt, webSection } = call.memory(analyticsSwitches);
  if (webSection === "wrong shape")
    return { web: { domains: AIRLINE_DOMAIN, enableExternalDomainPrompt: "yes" } };
  return {
    web: {
      append: { enableLanguageRedirection: true, domainWithSubdomain: [WEB_HOST] },
      enableExternalDomainPrompt: externalDomainPrompt,
      domains: { internal: [AIRLINE_DOMAIN] },
    },
  };
};
