/// <reference types="vitest/config" />
import { availableParallelism } from "node:os";
import { join } from "node:path";
import react from "@vitejs/plugin-react";
import { playwright } from "@vitest/browser-playwright";
import { defineConfig } from "vite";
import manifest from "./package.json" with { type: "json" };
import { readAirlineOrigins, readEnvironment, readPort } from "./scripts/build_settings.mjs";
import { contentPolicy } from "./scripts/content_policy.ts";
import { joinedFiles } from "./scripts/joined_files.ts";
import { keptScripts } from "./scripts/kept_scripts.ts";
import { licences } from "./scripts/licences.ts";
import { packagedFiles } from "./scripts/packaged_files.ts";
import { readySooner } from "./scripts/ready_sooner.ts";
import { reloadedScripts } from "./scripts/reloaded_scripts.ts";
import { standinAirline } from "./standin/mounting.ts";

const environment = readEnvironment("DEV");
/** Whatever the environment doesn't name, the stand-in plays. */
const isAtDesk = environment !== "PROD" || !process.env.AIRLINE_GATEWAY;
const address = { host: "127.0.0.1", port: readPort() };

/** How long a test waits for each thing: the usual second is soon over where all tests run at once. */
const patience = Number(process.env.PATIENCE ?? 40) * 1000;

/** What other commands write meanwhile. Pages that are being worked on would be loaded anew for it. */
const BUILT = ["**/.built/**", "**/.storm/**", "**/dist/**", "**/android/**"];

/** Chromium heeds only the last list of these, so it begins with those that the tests' driver switches off. */
const browserFeaturesOff = [
  "AvoidUnnecessaryBeforeUnloadCheckSync,DestroyProfileOnBrowserClose,HttpsUpgrades",
  "HttpsFirstBalancedModeAutoEnable,LensOverlay,MediaRouter,PaintHolding,SuppressFullscreenFromUnfocusedView",
  "ThirdPartyStoragePartitioning,AvoidCorsURLLoaderRestartOnRedirect,OptimizationHints",
  "NetworkTimeServiceQuerying,AimEnabled,PreconnectToSearch",
  // The address bar that nobody sees is a web page of its own beside each page.
  "WebUIOmniboxPopup,WebUIOmniboxAimPopup,WebUIOmniboxFullPopup",
];

/** With what each test file begins, in this order. */
const setupFiles = [
  "src/app/root/theme.css",
  "src/design/base/tokens/style_kit.ts",
  "src/platform/fresh_phone.ts",
  "src/app/fresh_app.ts",
  "src/toolkit/patience.ts",
  "src/toolkit/words_in_sight.ts",
  "src/toolkit/quick_motion.ts",
  "src/design/base/pictures/icons_ready.ts",
].map((name) => join(import.meta.dirname, name));

/** What needs no device. */
const PHONE_TESTS = [
  "src/core/http/base_service.test.ts",
  "src/core/store/entries.test.ts",
  "src/core/store/local_settings.test.ts",
  "src/notifications/geofences/geofences.test.ts",
  "src/platform/airline_http.test.ts",
  "src/platform/certificate_pinning.test.ts",
  "src/platform/push_messages.test.ts",
];

export default defineConfig({
  plugins: [
    react(),
    standinAirline(),
    packagedFiles(),
    keptScripts(),
    readySooner(),
    reloadedScripts(),
    contentPolicy(readAirlineOrigins(environment), isAtDesk),
    licences(),
  ],
  envPrefix: ["VITE_", "AIRLINE_"],
  define: {
    "import.meta.env.APP_ENVIRONMENT": JSON.stringify(environment),
    "import.meta.env.APP_VERSION": JSON.stringify(manifest.version),
  },
  // Found while tests run, a new dependency would reload them half-way.
  optimizeDeps: { entries: ["index.html", "src/**/*.{ts,tsx}"] },
  // Nobody changes a file while tests run.
  server: { ...address, watch: process.env.VITEST ? null : { ignored: BUILT } },
  preview: address,
  build: {
    // Phones with Huawei Mobile Services get their web view years behind others.
    target: "chrome99",
    // A page's own file says what else it needs. Lists of that in the start-up script would be read at every start.
    modulePreload: { polyfill: false, resolveDependencies: () => [] },
    // Inlined, all small icons would end up in the start-up script.
    assetsInlineLimit: 0,
    // Errors name the controllers they are about.
    rolldownOptions: {
      output: {
        codeSplitting: joinedFiles(),
        // Every start reads the names of all pages' files. Only developers look at them.
        chunkFileNames: environment === "PROD" ? "assets/[hash].js" : "assets/[name]-[hash].js",
        minify: { mangle: { keepNames: { class: true, function: false } } },
      },
    },
  },
  test: {
    include: ["src/**/*.test.{ts,tsx}", "standin/**/*.test.ts"],
    silent: "passed-only",
    expect: { poll: { timeout: patience } },
    provide: { patience },
    testTimeout: 60_000,
    // They often wait. More than a dozen would wait for the one server.
    maxWorkers: Math.min(availableParallelism(), 12),
    restoreMocks: true,
    // No test leans on an earlier one.
    sequence: { shuffle: { tests: true }, setupFiles: "list" },
    browser: {
      enabled: true,
      headless: true,
      screenshotFailures: false,
      provider: playwright({
        actionTimeout: patience,
        launchOptions: {
          executablePath: process.env.CHROMIUM,
          args: [
            `--disable-features=${browserFeaturesOff}`,
            // A page sometimes waits for its compositor thread for ever, and the whole run with it.
            "--disable-gpu",
          ],
        },
      }),
      viewport: { width: 390, height: 844 },
      instances: [
        { browser: "chromium", setupFiles },
        // Some tests run a second time, with the phone's halves of the ports in the browser's place.
        ...(process.env.VITE_PHONE_HALVES
          ? [
              {
                browser: "chromium" as const,
                name: "phone",
                include: PHONE_TESTS,
                // First, so that all others meet a phone.
                setupFiles: [join(import.meta.dirname, "scripts/on_a_phone.ts"), ...setupFiles],
              },
            ]
          : []),
      ],
    },
  },
});
