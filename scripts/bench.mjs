import { readdirSync } from "node:fs";
import { basename, join } from "node:path";
import { serveBuiltApp } from "./built_app.mjs";
import { installPackages, provideChromium, root } from "./setup.mjs";

const RUNS = 5;

installPackages();
provideChromium();
/** The words on the command line: `npm run bench fares start` makes only the journeys with one of these in their names. */
const words = process.argv.slice(2);
const all = readdirSync(join(root, "src"), { recursive: true }).filter((file) =>
  file.endsWith("_journey.ts"),
);
const files = words.length ? all.filter((file) => words.some((word) => file.includes(word))) : all;
if (!files.length) {
  const names = all.map((file) => basename(file, "_journey.ts")).sort();
  console.error(`No journey has "${words.join('" or "')}" in its name. There are:\n${names.join(", ")}`);
  process.exit(1);
}

const { runnerImport } = await import("vite");
const { chromium } = await import("playwright-core");
const { address } = await serveBuiltApp();
const browser = await chromium.launch({
  executablePath: process.env.CHROMIUM,
  // The driver asks where each request comes from. Without this, Chromium would read whole scripts a second time to tell.
  args: ["--js-flags=--no-enable-lazy-source-positions"],
});

async function travel(journey) {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 }, hasTouch: true });
  const page = await context.newPage();
  const devtools = await context.newCDPSession(page);
  await devtools.send("Emulation.setCPUThrottlingRate", { rate: 4 });
  const figures = await journey({ page, devtools, address });
  await context.close();
  return figures;
}

const median = (values) => values.sort((one, other) => one - other)[Math.floor(values.length / 2)];

let withinLimits = true;
for (const file of files) {
  const { module } = await runnerImport(`/src/${file}`, { root, configFile: false, logLevel: "warn" });
  const runs = [];
  for (let run = 0; run < RUNS; run++) runs.push(await travel(module.default));
  for (const [place, { name, unit, limit }] of runs[0].entries()) {
    const value = median(runs.map((figures) => figures[place].value));
    const mark = value > limit ? "!" : " ";
    if (value > limit) withinLimits = false;
    console.log(`${mark} ${name.padEnd(44)} ${value.toFixed(1).padStart(8)} ${unit}, limit ${limit}`);
  }
}
await browser.close();
process.exit(withinLimits ? 0 : 1);
