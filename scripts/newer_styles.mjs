import { readdirSync, readFileSync } from "node:fs";
import { join } from "node:path";

/** The newer styles that pages can do without, or that have an older name beside them in the build. */
const DISPENSABLE = [
  /^(scrollbar-width|container|text-wrap|field-sizing|view-timeline)/,
  /^(mask|background-clip)/,
  /\dcq[bi]\b/,
];

/** Finds styles as the build writes them into scripts. */
const STYLES_IN_SCRIPT = /createElement\("style"\),\{textContent:("(?:[^"\\]|\\.)*")\}/g;

/** The built app's styles that the browser doesn't know, unless they stand in `@supports`. */
export async function findNewerStyles(page, folder) {
  const sheets = readdirSync(folder).flatMap((file) => {
    const text = /\.(css|js)$/.test(file) ? readFileSync(join(folder, file), "utf8") : "";
    return file.endsWith(".css")
      ? [text]
      : [...text.matchAll(STYLES_IN_SCRIPT)].map(([, of]) => JSON.parse(of));
  });
  const styles = sheets.flatMap((sheet) => {
    const rules = withoutBlocks(sheet, /@(supports|font-face|property)\b/g);
    return [...rules.matchAll(/[{;]([a-z][a-z-]*:[^;{}]+)(?=[;}])/g)].map(([, style]) => style);
  });
  const unknown = await page.evaluate(
    (all) => all.filter((style) => !CSS.supports(style.replace(/ *!important/, ""))),
    [...new Set(styles)],
  );
  return unknown.filter((style) => !DISPENSABLE.some((kind) => kind.test(style)));
}

function withoutBlocks(css, names) {
  let rest = "";
  let end = 0;
  for (const { index } of css.matchAll(names)) {
    if (index < end) continue;
    rest += css.slice(end, index);
    end = css.indexOf("{", index) + 1;
    for (let depth = 1; depth > 0; end++) depth += { "{": 1, "}": -1 }[css[end]] ?? 0;
  }
  return rest + css.slice(end);
}
