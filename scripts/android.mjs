import { readFileSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { buildSettings, environment, missingAddresses } from "./android_settings.mjs";
import { installPackages, root, run } from "./setup.mjs";

const missing = missingAddresses();
if (missing.length) {
  console.error(
    `The app needs the airline's addresses. Please set: ${missing.join(", ")}.\nFor a developer's desk, set APP_ENVIRONMENT=DEV instead: then the phone takes the app from \`npm start\`.`,
  );
  process.exit(1);
}

installPackages();
process.env.APP_ENVIRONMENT = environment;
run("node", "scripts/build.mjs");

const { version } = JSON.parse(readFileSync(join(root, "package.json"), "utf8"));
writeFileSync(join(root, "android", "settings.json"), JSON.stringify(buildSettings(version), null, 2));

// Capacitor's command wants a newer Node.js than the rest.
run(
  "npx",
  "--yes",
  "--loglevel=error",
  "--package=node@24",
  "--package=@capacitor/cli@9.1.0",
  "--",
  "cap",
  "sync",
  "android",
);
