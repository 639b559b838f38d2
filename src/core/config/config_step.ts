import type { StartStep } from "#/toolkit/start_step";
import { restoreSslCertificates } from "./certificates";

export default {
  name: "stored_certificates",
  after: "",
  firstPageWaits: true,
  run: restoreSslCertificates,
} satisfies StartStep;
