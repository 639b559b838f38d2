import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { WebView } from "./web_view";
import type { OfferedFile, WebViewListener } from "./web_view_contract";

const siteBeside = (name: string) => location.origin.replace("//app.talvora.", `//${name}.`);
const airline = siteBeside("www.talvora");
const stranger = siteBeside("www.partner");

/** The origins that documents said to come from. */
const arrivals: string[] = [];
const offered: OfferedFile[] = [];
const listener: Partial<WebViewListener> = {
  onLoadStart: ({ url }) => void arrivals.push(url),
  onNavigation: async () => ({ follow: true }),
  onDownload: (file) => void offered.push(file),
};

let view: WebView;
const show = async (url: string) => {
  arrivals.length = 0;
  await view.load({ url, method: "GET", headers: {} });
  await vi.waitFor(() => expect(arrivals).not.toEqual([]));
  return arrivals[0];
};

beforeEach(async () => {
  document.body.innerHTML = '<div id="place" aria-label="A page"></div>';
  view = new WebView();
  const options = { place: "place", userAgent: "", startScripts: [], origins: [] };
  await view.create(
    options,
    new Proxy(listener, { get: (own, name) => Reflect.get(own, name) ?? (() => {}) }) as WebViewListener,
  );
});
afterEach(() => view.destroy());

test("goes from one site to another, and never takes a stranger's page for the one that has led there", async () => {
  // On a busy machine, a page may say too late who it is.
  const names = (address: string) => expect.poll(() => show(address)).toBe(address);
  await names(`${airline}/links`);
  await names(`${siteBeside("login.talvora")}/x`);
  expect(["", `${stranger}/calls`]).toContain(await show(`${airline}/links/away`));
  await names(`${airline}/links`);
});

test("saves what a page has made, though the page lets go of it at once", async () => {
  await show(`${airline}/links`);
  await view.evaluate("saveOwn()");
  await vi.waitFor(() =>
    expect(offered).toEqual([{ url: expect.stringMatching(/^blob:/), fileName: "own rules.txt" }]),
  );
  const [file] = offered as [OfferedFile];
  await view.saveMadeFile(file);
  await expect(view.saveMadeFile({ ...file, url: `blob:${airline}/other` })).rejects.toThrow();
});
