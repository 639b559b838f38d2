import { basename } from "node:path";
import type { Plugin, Rolldown } from "vite";
import { reach, START_FILES } from "./joined_files.ts";

/**
 * The function that the build calls at each `import()` to have styles fetched before. As these come with the scripts, there is
 * nothing left to do.
 */
const FETCHER = "\0vite/preload-helper.js";
const NOTHING_FETCHED =
  "export const __vitePreload = (load) => load(); export const __vitePreloadThunk = async (load) => (await load())();";
/** Finds the calls of that function in the built scripts. */
const FETCH_STYLES_FIRST = /[\w$]+\(\(\)=>(import\(`[^`]+`\)(?:\.then\([\w$]+=>[\w$.]+\))?),\[\]\)/g;

type Files = Rolldown.OutputBundle;

/** Ends the build when something is missing in it: without that, the app works and is slow, and nobody would hear of it. */
function expectOfBuild(isThere: boolean, missing: string): void {
  if (isThere) return;
  throw new Error(
    `The build has no ${missing} any more, so pages would open late. Look what it writes now, and correct scripts/ready_sooner.ts.`,
  );
}

const chunksOf = (files: Files) => Object.values(files).filter((file) => file.type === "chunk");

/**
 * Puts the styles of a page into its scripts, so that it needn't wait for them. What the start needs comes with the app's own.
 */
function placeStyles(files: Files): void {
  const chunks = chunksOf(files);
  const [start] = chunks.find(({ isEntry }) => isEntry)?.viteMetadata?.importedCss ?? [];
  expectOfBuild(start !== undefined, "style sheet of the entry");
  for (const name of START_FILES)
    expectOfBuild(
      chunks.some((chunk) => chunk.name === name),
      `file "${name}"`,
    );
  for (const chunk of chunks) {
    const styles = chunk.viteMetadata?.importedCss;
    if (chunk.isEntry || !styles) continue;
    for (const name of styles) {
      const text = String((files[name] as Rolldown.OutputAsset).source)
        .replace(/\/\*.*?\*\//gs, "")
        .trim();
      if (START_FILES.includes(chunk.name)) (files[start as string] as Rolldown.OutputAsset).source += text;
      else
        chunk.code += `document.head.append(Object.assign(document.createElement("style"),{textContent:${JSON.stringify(text)}}));`;
      delete files[name];
    }
    styles.clear();
  }
}

/** Whether most of a file is the app's own code. Of a library, most functions are never called. */
function isMostlyOurs({ modules }: Rolldown.OutputChunk): boolean {
  let difference = 0;
  for (const [id, { renderedLength }] of Object.entries(modules))
    difference += id.includes("node_modules") ? -renderedLength : renderedLength;
  return difference > 0;
}

/**
 * Has the first file of a page ask for all that its files need in turn: so all come at once. And the browser compiles a whole
 * file while it comes, on a processor of its own. Otherwise it compiles each function at its first call, which is in the middle
 * of the first tap on a page. The start wouldn't gain by that.
 */
function fetchTogether(files: Files): void {
  const importsOf = (name: string) => {
    const file = files[name];
    return file?.type === "chunk" ? file.imports : [];
  };
  const chunks = chunksOf(files);
  expectOfBuild(
    chunks.some(({ code }) => code.search(FETCH_STYLES_FIRST) >= 0),
    "call that fetches styles before a page",
  );
  for (const chunk of chunks) {
    chunk.code = chunk.code.replace(FETCH_STYLES_FIRST, "$1");
    if (START_FILES.includes(chunk.name) || chunk.isEntry) continue;
    const direct = new Set(chunk.imports);
    const others = chunk.isDynamicEntry ? [...reach(chunk.imports, importsOf)] : [];
    const more = others.filter((name) => !direct.has(name)).map((name) => `import"./${basename(name)}";`);
    const hint = isMostlyOurs(chunk) ? "//# allFunctionsCalledOnLoad\n" : "";
    chunk.code = `${hint}${chunk.code}${more.join("")}`;
  }
}

/** Gets the code of a page ready sooner than the build does by itself. */
export const readySooner = (): Plugin[] => [
  {
    name: "nothing-to-fetch-before",
    enforce: "pre",
    apply: "build",
    load: { order: "pre", handler: (id) => (id === FETCHER ? NOTHING_FETCHED : null) },
  },
  // This comes before the build notes the styles of each page beside each way to it.
  {
    name: "styles-with-scripts",
    generateBundle: { order: "pre", handler: (_, files) => placeStyles(files) },
  },
  // This comes after the build: only a file's first line can tell how to compile it.
  { name: "files-together", generateBundle: { order: "post", handler: (_, files) => fetchTogether(files) } },
];
