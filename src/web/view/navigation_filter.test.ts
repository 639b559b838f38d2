import { afterEach, expect, test, vi } from "vitest";
import { settings } from "#/core/settings";
import { filterNavigation, targetBlankLinks } from "./navigation_filter";
import { downloadNameOf } from "./page_downloads";
import { webHeaders } from "./web_headers";

const links = {
  openWalletApp: vi.fn(async (address: string) => address.includes("installed")),
  openPdf: vi.fn((address: string) => !address.includes("downloadOnly")),
  openDialer: vi.fn(async () => true),
  openOutside: vi.fn(),
};

afterEach(() => targetBlankLinks.remove());

test.each([
  ["weixin://installed", false, "openWalletApp", "weixin://installed"],
  ["alipays://missing", true, "openWalletApp", "alipays://missing"],
  ["https://a.example/x.pdf", false, "openPdf", "https://a.example/x.pdf"],
  ["https://a.example/?app_action=downloadOnly&f=x.pdf", true, "openPdf", undefined],
  ["https://a.example/x.pdf?y=1", true, undefined, undefined],
  ["tel:%2B44123", false, "openDialer", "tel:+44123"],
  ["https://a.example/new?x=2", false, "openOutside", "https://a.example/new?x=1"],
  ["https://a.example/other", true, undefined, undefined],
  ["file:///data/ticket.pdf", true, undefined, undefined],
  ["mailto:a@a.example", true, undefined, undefined],
] as const)("%s stays in the web view: %s", async (address, stays, taker, taken) => {
  vi.clearAllMocks();
  targetBlankLinks.write([["https://a.example/new?x=1", "mailto:a@a.example"]]);
  expect(await filterNavigation(address, links)).toBe(stays);
  const called = Object.entries(links).filter(([, link]) => link.mock.calls.length);
  expect(called.map(([name]) => name)).toEqual(taker ? [taker] : []);
  if (taker && taken) expect(links[taker]).toHaveBeenCalledWith(taken);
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
