import { Capacitor } from "@capacitor/core";
import { expect, test } from "vitest";
import { checkServerCertificate } from "./certificate_pinning";

/** Where the tests have a server with a certificate, for phones. */
const [host = "app.talvora.localhost", fingerprint = ""] =
  import.meta.env.VITE_SECURE_SERVER?.split(" ") ?? [];

test("only a server's own certificate counts as secure, and a browser can't tell", async () => {
  const answers = [
    await checkServerCertificate(host, fingerprint),
    await checkServerCertificate(host, fingerprint.replace(/./g, "0")),
  ];
  expect(answers).toEqual(
    Capacitor.isNativePlatform() ? ["CONNECTION_SECURE", "CONNECTION_NOT_SECURE"] : [undefined, undefined],
  );
});
