// This runs before any package exists, so it uses only Node.js' own modules.
import { spawnSync } from "node:child_process";
import { existsSync, readFileSync, writeFileSync } from "node:fs";
import { delimiter, join } from "node:path";

export const root = join(import.meta.dirname, "..");

/** Runs a command in the project's folder and ends the script when it fails. */
export function run(command, ...args) {
  const { status, error } = spawnSync(command, args, { cwd: root, stdio: "inherit" });
  if (error) console.error(error.message);
  if (status !== 0) process.exit(status ?? 1);
}

/** The command of an installed package. */
export const tool = (name) => join(root, "node_modules", ".bin", name);

/** Installs the packages whenever the lock file isn't the one last installed. */
export function installPackages() {
  const lock = readFileSync(join(root, "package-lock.json"), "utf8");
  const installed = join(root, "node_modules", ".installed-lock.json");
  if (existsSync(installed) && readFileSync(installed, "utf8") === lock) return;
  // Warnings are left out: one package wants a newer Node.js, but runs in browsers only.
  run("npm", "ci", "--include=dev", "--no-audit", "--no-fund", "--loglevel=error");
  writeFileSync(installed, lock);
}

/** Finds a Chromium for tests and measurements, or installs one where that is possible. */
export function provideChromium() {
  process.env.CHROMIUM ||= chromiumOnPath() ?? installChromium();
  if (isChromium(process.env.CHROMIUM)) return;
  console.error(`CHROMIUM is "${process.env.CHROMIUM}". It has to be the whole path of a Chromium.`);
  process.exit(1);
}

/** Whether a program is Chromium: only its versions, whatever its brand, have four parts. */
const isChromium = (file) =>
  existsSync(file) && /\d+(\.\d+){3}/.test(spawnSync(file, ["--version"], { encoding: "utf8" }).stdout);

/** Whether there is a Chromium as old as the phones' for this machine. */
export const runsOldBrowser = process.platform === "linux" && process.arch === "x64";

/** Tries to install a package of Debian; the caller looks whether it is there. */
export function installOnDebian(name) {
  if (process.getuid?.() !== 0 || !existsSync("/etc/debian_version")) return;
  const env = { ...process.env, DEBIAN_FRONTEND: "noninteractive" };
  for (const options of [["update"], ["install", "-y", "--no-install-recommends", name]])
    spawnSync("apt-get", ["-qq", ...options], { env, stdio: ["ignore", "ignore", "inherit"] });
}

function chromiumOnPath() {
  const names = ["chromium", "chromium-browser", "google-chrome", "google-chrome-stable"];
  return (process.env.PATH ?? "")
    .split(delimiter)
    .flatMap((folder) => names.map((name) => join(folder, name)))
    .find((file) => existsSync(file));
}

function installChromium() {
  installOnDebian("chromium");
  const installed = chromiumOnPath();
  if (installed) return installed;
  console.error("Please install Chromium, or name its program in the setting CHROMIUM.");
  process.exit(1);
}
