import { createHash } from "node:crypto";
import { readdirSync, readFileSync } from "node:fs";
import { join } from "node:path";

const folder = join(import.meta.dirname, "..");
let version = "";

/** Another one after each change of a text, a menu or anything else here: the app keeps what it has of the same version. */
export const contentVersion = (): string => version;

/** Called whenever the changed files of the stand-in have been loaded. */
export function noteContent(): void {
  const files = readdirSync(folder, { recursive: true, encoding: "utf8" }).filter((name) =>
    /\.(ts|json)$/.test(name),
  );
  const hash = createHash("sha1");
  for (const name of files.sort()) hash.update(readFileSync(join(folder, name)));
  version = hash.digest("hex").slice(0, 8);
}
