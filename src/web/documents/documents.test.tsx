import { afterEach, beforeAll, beforeEach, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { settings } from "#/core/settings";
import { appNavigator } from "#/toolkit/navigator";
import { arrivedAt, emptyPages, startAt } from "#/toolkit/testing";
import { currentToast } from "#/toolkit/toaster";
import { desk } from "#standin/core/desk_client";
import { documentsRoutes } from "./documents_routes";
import { downloadAndShareFile } from "./file_sharing";
import type { PdfViewerArguments } from "./pdf_viewer_ctrl";

const folder = `${settings.hosts.site}/documents`;

/** The files that the browser was given to save: the name and the first bytes of each. */
let saved: Promise<[string, string]>[] = [];

function catchSaved(event: Event): void {
  const link = event.target;
  if (!(link instanceof HTMLAnchorElement) || !link.download) return;
  event.preventDefault();
  const start = fetch(link.href).then(async (file) => (await file.text()).slice(0, 4));
  saved.push(start.then((text) => [link.download, text]));
}

vi.setConfig({ testTimeout: 60_000 });

const askedFor = async (name: string) => (await desk.log()).filter(({ path }) => path.endsWith(name)).length;

async function openDocument(args: PdfViewerArguments): Promise<void> {
  void appNavigator.open("/pdf_viewer", args);
  await arrivedAt("/first", "/pdf_viewer");
}

beforeAll(() => import("./pdf_document"), 60_000);

beforeEach(async () => {
  saved = [];
  document.addEventListener("click", catchSaved);
  await startAt("/first", [...emptyPages("/first"), ...documentsRoutes]);
});

afterEach(() => document.removeEventListener("click", catchSaved));

test("a long document is read from the first page to the last, with only a few of them drawn", async () => {
  await openDocument({ url: `${folder}/hundred-pages.pdf`, title: "Conditions" });
  await expect.element(page.getByRole("img", { name: "page 1 of 100" })).toBeVisible();
  await expect.element(page.getByText("1/100", { exact: true })).toBeVisible();
  page.getByRole("listitem").nth(99).element().scrollIntoView({ block: "end" });
  await expect.element(page.getByRole("img", { name: "page 100 of 100" })).toBeVisible();
  await expect.element(page.getByText("100/100")).toBeVisible();
  expect(document.querySelectorAll("canvas").length).toBeLessThan(6);
});

test("a double tap enlarges what lies under it, and another one shows the whole width again", async () => {
  await openDocument({ url: `${folder}/one-page.pdf` });
  const sheet = page.getByRole("img", { name: "Rules for your baggage" });
  await expect.element(sheet).toBeVisible();
  const place = () => sheet.element().getBoundingClientRect();
  await vi.waitFor(() => expect(place().left).toBe(0));
  const { top, width } = place();
  const tapTwice = (clientX: number, clientY: number) =>
    sheet.element().dispatchEvent(new MouseEvent("dblclick", { clientX, clientY, bubbles: true }));

  tapTwice(200, top + 100);
  expect(place().width).toBeCloseTo(width * 2.5, 0);
  expect(place().left).toBeCloseTo(200 - 200 * 2.5, 0);
  expect(place().top).toBeCloseTo(top + 100 - 100 * 2.5, 0);
  tapTwice(200, top + 100);
  expect(place()).toMatchObject({ left: 0, width });
});

test("a document that needs headers is shared as it was loaded, without asking again", async () => {
  await openDocument({ url: `${folder}/members.pdf?lang=en`, headers: { Authorization: "Bearer x" } });
  await page.getByRole("button", { name: "Download" }).click();
  await vi.waitFor(() => expect(saved).toHaveLength(1));
  expect(await saved[0]).toEqual(["members.pdf", "%PDF"]);
  expect(await askedFor("members.pdf")).toBe(1);
});

test("two taps share a document once", async () => {
  await openDocument({ url: `${folder}/one-page.pdf` });
  const download = page.getByRole("button", { name: "Download" });
  await download.click();
  await download.click();
  await vi.waitFor(() => expect(currentToast()?.type).toBe("error"));
  await vi.waitFor(() => expect(saved).toHaveLength(1));
});

test("a link opens no document of a stranger, though it begins at the airline's site", async () => {
  const url = `${settings.webSite}/links/away?to=/refund.pdf`;
  await openDocument({ url, isFromLink: true });
  await expect.element(page.getByRole("alert")).toHaveTextContent("Oops! Something went wrong");
  appNavigator.close();
  await arrivedAt("/first");
  await openDocument({ url });
  await expect.element(page.getByRole("img", { name: "refund" }).first()).toBeVisible();
});

test.each(["missing.pdf", "members.pdf", "moved.pdf"])(
  "%s ends in a message and isn't shared; a second try can succeed",
  async (name) => {
    await openDocument({ url: `${folder}/${name}` });
    await expect.element(page.getByRole("alert")).toHaveTextContent("Oops! Something went wrong");
    await page.getByRole("button", { name: "Download" }).click();
    await vi.waitFor(() => expect(currentToast()?.type).toBe("error"));
    expect(saved).toEqual([]);

    const document = await (await fetch(`${folder}/one-page.pdf`)).blob();
    vi.spyOn(window, "fetch").mockImplementationOnce(async () => new Response(document));
    await page.getByRole("button", { name: "Try again" }).click();
    await expect.element(page.getByText("1/1", { exact: true })).toBeVisible();
  },
);

test("files are shared one at a time, and never an error page", async () => {
  const both = [1, 2].map((copy) =>
    downloadAndShareFile(`Ada/../Ünal ${copy}.pdf`, `${folder}/one-page.pdf`),
  );
  expect(await Promise.all(both)).toEqual([true, false]);
  expect(await askedFor("one-page.pdf")).toBe(1);
  expect(await downloadAndShareFile("form.pdf", `${folder}/missing.pdf`)).toBe(false);
  expect(await downloadAndShareFile("form.pdf", `${folder}/members.pdf`, { Authorization: "x" })).toBe(true);
  expect(await Promise.all(saved)).toEqual([
    ["Ada_.._Ünal_1.pdf", "%PDF"],
    ["form.pdf", "%PDF"],
  ]);
});
