import { existsSync, readFileSync, writeFileSync } from "node:fs";
import { createRequire } from "node:module";
import { join } from "node:path";
import { brotliDecompressSync } from "node:zlib";
import { serveBuiltApp } from "./built_app.mjs";
import { findNewerStyles } from "./newer_styles.mjs";
import { phoneSettings, playPhone } from "./played_phone.mjs";
import { installPackages, root, run, runsOldBrowser } from "./setup.mjs";

/** The steps to take. `npm test` names the first ones, which take no time. */
const named = process.argv.slice(2);

installPackages();
const { chromium, executablePath } = provideOldChromium();
const { folder, address } = await serveBuiltApp();
const browser = await chromium.launch({
  executablePath,
  args: [
    "--disable-gpu",
    phoneSettings,
    // The browser is Chromium 103. Without these features it lacks what 99 does.
    "--disable-blink-features=InertAttribute,AbortSignalTimeout,AbortSignalThrowIfAborted",
  ],
});
const SCREEN = { width: 360, height: 640 };
const page = await browser.newPage({ viewport: SCREEN, hasTouch: true });
await page.addInitScript(playPhone);
const faults = await readScript("src/toolkit/layout_faults.ts");
const errors = [];
page.on("pageerror", (error) => errors.push(error.stack ?? String(error)));
page.on("console", (message) => {
  // Not everybody has a picture, or is signed in.
  const isError = message.type() === "error" && !message.text().startsWith("Failed to load resource");
  if (isError) errors.push(message.text());
});

const sheet = page.locator("dialog");
const button = (name, within = page) => within.getByRole("button", { name, exact: true });
const filled = (name) => page.getByRole("combobox", { name }).and(page.locator(":not([value=''])"));
const closed = () => sheet.waitFor({ state: "detached" });

/** The way of a new customer, and what lies beside it. */
const walk = {
  async styles() {
    const newer = await findNewerStyles(page, join(folder, "assets"));
    if (newer.length) throw new Error(`Unknown, and not in @supports:\n${newer.join("\n")}`);
  },

  async "first launch"() {
    await page.goto(address);
    await filled("Country or region").waitFor();
    await button("Let's go").tap();
    await page.getByRole("navigation").waitFor();
  },

  async welcome() {
    for (const answer of ["Not now", "Show me", "Next", "Next", "Done"]) await button(answer).tap();
    await button("Done").waitFor({ state: "detached" });
  },

  async "sign-in page"() {
    await button("My Pelora").tap();
    await page.frameLocator("iframe").getByLabel("Password").fill("any");
    await button("Continue", page.frameLocator("iframe")).tap();
    await page.frameLocator("iframe").getByLabel("One-time code").fill("1");
    // Once the app has heard of the password, it asks before it closes the page.
    await page.waitForTimeout(500);
    await button("close Sign in").tap();
    await button("Yes").tap();
    await page.locator("iframe").waitFor({ state: "detached" });
  },

  async "search form"() {
    await page.locator("[data-anchor=flight_booking]").tap();
    const form = page.getByRole("tabpanel", { name: "Round trip" });
    for (const [field, code] of [
      ["Input Depart", "QVZ"],
      ["Input Arrival", "LHR"],
    ]) {
      await button(field, form).tap();
      await sheet.locator("input").fill(code);
      await sheet.getByRole("button").filter({ hasText: code }).first().tap();
      await closed();
    }
    await button("Travel date", form).tap();
    const days = sheet.locator("[data-day]:enabled");
    await days.nth(20).tap();
    await days.nth(27).tap();
    await button("Choose", sheet).tap();
    await closed();
    await button("Passengers and cabin class", form).tap();
    await staysInSheet();
    await button("Done", sheet).tap();
    await closed();
    await button("Search flights", form).tap();
  },

  async "fares there and back"() {
    await sleepInBackground();
    for (const bound of ["outbound", "return"]) {
      const fares = page.locator("main", { hasText: `Choose your ${bound} flight` });
      await fares.locator("article [aria-expanded]").first().tap();
      // Whoever takes the first fare is offered a better one.
      await fares.locator("article [aria-pressed]").nth(1).tap();
      await button("Continue", fares).tap();
    }
  },

  async passengers() {
    await page
      .locator("main:last-of-type", { hasNotText: "Choose your" })
      .getByRole("heading")
      .first()
      .waitFor();
  },

  async "copied reference"() {
    await openGallery("my trips");
    await page.getByRole("button", { name: /^Copy/ }).first().tap();
    await page.waitForFunction(() => window.copied === "SOON2T");
  },

  async "payment without a network"() {
    await openGallery("web view");
    await setOffline(true);
    await button("Pay in a booking").tap();
    const retry = button("Try payment again");
    await retry.waitFor();
    await setOffline(false);
    await retry.tap();
    await button("Pay", page.frameLocator("iframe")).waitFor();
  },

  async "turned boarding pass"() {
    await openGallery("boarding passes");
    await button("Two flights and four travellers").tap();
    const code = page.getByRole("img", { name: "Boarding pass" }).first();
    await code.waitFor();
    await page.setViewportSize({ width: 640, height: 336 });
    await page.waitForFunction(
      (drawn) => drawn.querySelector("path").getBoundingClientRect().bottom < innerHeight,
      await code.elementHandle(),
    );
    await page.setViewportSize(SCREEN);
  },

  async "date wheels"() {
    await openGallery("passenger form");
    await page.getByRole("combobox", { name: "Date of birth" }).tap();
    await page.getByRole("spinbutton").last().press("ArrowUp");
    await sheet.getByRole("button").last().tap();
    await closed();
    await filled("Date of birth").waitFor();
  },

  async "PDF document"() {
    await openGallery("documents");
    await button("One page").tap();
    await page.getByRole("img", { name: "Rules for your baggage" }).waitFor();
  },
};

const unknown = named.filter((name) => !(name in walk));
if (unknown.length) {
  console.error(`No step is called "${unknown.join('" or "')}". There are:\n${Object.keys(walk).join(", ")}`);
  process.exit(1);
}

async function openGallery(name) {
  await page.goto("about:blank");
  await page.goto(`${address}#gallery`);
  await button(name).tap();
}

/** Whether people can read all that is open, with letters as large as theirs. */
async function expectAllWhole() {
  // Of what can be tapped beside the screen, an old browser tells nothing.
  const look = () => page.evaluate(`${faults}; layoutFaults().filter((fault) => !fault.startsWith("deaf"))`);
  let found = await look();
  // Something may still be on its way in.
  for (let tries = 0; found.length && tries < 10; tries++) {
    await page.waitForTimeout(500);
    found = await look();
  }
  if (found.length) throw new Error(`Cut or broken with large letters:\n${found.join("\n")}`);
}

/** Breaks off what the app asks the airline for. */
const setOffline = (offline) =>
  page.evaluate(
    (body) => fetch("/airline/desk/switches", { method: "PATCH", body }),
    JSON.stringify({ offline }),
  );

/** People have put the app away, and Android has stopped its page. */
async function sleepInBackground() {
  const session = await page.context().newCDPSession(page);
  await session.send("Page.setWebLifecycleState", { state: "frozen" });
  await new Promise((done) => setTimeout(done, 3000));
  await session.send("Page.setWebLifecycleState", { state: "active" });
}

/** Whether neither keys nor fingers reach the page below a sheet. */
async function staysInSheet() {
  await sheet.and(page.locator("[data-phase=shown]")).waitFor();
  for (let press = 0; press < 30; press++) {
    await page.keyboard.press(press < 15 ? "Tab" : "Shift+Tab");
    const isOnPage = await page.evaluate(() => !!document.activeElement?.closest("main"));
    if (isOnPage) throw new Error("Tab reaches the page below a sheet");
  }
  const isOnPage = await page.evaluate(() => !!document.elementFromPoint(195, 20)?.closest("main"));
  if (isOnPage) throw new Error("A finger reaches the page below a sheet");
}

for (const [name, take] of Object.entries(walk)) {
  if (named.length && !named.includes(name)) continue;
  try {
    await take();
    if (name !== "styles") await expectAllWhole();
  } catch (error) {
    errors.push(error.message);
  }
  console.log(`${errors.length ? "!" : " "} ${name}`);
  if (errors.length) break;
}
if (errors.length) console.log(errors.join("\n\n"));
await browser.close();
process.exit(errors.length ? 1 : 0);

/** A module of the app, for a page that it isn't part of. */
async function readScript(file) {
  const { transformWithOxc } = await import("vite");
  const { code } = await transformWithOxc(readFileSync(join(root, file), "utf8"), file);
  return code.replaceAll("export ", "");
}

/**
 * Provides an old Chromium. It is installed beside the project's own packages: no other command needs it, and it wants a
 * Playwright of its time.
 */
function provideOldChromium() {
  if (!runsOldBrowser) {
    console.error("The old Chromium runs on Linux with an x64 processor only.");
    process.exit(1);
  }
  const folder = join(root, "node_modules", ".old-browser");
  const program = join(folder, "chromium");
  if (!existsSync(program)) {
    const packages = ["@sparticuz/chromium@103.0.0", "playwright-core@1.58"];
    run("npm", "install", "--prefix", folder, "--ignore-scripts", "--no-audit", "--no-fund", ...packages);
    const packed = join(folder, "node_modules", "@sparticuz", "chromium", "bin", "chromium.br");
    writeFileSync(program, brotliDecompressSync(readFileSync(packed)), { mode: 0o755 });
  }
  const { chromium } = createRequire(join(folder, "package.json"))("playwright-core");
  return { chromium, executablePath: program };
}
