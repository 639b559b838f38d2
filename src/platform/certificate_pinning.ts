import { port } from "./port";

interface CertificatePinning {
  check(request: { url: string; fingerprint: string; seconds: number }): Promise<{ answer?: string }>;
}

/** A browser shows no page the certificate of a server. */
const certificatePinning = port<CertificatePinning>("CertificatePinning", () => ({
  check: async () => ({}),
}));

/**
 * Compares a server's certificate with a fingerprint. Answers with a text that holds "CONNECTION_SECURE" for a match, or
 * nothing where certificates can't be read.
 */
export type ServerCheck = (host: string, fingerprint: string) => Promise<string | undefined>;

/** Compares a server's certificate with a SHA-256 fingerprint. */
export const checkServerCertificate: ServerCheck = async (host, fingerprint) =>
  (await certificatePinning.check({ url: `https://${host}`, fingerprint, seconds: 30 })).answer;
