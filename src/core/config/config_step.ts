import type { StartStep } from "../../toolkit/start_step";

export default {
  name: "stored_certificates",
  after: "api_services",
  firstPageWaits: false,
  run: async () => (await import("./certificates")).restoreSslCertificates(),
} satisfies StartStep;
