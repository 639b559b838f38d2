import { afterEach, expect, test, vi } from "vitest";
import { settings } from "#/core/settings";
import { filterNavigation, targetBlankLinks } from "./navigation_filter";
import { downloadNameOf } from "./page_downloads";
import { PageManners } from "./page_manners";
import { webHeaders } from "./web_headers";

const links = {
  openWalletApp: vi.fn(async (address: string) => address.includes("installed")),
  openPdf: vi.fn((address: string) => !address.includes("downloadOnly")),
  openDialer: vi.fn(async () => true),
  openOutside: vi.fn(() => true),
  tellOfRefusedApp: vi.fn(),
};

afterEach(() => targetBlankLinks.remove());

test.each([
  ["weixin://installed", false, "openWalletApp", "weixin://installed"],
  ["alipays://missing", true, "openWalletApp", "alipays://missing"],
  ["https://a.example/x.pdf", false, "openPdf", "https://a.example/x.pdf"],
  ["https://a.example/?app_action=downloadOnly&f=x.pdf", true, "openPdf", undefined],
  ["https://a.example/x.pdf?y=1", true, undefined, undefined],
  ["tel:%2B44123", false, "openDialer", "tel:+44123"],
  ["tel:%", false, "openDialer", "tel:%"],
  ["https://a.example/new?x=2", false, "openOutside", "https://a.example/new?x=1"],
  ["https://a.example/other", true, undefined, undefined],
  ["file:///data/ticket.pdf", true, undefined, undefined],
  ["mailto:a@a.example", true, undefined, undefined],
] as const)("%s stays in the web view: %s", async (address, stays, taker, taken) => {
  vi.clearAllMocks();
  targetBlankLinks.write([["https://a.example/new?x=1", "mailto:a@a.example"]]);
  expect(await filterNavigation(address, links, mannersAt(settings.webSite))).toBe(stays);
  const called = Object.entries(links).filter(([, link]) => link.mock.calls.length);
  expect(called.map(([name]) => name)).toEqual(taker ? [taker] : []);
  if (taker && taken) expect(links[taker]).toHaveBeenCalledWith(taken);
});

function mannersAt(address: string): PageManners {
  const manners = new PageManners();
  manners.noteDocument(address);
  return manners;
}

const PDF = "https://a.example/x.pdf";
const WALLET = "https://wallet.example/";
const PAY = "weixin://installed";

test.each([
  ["an airline's page opens once by itself", settings.webSite, ["tel:1", "tel:1", PDF], ["tel:1"]],
  ["and again on its next page", settings.webSite, [PDF, "next page", PDF], [PDF, PDF]],
  ["a stranger's opens no other app", "https://a.example/", ["tel:1", "weixin://installed"], []],
  ["but one that people tap for", "https://a.example/", ["tap", "tel:1", "tel:1"], ["tel:1"]],
  ["a stranger's next page is no new chance", "https://a.example/", [PDF, "next page", PDF], [PDF]],
  ["a tap is", "https://a.example/", [PDF, "tap", PDF, PDF], [PDF, PDF]],
  ["a tap doesn't count for long", "https://a.example/", ["tap", "a minute", "tel:1", "tel:1"], ["refused"]],
  ["but as long as servers take", settings.paymentSite, ["tap", WALLET, "a minute", WALLET, PAY, PAY], [PAY]],
  ["for a page that was led to after a tap", settings.paymentSite, [WALLET, "a minute", PAY], []],
])("%s", async (_, address, steps, opened) => {
  const manners = mannersAt(address);
  const taken: string[] = [];
  const note = (link: string) => taken.push(link) > 0;
  const all = {
    openWalletApp: async (link: string) => note(link),
    openDialer: async (link: string) => note(link),
    tellOfRefusedApp: () => void note("refused"),
  };
  for (const step of steps) {
    if (step === "tap") manners.noteTap();
    else if (step === "a minute") vi.spyOn(performance, "now").mockReturnValue(performance.now() + 60_000);
    else if (step === "next page") manners.noteDocument(address);
    else if (step === WALLET) manners.noteDocument(step);
    else expect(await filterNavigation(step, { ...links, ...all, openPdf: note }, manners)).toBe(false);
  }
  vi.restoreAllMocks();
  expect(taken).toEqual(opened);
});

test("a bank's own app opens like others: by itself from a listed page, and from a stranger's after a tap", async () => {
  const opens = (manners: PageManners) => filterNavigation("bank://approve", links, manners);
  const listed = mannersAt(settings.paymentSite);
  expect([await opens(listed), await opens(listed)]).toEqual([true, false]);
  const strange = mannersAt("https://a.example/");
  expect(await opens(strange)).toBe(false);
  strange.noteTap();
  expect([await opens(strange), await opens(strange)]).toEqual([true, false]);
});

test("the opener's headers reach only the site that it opened, the app's own only listed ones", () => {
  const headersFor = webHeaders(`${settings.paymentSite}/a`, { Authorization: "Bearer x", CHANNEL: "own" });
  expect(headersFor(`${settings.paymentSite}/b`)).toMatchObject({
    Authorization: "Bearer x",
    CHANNEL: "own",
  });
  const others = headersFor(settings.webSite);
  expect(Object.keys(others)).toEqual(["App-Trace-Id", "App-Version", "Platform", "CHANNEL"]);
  expect(headersFor(`${settings.paymentSite}.thief.example/`)).toEqual({});
});

test.each([
  ["https://a.example/x/ticket.pdf?y=1", "ticket.pdf"],
  ["https://a.example/x/r%C3%A9sum%C3%A9%201.pdf", "résumé_1.pdf"],
  ["https://a.example/..%2F..%2F.profile", "_.._.profile"],
  ["https://a.example/", "download"],
])("%s is saved as %s", (address, name) => expect(downloadNameOf(new URL(address))).toBe(name));
