import { serveBuiltApp } from "./built_app.mjs";
import { installPackages } from "./setup.mjs";

installPackages();
const { address } = await serveBuiltApp();
console.log(`\nTalvora is open at ${address}\n`);
