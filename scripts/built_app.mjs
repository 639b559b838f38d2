import { mkdirSync, readdirSync, rmSync } from "node:fs";
import { join } from "node:path";
import { root } from "./setup.mjs";

/**
 * A build empties its folder first, and would take the files from under an app that is being served, or from another build: so
 * each process has its own.
 */
export async function buildApp() {
  const { build } = await import("vite");
  const folder = ownFolder();
  console.log("Building the app …");
  try {
    await build({ root, logLevel: "warn", build: { outDir: folder } });
  } catch (error) {
    console.error(error.message); // it names the file and the line
    process.exit(1);
  }
  return folder;
}

/** Builds the app and serves it with the stand-in airline, until the process ends. */
export async function serveBuiltApp() {
  const folder = await buildApp();
  const { preview } = await import("vite");
  const server = await preview({ root, build: { outDir: folder } });
  return { folder, address: server.resolvedUrls.local[0] };
}

function ownFolder() {
  const all = join(root, ".built");
  mkdirSync(all, { recursive: true });
  for (const id of readdirSync(all))
    if (!isRunning(Number(id))) rmSync(join(all, id), { recursive: true, force: true });
  return join(all, String(process.pid));
}

function isRunning(id) {
  try {
    return process.kill(id, 0);
  } catch (error) {
    return error.code === "EPERM"; // it is somebody else's
  }
}
