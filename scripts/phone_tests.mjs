import { spawn } from "node:child_process";
import { once } from "node:events";
import { rmSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { build, compileHalves } from "./halves.mjs";
import { provideChromium, run, tool } from "./setup.mjs";

/** The halves that do without a phone, and the tests that use them. */
const HALVES = ["http.AirlineHttpPlugin", "http.FileTransferPlugin", "store.PreferencesPlugin", "store.SecureKeysPlugin"];
const TESTS = ["src/core/http/", "src/core/store/"];

const HOSTS = ["app", "www", "login", "pay", "help", "travel"].map((name) => `127.0.0.1 ${name}.talvora.localhost\n`);

/** Compiles the phone's halves, and runs the tests of their ports again with these in the browser's place. */
export async function testHalves(named = TESTS) {
  const classPath = compileHalves();
  if (!classPath) return;
  const phones = join(build, "phones");
  rmSync(phones, { recursive: true, force: true });
  const hosts = join(build, "hosts");
  writeFileSync(hosts, HOSTS.join(""));
  const options = [`-Djdk.net.hosts.file=${hosts}`, "-cp", classPath.join(":")];
  const classes = HALVES.map((name) => `app.talvora.${name}`);
  // As little storage as a browser gives a site.
  const limited = 'ulimit -f 10000; exec java "$@"';
  const java = spawn("sh", ["-c", limited, "java", ...options, "com.getcapacitor.Halves", phones, ...classes], {
    stdio: ["ignore", "pipe", "inherit"],
  });
  const [port] = await once(java.stdout, "data");
  process.env.VITE_PHONE_HALVES = `http://127.0.0.1:${String(port).trim()}`;
  process.once("exit", () => java.kill());
  run(tool("vitest"), "run", ...named);
  java.kill();
}

if (process.argv[1] === import.meta.filename) {
  provideChromium();
  await testHalves(process.argv.length > 2 ? process.argv.slice(2) : undefined);
}
