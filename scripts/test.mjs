import { installPackages, provideChromium, run, tool } from "./setup.mjs";

installPackages();
provideChromium();
run(tool("tsc"), "-p", "tsconfig.json");
run(tool("tsc"), "-p", "tsconfig.desk.json");
run(tool("biome"), "check", "--error-on-warnings");
run(tool("vite"), "build", "--logLevel", "warn");
run(tool("vitest"), "run", ...process.argv.slice(2));
