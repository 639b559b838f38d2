import { spawn, spawnSync } from "node:child_process";
import { createHash } from "node:crypto";
import { once } from "node:events";
import { existsSync, rmSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { build, compileHalves, provideJsonClasses } from "./halves.mjs";
import { provideChromium, run, tool } from "./setup.mjs";

/** The halves that do without a phone. */
const HALVES = [
  "fences.GeofencesPlugin",
  "http.AirlineHttpPlugin",
  "http.CertificatePinningPlugin",
  "http.FileTransferPlugin",
  "push.PushMessagesPlugin",
  "store.BoxesPlugin",
  "store.PreferencesPlugin",
  "store.SecureKeysPlugin",
];

const HOSTS = ["app", "www", "login", "pay", "help", "travel"].map(
  (name) => `127.0.0.1 ${name}.talvora.localhost\n`,
);

/** The password of the key store. Nothing lies behind it but the certificate of a test. */
const PASSWORD = "password";

/** A server's certificate that the JVM trusts. */
function provideCertificate() {
  const store = join(build, "server.p12");
  const keytool = (...options) =>
    spawnSync("keytool", [...options, "-alias", "server", "-keystore", store, "-storepass", PASSWORD]).stdout;
  const host = ["-dname", "CN=Talvora", "-ext", "san=dns:app.talvora.localhost"];
  if (!existsSync(store)) keytool("-genkeypair", "-keyalg", "EC", "-validity", "3650", ...host);
  return { store, fingerprint: createHash("sha256").update(keytool("-exportcert")).digest("hex") };
}

/**
 * Compiles the phone's halves, checks what they do while the app is closed, and starts those that tests can use in the browser's
 * place. They run until this script ends.
 */
export async function startHalves() {
  const classPath = compileHalves();
  if (!classPath) return;
  if (!provideJsonClasses()) {
    console.warn(
      "Left out: the tests on the Android halves. They take Debian's package libandroid-json-java.",
    );
    return;
  }
  run("java", "-cp", classPath.join(":"), "app.talvora.Checks", join(build, "checks"));
  const phones = join(build, "phones");
  rmSync(phones, { recursive: true, force: true });
  const hosts = join(build, "hosts");
  writeFileSync(hosts, HOSTS.join(""));
  const { store, fingerprint } = provideCertificate();
  const options = [
    `-Djdk.net.hosts.file=${hosts}`,
    ...["keyStore", "trustStore"].flatMap((use) => [
      `-Djavax.net.ssl.${use}=${store}`,
      `-Djavax.net.ssl.${use}Password=${PASSWORD}`,
    ]),
    "-cp",
    classPath.join(":"),
  ];
  const classes = HALVES.map((name) => `app.talvora.${name}`);
  // The JVM gets as little storage as a browser gives a site.
  const limited = 'ulimit -f 10000; exec java "$@"';
  const java = spawn(
    "sh",
    ["-c", limited, "java", ...options, "com.getcapacitor.Halves", phones, ...classes],
    {
      stdio: ["ignore", "pipe", "inherit"],
    },
  );
  const [line] = await Promise.race([once(java.stdout, "data"), once(java, "exit")]);
  const ports = /^(\d+) (\d+)/.exec(line);
  if (!ports) {
    console.warn("Left out: the tests on the Android halves. This machine doesn't let them run.");
    return;
  }
  const [, port, securePort] = ports;
  process.env.VITE_PHONE_HALVES = `http://127.0.0.1:${port}`;
  process.env.VITE_SECURE_SERVER = `app.talvora.localhost:${securePort} ${fingerprint}`;
  process.once("exit", () => java.kill());
}

if (process.argv[1] === import.meta.filename) {
  provideChromium();
  await startHalves();
  run(tool("vitest"), "run", "--project", "phone", ...process.argv.slice(2));
  process.exit();
}
