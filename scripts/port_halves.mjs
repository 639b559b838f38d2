import { readdirSync, readFileSync } from "node:fs";
import { join } from "node:path";
import { filesIn } from "./halves.mjs";
import { root } from "./setup.mjs";

/** The ports whose phone's halves only partners of the airline could provide. The browser's half answers there, too. */
const WITHOUT_HALF = [
  "CrashReporter",
  "DeepLinks",
  "InAppReview",
  "LiveActivities",
  "Monitoring",
  "NativeBridge",
  "SamsungWallet",
];

const PORT = /\bport<(\w+)>\(\s*"(\w+)"/g;
const PLUGIN = /@CapacitorPlugin\(\s*name = "(\w+)"/;

/** Ends `npm test` when a port has a method or an event that its half on the phone lacks: only there would it show. */
export function checkPorts() {
  const mistakes = findMistakes();
  if (!mistakes.length) return;
  console.error(mistakes.join("\n"));
  process.exit(1);
}

function findMistakes() {
  const ports = filesIn(join(root, "src/platform"), ".ts").map((file) => readFileSync(file, "utf8"));
  const interfaces = ports.join("\n");
  const halves = readHalves();
  return ports
    .flatMap((text) => [...text.matchAll(PORT)])
    .flatMap(([, type, name]) => {
      if (WITHOUT_HALF.includes(name)) return [];
      const half = halves.get(name);
      if (!half) return [`The port "${name}" has no half in android/. Is it in MainActivity.HALVES?`];
      const [body] = interfaces.split(`interface ${type} {`)[1].split("\n}");
      const methods = [...body.matchAll(/^ {2}(\w+)\(/gm)].map(([, method]) => method);
      const events = [...body.matchAll(/\bevent:((?:[\s|]*"\w+")+)/g)].flatMap(([, all]) =>
        all.match(/\w+/g),
      );
      return [
        ...methods
          .filter((method) => method !== "addListener" && !half.methods.includes(method))
          .map((method) => `The port "${name}" has a method "${method}", which its half on the phone lacks.`),
        ...events
          .filter((event) => !half.text.includes(`"${event}"`))
          .map(
            (event) =>
              `The port "${name}" listens to "${event}", of which its half on the phone never tells.`,
          ),
      ];
    });
}

/** The app's own halves as far as they are registered, and the official plugins. */
function readHalves() {
  const own = join(root, "android/app/src/main/java/app/talvora");
  const activity = readFileSync(join(own, "MainActivity.java"), "utf8");
  const registered = [...activity.matchAll(/app\.talvora\.([\w.]+)\.class/g)].map(([, name]) =>
    join(own, `${name.replaceAll(".", "/")}.java`),
  );
  const capacitor = join(root, "node_modules/@capacitor");
  const official = readdirSync(capacitor)
    .filter((name) => name !== "core" && name !== "android")
    .flatMap((name) => filesIn(join(capacitor, name, "android/src/main/java"), ".java"));
  return new Map(
    [...registered, ...official].flatMap((file) => {
      const text = readFileSync(file, "utf8");
      const methods = [...text.matchAll(/@PluginMethod\b[\s\S]*?\bpublic void (\w+)\(/g)].map(
        ([, name]) => name,
      );
      const name = PLUGIN.exec(text)?.[1];
      return name ? [[name, { methods, text }]] : [];
    }),
  );
}
