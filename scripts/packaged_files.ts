import { createHash } from "node:crypto";
import { readdirSync, readFileSync } from "node:fs";
import { basename, extname, join, sep } from "node:path";
import { getMimeType } from "hono/utils/mime";
import type { Plugin } from "vite";

const LIST = "virtual:packaged_files";
const ICONS = "icons.json";

/**
 * Gives the app all files that lie in folders named "packaged", wherever in `src/` that is, under their plain
 * names: "/assets/<version>/<name>". The version follows from what is in the files, so that no cache shows an old one.
 */
export function packagedFiles(): Plugin {
  let sources = "";
  let files = new Map<string, string>();
  return {
    name: "packaged-files",
    configResolved(config) {
      sources = join(config.root, "src");
    },
    resolveId: { filter: { id: /^virtual:packaged_files$/ }, handler: () => `\0${LIST}` },
    load: {
      filter: { id: /^\0virtual:packaged_files$/ },
      handler() {
        files = findPackagedFiles(sources);
        return `export const folder = ${JSON.stringify(folderOf(files))};
export const namesByExtension = ${JSON.stringify(groupByExtension([...files.keys()]))};`;
      },
    },
    generateBundle() {
      const folder = folderOf(files).slice(1);
      for (const [name, path] of files) {
        this.emitFile({ type: "asset", fileName: folder + name, source: readFileSync(path) });
      }
      this.emitFile({ type: "asset", fileName: folder + ICONS, source: collectIcons(files) });
    },
    hotUpdate({ file, modules }) {
      const list = this.environment.moduleGraph.getModuleById(`\0${LIST}`);
      return isPackaged(file) && list ? [...modules, list] : undefined;
    },
    configureServer(server) {
      server.middlewares.use((request, response, next) => {
        const name = /^\/assets\/\w+\/([^/?]+)/.exec(request.url ?? "")?.[1];
        if (name === ICONS) {
          response.setHeader("Content-Type", "application/json");
          return response.end(collectIcons(files));
        }
        const path = name && files.get(decodeURIComponent(name));
        if (!path) return next();
        response.setHeader("Content-Type", getMimeType(path) ?? "application/octet-stream");
        response.setHeader("Cache-Control", "no-cache");
        response.end(readFileSync(path));
      });
    },
  };
}

const isPackaged = (path: string) => path.split(/[\\/]/).at(-2) === "packaged";

/** The packaged files: their paths by name, in the order of the names. */
function findPackagedFiles(sources: string): Map<string, string> {
  const found = new Map<string, string>();
  const paths = readdirSync(sources, { recursive: true, encoding: "utf8" }).filter(
    (path) => isPackaged(path) && !basename(path).startsWith("."),
  );
  for (const path of paths) {
    const other = found.get(basename(path));
    if (other) throw new Error(`Packaged files need names of their own: src${sep}${path} and ${other}`);
    found.set(basename(path), join(sources, path));
  }
  return new Map([...found].sort(([one], [other]) => (one < other ? -1 : 1)));
}

function folderOf(files: Map<string, string>): string {
  const version = createHash("sha256");
  for (const [name, path] of files) version.update(name).update("\0").update(readFileSync(path));
  return `/assets/${version.digest("hex").slice(0, 8)}/`;
}

/** The small drawings by their names, as JSON: one file in place of hundreds. */
function collectIcons(files: Map<string, string>): string {
  const icons: Record<string, string> = {};
  for (const [name, path] of files) {
    if (extname(name) !== ".svg") continue;
    const drawing = readFileSync(path, "utf8");
    // Within a page, names and styles of two drawings would clash. Those that move all the time are drawn in a tree of their own.
    const standsAlone = drawing.length < 2500 && !/\s(id|style)=|<(style|image)/.test(drawing);
    if (standsAlone || drawing.includes("infinite")) icons[name] = tidyDrawing(drawing);
  }
  return JSON.stringify(icons);
}

/** A drawing without what only a file of its own needs. It takes the size of where it's put. */
const tidyDrawing = (drawing: string) =>
  drawing
    .replace(/<svg[^>]*>/, (root) => root.replace(/\s(xmlns|width|height)="[^"]*"/g, ""))
    .replace(/\s+/g, " ")
    .replace(/> </g, "><")
    .trim();

/** The names by their endings: { svg: "add_blue/close" }. None holds a slash, and 400 files stay below 9 kB. */
function groupByExtension(names: string[]): Record<string, string> {
  const groups: Record<string, string[]> = {};
  for (const name of names) {
    const extension = extname(name);
    groups[extension.slice(1)] ??= [];
    groups[extension.slice(1)]?.push(basename(name, extension));
  }
  return Object.fromEntries(
    Object.entries(groups)
      .sort(([one], [other]) => (one < other ? -1 : 1))
      .map(([extension, group]) => [extension, group.join("/")]),
  );
}
