import { checkEntryScript } from "./entry_script.mjs";
import { startHalves } from "./phone_tests.mjs";
import { checkPorts } from "./port_halves.mjs";
import { checkImports } from "./rooms.mjs";
import { installPackages, provideChromium, run, runsOldBrowser, tool } from "./setup.mjs";

const named = process.argv.slice(2);
// Whoever names some test files wants to know soon what is missing. The app itself waits up to ten seconds for some things.
if (named.length) process.env.PATIENCE ??= "15";

installPackages();
provideChromium();
if (!named.length) {
  checkImports();
  checkPorts();
  run(tool("tsc"), "-p", "tsconfig.json");
  run(tool("tsc"), "-p", "tsconfig.desk.json");
  run(tool("biome"), "check", "--error-on-warnings");
  run("node", "scripts/build.mjs");
  checkEntryScript();
  // At a desk, nobody sees what the phones' web views lack.
  if (runsOldBrowser) run("node", "scripts/old_browser.mjs", "styles", "first launch");
}
run(tool("vitest"), "run", ...named);
// The two runs come one after the other: when the smaller one ended first, it took a page of the other one with it, which then
// never ended.
if (!named.length) {
  await startHalves();
  if (process.env.VITE_PHONE_HALVES) run(tool("vitest"), "run", "--project", "phone");
}
process.exit();
