import { mkdirSync, readdirSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { serveBuiltApp } from "./built_app.mjs";
import { installPackages, provideChromium, root } from "./setup.mjs";

const MISHAPS = ["lost", "broken", "down", "late", "later", "offline", "close"];

const HELP = `npm run storm [kind of walk …] [setting=value …]

walks=3       how many of each kind. One takes about a minute
minutes=10    begins no other walk after that time
seed=1        of the first walk. A single walk prints each step as it happens
abreast=3     how many walks at once
without=late  what doesn't happen: one or several of ${MISHAPS}`;

const settings = { walks: 3, minutes: Number.POSITIVE_INFINITY, seed: 1, abreast: 3, without: "" };
const words = process.argv.slice(2).map((word) => word.split("="));
for (const [name, value] of words) if (name in settings && value) settings[name] = value;
const named = words.filter(([name, value]) => !(name in settings && value)).map(([name]) => name);
const without = settings.without ? settings.without.split(",") : [];
const [walks, minutes, firstSeed, abreast] = ["walks", "minutes", "seed", "abreast"].map((name) =>
  Number(settings[name]),
);

const files = readdirSync(join(root, "src"), { recursive: true });
const known = files.flatMap((file) => /(\w+)_walk\.ts$/.exec(file)?.[1] ?? []);
const kinds = named.length ? named : known;
if (named.some((name) => ["help", "--help"].includes(name))) {
  console.log(`${HELP}\n\nThe kinds of walks: ${known.join(", ")}`);
  process.exit(0);
}
const mistakes = [
  ...kinds.filter((kind) => !known.includes(kind)).map((kind) => `There are no walks called "${kind}".`),
  ...without.filter((name) => !MISHAPS.includes(name)).map((name) => `Nothing called "${name}" can happen.`),
  ...Object.entries({ walks, minutes, seed: firstSeed, abreast })
    .filter(([, value]) => !(value > 0))
    .map(([name]) => `${name} is "${settings[name]}". It has to be a number above 0.`),
];
if (mistakes.length) {
  console.error(`${mistakes.join("\n")}\n\`npm run storm help\` lists what there is.`);
  process.exit(1);
}

installPackages();
provideChromium();
const { runnerImport } = await import("vite");
const { chromium } = await import("playwright-core");
const { address } = await serveBuiltApp();
const { module: stage } = await runnerImport("/scripts/storm/play.ts", {
  root,
  configFile: false,
  logLevel: "warn",
});

/** The folder for traces of who broke a rule or didn't get what they had come for, and for pictures of broken rules. */
const folder = join(root, ".storm");
mkdirSync(folder, { recursive: true });

/** How long a walk may take, in milliseconds: longer than any does, unless a page hangs. */
const LONGEST = 6 * 60_000;

const browsers = new Set();
async function end() {
  for (const [kind, { played, content, broken, pages }] of tally) {
    console.log(`\n${kind}: ${content} of ${played} got what they had come for, ${broken} broke a rule`);
    console.log(`Pages: ${[...pages].join(", ")}`);
  }
  const seen = new Set([...tally.values()].flatMap(({ pages }) => [...pages]));
  const unseen = stage.pagesBeside(kinds).filter((page) => !seen.has(page));
  if (unseen.length) console.log(`\nNever seen: ${unseen.join(", ")}`);
  const open = [...browsers];
  browsers.clear();
  await Promise.allSettled(open.map((browser) => browser.close()));
  process.exit([...tally.values()].some(({ broken }) => broken) ? 1 : 0);
}
for (const signal of ["SIGINT", "SIGTERM", "SIGHUP"]) process.once(signal, () => void end());

const tally = new Map(kinds.map((kind) => [kind, { played: 0, content: 0, broken: 0, pages: new Set() }]));

async function playOne(kind, seed) {
  const browser = await chromium.launch({
    executablePath: process.env.CHROMIUM,
    handleSIGINT: false,
    handleSIGTERM: false,
    handleSIGHUP: false,
  });
  browsers.add(browser);
  const limit = setTimeout(() => void browser.close(), LONGEST);
  const { complaints, isContent, pages, trace, picture } = await stage.play(browser, kind, seed, {
    address,
    without,
    // The steps of several people at once would be nobody's.
    tell: all === 1 ? console.log : undefined,
  });
  clearTimeout(limit);
  // A walk that was stopped tells nothing.
  if (!browsers.delete(browser)) return;
  await browser.close();

  const sum = tally.get(kind);
  sum.played++;
  if (isContent) sum.content++;
  for (const page of pages) sum.pages.add(page);
  const outcome = complaints.length ? "broke a rule" : isContent ? "fine" : "didn't get what it had come for";
  const left = all - [...tally.values()].reduce((played, other) => played + other.played, 0);
  console.log(`${kind} ${seed}  ${outcome}, ${left} to go`);
  if (isContent && !complaints.length) return;
  const file = join(folder, `${kind}-${seed}`);
  writeFileSync(`${file}.txt`, `${trace.join("\n")}\n`);
  if (!complaints.length) return;
  sum.broken++;
  if (picture) writeFileSync(`${file}.png`, picture);
  for (const complaint of complaints) console.log(`${kind} ${seed}  ${complaint}`);
}

const start = Date.now();
const plan = Array.from({ length: walks }, (_, place) =>
  kinds.map((kind) => [kind, firstSeed + place]),
).flat();
const all = plan.length;
await Promise.all(
  Array.from({ length: abreast }, async () => {
    while (plan.length && Date.now() < start + minutes * 60_000) await playOne(...plan.shift());
  }),
);
await end();
