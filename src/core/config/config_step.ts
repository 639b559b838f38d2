import { isSslCertApiEnabled } from "#/core/http/certificate_check";
import type { StartStep } from "#/toolkit/start_step";
import { restoreSslCertificates } from "./stored_certificates";

export default {
  name: "stored_certificates",
  after: "",
  firstPageWaits: true,
  run: () => {
    // Each request reports the last check, and the first request would have to wait until that has been read.
    void isSslCertApiEnabled();
    return restoreSslCertificates();
  },
} satisfies StartStep;
