import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import { InlineTagText } from "./inline_tag_text";
import { LinkedText } from "./linked_text";

test.each([
  ["Tap @here for details", ["here"], "Tap [here] for details"],
  ["Tap {here}, by @date", ["here", "date"], "Tap [here], by [date]"],
  ["@hereafter, not @here", ["here", "hereafter"], "[hereafter], not [here]"],
  ["@hereafter and me@home.example", ["here"], "[here]after and me@home.example"],
  ["@a.b+ is no pattern", ["a.b+"], "[a.b+] is no pattern"],
  ["Nothing @here", [], "Nothing @here"],
])("%s with %s", async (text, keys, shown) => {
  const view = await render(
    <LinkedText text={text} spans={keys.map((key) => ({ key, text: `[${key}]` }))} />,
  );
  expect(view.container.textContent).toBe(shown);
});

test("only what has an action is a link, and of two spans with one key the later counts", async () => {
  const onTap = vi.fn();
  const spans = [
    { key: "here", text: "there" },
    { key: "here", text: "here", onTap },
    { key: "date", text: "7 March" },
  ];
  await render(<LinkedText text="Tap @here by @date" spans={spans} />);
  expect(page.getByRole("button").elements()).toHaveLength(1);
  await page.getByRole("button", { name: "here" }).click();
  expect(onTap).toHaveBeenCalledOnce();
});

test.each([
  ["Need help <Contact us#request/> now", "Contact us"],
  ["<Contact us#request/>", "Contact us"],
  ["A question? <Contact us#request/>.", "Contact us"],
  ["Pour l'<assistance#request/>, appelez", "Pour l'assistance"],
  ["a < b, or <ask#request/>", "ask"],
])("the link in %s is %s", async (text, name) => {
  const onTap = vi.fn();
  const view = await render(<InlineTagText text={text} links={[{ key: "request", onTap }]} />);
  await page.getByRole("button", { name, exact: true }).click();
  expect(onTap).toHaveBeenCalledOnce();
  expect(view.container.textContent).toBe(text.replace(/<([^<]+)#request\/>/, "$1"));
});

test("a tag without a link behind it is text", async () => {
  const view = await render(<InlineTagText text="See <the rules/> and <more#none/>" links={[]} />);
  expect(view.container.textContent).toBe("See the rules and more");
  expect(page.getByRole("button").elements()).toEqual([]);
});

test("a full stop behind a link never stands alone on a line", async () => {
  const spans = [{ key: "here", text: "contact centre", onTap: () => {} }];
  const view = await render(<LinkedText text="Please ask our @here." spans={spans} />);
  const paragraph = view.container.querySelector("p") as HTMLElement;
  const stop = document.createTreeWalker(paragraph, NodeFilter.SHOW_TEXT);
  while (stop.nextNode() && stop.currentNode.textContent !== ".");
  const place = document.createRange();
  place.selectNode(stop.currentNode);
  for (let width = 80; width < 300; width++) {
    paragraph.style.inlineSize = `${width}px`;
    expect(place.getBoundingClientRect().left, `at ${width} px`).toBeGreaterThan(
      paragraph.getBoundingClientRect().left + 5,
    );
  }
});
