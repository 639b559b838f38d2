import { createHash } from "node:crypto";
import { readdirSync, readFileSync } from "node:fs";
import { join } from "node:path";

const root = join(import.meta.dirname, "../..");
let version = "";

/**
 * The version of the content, another one after each change of a text, a menu, a colour or anything else here: the app keeps
 * what it has of the same version.
 */
export const contentVersion = (): string => version;

/** Called whenever the changed files of the stand-in have been loaded. */
export function noteContent(): void {
  const filesIn = (folder: string, ending: RegExp) =>
    readdirSync(join(root, folder), { recursive: true, encoding: "utf8" })
      .filter((name) => ending.test(name))
      .sort()
      .map((name) => join(root, folder, name));
  const hash = createHash("sha1");
  // Some files that come with the app are served, too, such as its colours.
  for (const file of [...filesIn("standin", /\.(ts|json)$/), ...filesIn("src", /\.json$/)])
    hash.update(readFileSync(file));
  version = hash.digest("hex").slice(0, 8);
}
