import { spawnSync } from "node:child_process";
import { existsSync, mkdirSync, readdirSync, rmSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { installOnDebian, root } from "./setup.mjs";

/** What lets the phone's halves run without a phone. */
export const jvm = join(root, "android", "jvm");
export const signatures = join(jvm, "signatures");
export const build = join(jvm, "build");
/** Android's own JSON classes. */
const json = "/usr/share/java/com.android.json.jar";

export const filesIn = (folder, ending) =>
  readdirSync(folder, { recursive: true })
    .filter((name) => name.endsWith(ending))
    .map((name) => join(folder, name));

const capacitorSources = () =>
  filesIn(join(root, "node_modules/@capacitor/android/capacitor/src/main/java"), ".java");
const appSources = () => filesIn(join(root, "android/app/src"), ".java");
const checkSources = () => ["played", "checks"].flatMap((name) => filesIn(join(jvm, name), ".java"));

/** The app's Java classes and all that is compiled with them. */
export const halvesSources = () => [...capacitorSources(), ...appSources(), ...checkSources()];

const java = (command, ...options) => spawnSync(command, options, { encoding: "utf8", maxBuffer: 1e8 });

/** Compiles all halves. Answers their class path, or nothing without a JDK; ends the script when one has a mistake. */
export function compileHalves() {
  // Some machines have compiler and JVM from different versions.
  const versions = ["javac", "java"].map((command) => /\d+/.exec(java(command, "--version").stdout)?.[0]);
  if (!versions.every((version) => Number(version) >= 17)) {
    console.warn("Left out: the Android halves, which take a JDK from 17 on to compile and test.");
    return undefined;
  }
  const classes = join(build, "classes");
  rmSync(classes, { recursive: true, force: true });
  const [android, app, checks] = ["android", "app", "checks"].map((name) => join(classes, name));
  compile([...filesIn(signatures, ".java"), ...capacitorSources()], android);
  // Android 8 has the classes of Java 8.
  compile(appSources(), app, "--release", "8", "-cp", android);
  compile(checkSources(), checks, "-cp", `${app}:${android}`);
  return [json, checks, app, android];
}

function compile(sources, classes, ...options) {
  mkdirSync(classes, { recursive: true });
  const list = join(build, "sources.txt");
  writeFileSync(list, sources.join("\n"));
  const { status, stderr } = java(
    "javac",
    "-J-XX:TieredStopAtLevel=1",
    "-proc:none",
    "-nowarn",
    "-encoding",
    "UTF-8",
    "-d",
    classes,
    ...options,
    `@${list}`,
  );
  if (status === 0) return;
  console.error(stderr);
  process.exit(1);
}

/** Provides Android's JSON classes. Without them, halves can be compiled, but not run. */
export function provideJsonClasses() {
  if (!existsSync(json)) installOnDebian("libandroid-json-java");
  return existsSync(json);
}

if (process.argv[1] === import.meta.filename) compileHalves();
