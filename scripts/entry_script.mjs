import { readFileSync } from "node:fs";
import { join } from "node:path";
import { root } from "./setup.mjs";

/** The most that the scripts may have, in kB: a little above what they have. */
const LIMIT = 407;

/** Ends `npm test` when the scripts that every start loads first have outgrown their limit. */
export function checkEntryScript() {
  const folder = join(root, "dist");
  const scripts = readFileSync(join(folder, "index.html"), "utf8").matchAll(/(?:src|href)="(\/[^"]+\.js)"/g);
  const code = [...scripts].map(([, name]) => readFileSync(join(folder, name), "utf8"));
  const size = code.join("").length / 1000;
  if (size <= LIMIT) return;
  console.error(
    `The entry script has ${size.toFixed(0)} kB, of ${LIMIT} at most, and every start waits for it. Something in src/app or in a file ending in _step.ts or _tab.ts imports more than before: fetch that by import() where it is used. Only if every start needs it, raise the limit in scripts/entry_script.mjs.`,
  );
  process.exit(1);
}
