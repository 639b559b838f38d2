/** Which sites are the airline's own, and what it adds to their addresses. */
export default {
  web: {
    append: { enableLanguageRedirection: true, domainWithSubdomain: ["www.talvora.localhost"] },
    enableExternalDomainPrompt: true,
    domains: { internal: ["talvora.localhost"] },
  },
};
