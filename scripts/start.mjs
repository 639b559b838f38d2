import { installPackages, root } from "./setup.mjs";

installPackages();
const { build, preview } = await import("vite");
await build({ root, logLevel: "warn" });
const server = await preview({ root });
console.log(`\nTalvora is open at ${server.resolvedUrls.local[0]}\n`);
