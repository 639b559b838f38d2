import * as v from "valibot";
import { CertPin, pinnedCertificates } from "#/core/http/certificate_pins";
import { parseRecord } from "#/core/http/decoding";
import { secureEntry } from "#/core/store/secure_entry";

const PinsByHost = v.record(v.string(), v.array(CertPin));
export type PinsByHost = v.InferOutput<typeof PinsByHost>;

/** A group that is no object is left out; a host without a list makes the whole answer unreadable. */
const PinGroup = v.union([
  PinsByHost,
  v.pipe(
    v.custom((value) => !isPlainObject(value)),
    v.transform(() => undefined),
  ),
]);

const isPlainObject = (value: unknown): boolean =>
  typeof value === "object" && value !== null && !Array.isArray(value);

export const SslCertsConfig = v.object({ web: v.optional(PinGroup), apiService: v.optional(PinGroup) });

/** The pinned certificates, as JSON text. */
export const storedCertificates = secureEntry("phone", "secure", "ssl_certs", v.string());

/** Has the pins of the last fetch hold until there are newer ones. */
export async function restoreSslCertificates(): Promise<void> {
  const text = await storedCertificates.read();
  if (text && !pinnedCertificates.table) installPins(text);
}

/** Makes these pins hold from now on. */
export function installPins(text: string): v.InferOutput<typeof SslCertsConfig> {
  const groups = parseRecord(SslCertsConfig, JSON.parse(text));
  pinnedCertificates.table = { web: groups.web ?? {}, apiService: groups.apiService ?? {} };
  return groups;
}
