import { existsSync, renameSync, rmSync } from "node:fs";
import { join } from "node:path";
import { buildApp } from "./built_app.mjs";
import { installPackages, root } from "./setup.mjs";

installPackages();
const dist = join(root, "dist");
const folder = await buildApp();
// Another build may end at the same moment, so this one waits for no folder to be emptied.
const earlier = `${folder}-earlier`;
if (existsSync(dist)) renameSync(dist, earlier);
renameSync(folder, dist);
rmSync(earlier, { recursive: true, force: true });
console.log("The built app lies in dist/.");
