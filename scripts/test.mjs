import { installPackages, provideChromium, run, tool } from "./setup.mjs";

const named = process.argv.slice(2);

installPackages();
provideChromium();
// Whoever names some test files wants their answer soon.
if (!named.length) {
  run(tool("tsc"), "-p", "tsconfig.json");
  run(tool("tsc"), "-p", "tsconfig.desk.json");
  run(tool("biome"), "check", "--error-on-warnings");
  run(tool("vite"), "build", "--logLevel", "warn");
}
run(tool("vitest"), "run", ...named);
