import { beforeEach, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { settings } from "#/core/settings";
import { emptyPages, startAt } from "#/toolkit/testing";
import { currentToast } from "#/toolkit/toaster";
import { setTranslations } from "#/toolkit/translations";
import { savePageFile } from "./page_downloads";

const own = settings.webSite;
const partner = own.replace("//www.talvora.", "//www.partner.");
const saveMade = vi.fn(async () => {});

const offer = (url: string, from: string) =>
  savePageFile({ address: new URL(url), suggestedName: "../it.txt", page: from, saveMade });

setTranslations("app", { en_GB: { webview_download_question: "{site}: {file}" } });
beforeEach(async () => {
  saveMade.mockClear();
  await startAt("/first", emptyPages("/first"));
});

test.each([
  ["the airline", own, `${own}/rules.pdf`, ""],
  ["the airline", own, "data:,x", ""],
  ["the airline", own, `${partner}/game.apk`, /partner.*: game.apk/],
  ["a stranger", partner, "data:,x", /partner.*: _it.txt/],
  ["a stranger", partner, `${own}/rules.pdf?to=thief`, /partner.*: rules.pdf/],
  ["a look-alike", "https://www.talvora.localhost.thief.example/", "data:,x", /thief.example: /],
  ["somebody", "", "data:,x", /webview_other_site: /],
] as const)("%s (%s) saves %s only when people know who wants that: %s", async (_, from, url, question) => {
  const isSaved = () => saveMade.mock.calls.length > 0 || !!document.querySelector(`iframe[src="${url}"]`);
  const saved = offer(url, from);
  if (question) {
    await expect.element(page.getByRole("dialog")).toHaveTextContent(question);
    // Meanwhile, nobody is asked about a second file.
    await offer(url, from);
    await page.getByRole("button", { name: "webview_download_refuse" }).click();
    await saved;
    expect(isSaved()).toBe(false);
    await vi.waitFor(() => expect(page.getByRole("dialog").elements()).toHaveLength(0));
    const savedNow = offer(url, from);
    await page.getByRole("button", { name: "webview_download_save" }).click();
    await savedNow;
  }
  await saved;
  expect(isSaved()).toBe(true);
});

test.each(["blob:gone", "file:///data/trips"])("%s ends in a message", async (url) => {
  saveMade.mockRejectedValueOnce(new Error("gone"));
  await offer(url, own);
  await vi.waitFor(() => expect(currentToast()?.type).toBe("error"));
});
