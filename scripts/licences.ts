import { readdirSync, readFileSync } from "node:fs";
import { basename, join } from "node:path";
import type { Plugin } from "vite";

interface Manifest {
  readonly name: string;
  readonly version: string;
  readonly license: string;
  readonly author?: string | { readonly name: string };
  readonly dependencies?: Readonly<Record<string, string>>;
}

/** What packages bring along without a notice of its own. Apache's licence stands below "pdfjs-dist". */
const WITHIN_PACKAGES = `## ZXing-C++ (Apache-2.0), within zxing-wasm

Copyright ZXing authors and contributors

## AndroidX (Apache-2.0), in the Android package

Copyright The Android Open Source Project`;

const MIT = `Permission is hereby granted, free of charge, to any person obtaining a copy of this software and associated documentation
files (the "Software"), to deal in the Software without restriction, including without limitation the rights to use, copy,
modify, merge, publish, distribute, sublicense, and/or sell copies of the Software, and to permit persons to whom the Software
is furnished to do so, subject to the following conditions:

The above copyright notice and this permission notice shall be included in all copies or substantial portions of the Software.

THE SOFTWARE IS PROVIDED "AS IS", WITHOUT WARRANTY OF ANY KIND, EXPRESS OR IMPLIED, INCLUDING BUT NOT LIMITED TO THE WARRANTIES
OF MERCHANTABILITY, FITNESS FOR A PARTICULAR PURPOSE AND NONINFRINGEMENT. IN NO EVENT SHALL THE AUTHORS OR COPYRIGHT HOLDERS BE
LIABLE FOR ANY CLAIM, DAMAGES OR OTHER LIABILITY, WHETHER IN AN ACTION OF CONTRACT, TORT OR OTHERWISE, ARISING FROM, OUT OF OR
IN CONNECTION WITH THE SOFTWARE OR THE USE OR OTHER DEALINGS IN THE SOFTWARE.`;

/** Puts the licences of all packages and of the font into the built app, as "licences.md". */
export function licences(): Plugin {
  let root = "";
  return {
    name: "licences",
    configResolved(config) {
      root = config.root;
    },
    generateBundle() {
      const source = `# Licences of what is in this app\n\n${noticesOf(root).join("\n\n")}\n\n${WITHIN_PACKAGES}\n`;
      this.emitFile({ type: "asset", fileName: "licences.md", source });
    },
  };
}

function noticesOf(root: string): string[] {
  const found = new Map<string, string>();
  const add = (names: readonly string[]) => {
    for (const name of names) {
      // Types are for developers.
      if (found.has(name) || name.startsWith("@types/")) continue;
      const folder = join(root, "node_modules", name);
      const manifest = readManifest(folder);
      found.set(name, `## ${name} ${manifest.version} (${manifest.license})\n\n${textIn(folder, manifest)}`);
      add(Object.keys(manifest.dependencies ?? {}));
    }
  };
  add(Object.keys(readManifest(root).dependencies ?? {}));
  return [...found].sort(([one], [other]) => (one < other ? -1 : 1)).map(([, notice]) => notice);
}

const readManifest = (folder: string): Manifest =>
  JSON.parse(readFileSync(join(folder, "package.json"), "utf8"));

function textIn(folder: string, { name, license, author }: Manifest): string {
  const files = readdirSync(folder, { recursive: true, encoding: "utf8" }).filter((path) =>
    /licen[cs]e|^copying/i.test(basename(path)),
  );
  const texts = new Set(files.sort().map((path) => readFileSync(join(folder, path), "utf8").trim()));
  if (texts.size) return [...texts].join("\n\n---\n\n");
  if (license !== "MIT" || !author) throw new Error(`The package ${name} has no licence that could go along`);
  return `Copyright (c) ${typeof author === "string" ? author : author.name}\n\n${MIT}`;
}
