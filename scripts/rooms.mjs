import { readdirSync, readFileSync } from "node:fs";
import { dirname, join } from "node:path";
import { root } from "./setup.mjs";

/** The rooms of `src/`: imports point down, or stay on their floor. The longest name that fits a file counts. */
const HOUSE = `
app
member  pages  loyalty  notifications  support
trips
boarding_pass
boarding_pass/live
boarding_pass/rules
checkin
trips/refresh  trips/rules
boarding_pass/stored
checkin/service
booking/extras
booking/services  booking/cart  booking/tripsummary
booking/confirmation  booking/payment  booking/passengers  booking/pricedetails  booking/seatmap
booking/payment/open_orders
booking/fare  booking/faretools
booking/entry  booking/search  booking/web_booking  booking/debug  booking/shared
booking/config  booking/engine
booking/model
travel
pages/navigation  pages/locale
web
member/session  member/features  member/travellers
analytics
trips/store
design
core
toolkit
platform`;

const rooms = HOUSE.trim()
  .split("\n")
  .flatMap((floor, depth) => floor.split(/\s+/).map((name) => ({ name, depth })))
  .sort((one, other) => other.name.length - one.name.length);

const roomOf = (path) => rooms.find(({ name }) => path.startsWith(`${name}/`));

/** The files that are read at every start for the few lines in them; what they import would come along. */
const TABLE = /_(routes|tab)\.ts$/;

const IMPORTS =
  /(?:^(?<atOnce>import|export)\b(?<type> type\b)?(?<names>[^"';]*\bfrom)? |\bimport\(\s*|\bcomposes: .* from )"(?<target>[^"]+)"/gm;

/** The files by which pages are tried out. They aren't for pages themselves. */
const TRIAL = /_(example|journey|timing|walk)(\.module\.css)?$/;
const TRIES = /_(gallery|example|journey|timing|walk)\.tsx?$|\btest(ing)?\.tsx?$/;

/** The functions that store something without saying whose it is, so that a logout would leave it. */
const OWNERLESS = /\b(write(Local|Secure)\w+|memoryCachePut)\b/;

/** Ends `npm test` when a file in `src/` imports what it shouldn't, and says what to do instead. */
export function checkImports() {
  const files = readdirSync(join(root, "src"), { recursive: true }).map((file) => file.replaceAll("\\", "/"));
  const imports = new Map(
    files.filter((file) => /\.(tsx?|css)$/.test(file)).map((file) => [file, importsIn(file)]),
  );
  const mistakes = [...[...imports].flatMap(mistakesIn), ...circlesIn(imports)];
  if (!mistakes.length) return;
  console.error(mistakes.join("\n"));
  process.exit(1);
}

function importsIn(file) {
  const text = readFileSync(join(root, "src", file), "utf8");
  return [...text.matchAll(IMPORTS)].map(({ index, groups }) => ({
    ...groups,
    line: text.slice(0, index).split("\n").length,
  }));
}

function mistakesIn([file, imports]) {
  return imports.flatMap((found) => {
    const advice = adviceOn(file, found);
    return advice ? [`src/${file}:${found.line} imports "${found.target}". ${advice}`] : [];
  });
}

/**
 * Finds files that need each other, be it only for a type: none of them can be understood by itself. What comes later, by
 * import(), may lead back.
 */
function circlesIn(imports) {
  const circles = [];
  const done = new Set();
  const follow = (file, way) => {
    if (way.includes(file)) circles.push([...way.slice(way.indexOf(file)), file]);
    if (way.includes(file) || done.has(file)) return;
    for (const { atOnce, target } of imports.get(file) ?? []) {
      const path = target.startsWith("#/")
        ? target.slice(2)
        : join(dirname(file), target).replaceAll("\\", "/");
      const other = [`${path}.ts`, `${path}.tsx`].find((name) => imports.has(name));
      if (atOnce && other) follow(other, [...way, file]);
    }
    done.add(file);
  };
  for (const file of imports.keys()) follow(file, []);
  return circles.map(
    (way) =>
      `${way.map((file) => `src/${file}`).join(" imports ")}. Move what they share into a file below them, or let one name only what it needs.`,
  );
}

function adviceOn(file, { atOnce, type, names, target }) {
  if (target.includes("../")) return 'Write "#/…", which begins at src/, instead of climbing folders.';
  if (TABLE.test(file) && atOnce && !type && target !== "#/toolkit/routes")
    return 'Every start would load that. Use "import type", and import() for the page.';
  if (OWNERLESS.test(names) && !/^core\/store\/|\btest/.test(file))
    return 'Declare an entry that knows its owner: see "What is stored" in docs/architecture.md.';
  if (TRIAL.test(target) && !TRIES.test(file))
    return "Files with that ending are for galleries, journeys, walks and tests. What the app needs gets another name.";
  if (!target.startsWith("#/")) return undefined;
  const path = target.slice(2);
  const [own, other] = [roomOf(file), roomOf(path)];
  if (!own || !other)
    return `First give src/${(own ? path : file).split("/")[0]}/ its place in scripts/rooms.mjs.`;
  if (other.depth >= own.depth) return undefined;
  return `"${other.name}" lies above "${own.name}", but imports point down. Let the upper room hand down what is needed, in a step of the start, or move the code to the room where it belongs.`;
}
