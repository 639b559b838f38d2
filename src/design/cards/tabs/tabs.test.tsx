import type { ReactNode } from "react";
import { expect, onTestFinished, test, vi } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import { HeadedPages } from "./headed_pages";
import { SwipedPages } from "./swiped_pages";
import { TabbedPagesView } from "./tabbed_pages_view";
import { TripTabsView } from "./trip_tabs_view";

const names = ["All", "Flight", "Promos", "Loyalty", "Others"];
const tall = (text: string) => <div style={{ height: 3000 }}>{text} page</div>;
const onPhone = (view: ReactNode) => render(<div style={{ height: 600 }}>{view}</div>);

test("each change of page is told once, whether by tab or by finger, and pages keep their place", async () => {
  const onTabChanged = vi.fn();
  const tabs = names.map((name) => ({ name, label: name }));
  await onPhone(<TabbedPagesView tabs={tabs} tabPages={names.map(tall)} onTabChanged={onTabChanged} />);
  const pages = [...document.querySelectorAll<HTMLElement>("[role=tabpanel]")];
  const reachable = () => pages.filter(({ inert }) => !inert).map((one) => one.textContent);
  pages[0]?.scrollTo({ top: 700, behavior: "instant" });

  await page.getByRole("tab", { name: "Others" }).click();
  await vi.waitFor(() => expect(onTabChanged).toHaveBeenCalled());
  await vi.waitFor(() => expect(reachable()).toEqual(["Others page"]));
  // The pages scroll as the browser does it for a finger.
  pages[0]?.parentElement?.scrollTo({ left: 0 });
  await vi.waitFor(() => expect(onTabChanged).toHaveBeenCalledTimes(2));

  expect(onTabChanged.mock.calls).toEqual([
    ["Others", 4],
    ["All", 0],
  ]);
  expect(reachable()).toEqual(["All page"]);
  await expect.element(page.getByRole("tab", { name: "All" })).toHaveAttribute("aria-selected", "true");
  expect(pages[0]?.scrollTop).toBe(700);
});

test("whoever writes into a page that is still sliding in sees it", async () => {
  const told = vi.fn();
  const pages = names.map((name) => <input key={name} aria-label={`${name} field`} />);
  await onPhone(<SwipedPages tabs={names} pages={pages} onSettled={told} />);
  await page.getByRole("tab", { name: "Flight" }).click();
  const field = page.getByRole("textbox", { name: "Flight field" });
  await field.fill("11");
  await vi.waitFor(() => expect(told.mock.calls).toEqual([[1]]));
  await expect.element(field).toBeInViewport({ ratio: 1 });
});

const stopSlide = (strip: Element) => strip.scrollTo({ left: strip.scrollLeft, behavior: "instant" });

test.each([
  { cut: "people turn the phone", by: () => page.viewport(innerHeight, innerWidth) },
  { cut: "its slide ends too early", by: stopSlide },
  {
    cut: "its slide ends too early and doesn't tell",
    by: (strip: Element) => {
      strip.addEventListener("scrollend", (event) => event.stopImmediatePropagation(), { capture: true });
      stopSlide(strip);
    },
  },
])("a page comes whole into sight although $cut", async ({ by }) => {
  const told = vi.fn();
  const { innerWidth, innerHeight } = window;
  onTestFinished(() => page.viewport(innerWidth, innerHeight));
  await onPhone(<SwipedPages tabs={names} pages={names.map(tall)} onSettled={told} />);
  const [first, second] = document.querySelectorAll("[role=tabpanel]");
  const strip = first?.parentElement as Element;
  const moves = new Promise((move) => strip.addEventListener("scroll", move, { once: true }));
  await page.getByRole("tab", { name: "Flight" }).click();
  await moves;
  await by(strip);
  await vi.waitFor(() => expect(told.mock.calls).toEqual([[1]]));
  expect(second?.getBoundingClientRect().left).toBe(strip.getBoundingClientRect().left);
});

test.each([
  ["before another can come over it", () => {}],
  // A slow phone draws the tabs only after the strip has come to rest.
  ["before its tab is drawn", (strip: Element) => strip.dispatchEvent(new Event("scrollend"))],
])("a page that the app itself shows is there %s", async (_, onceThere) => {
  const told = vi.fn();
  const draw = (shown: number) => (
    <div style={{ height: 600 }}>
      <SwipedPages tabs={names} pages={names.map(tall)} shown={shown} onSettled={told} />
    </div>
  );
  const { rerender } = await render(draw(0));
  const [first, , , fourth] = document.querySelectorAll("[role=tabpanel]");
  const strip = first?.parentElement as HTMLElement;
  const scroll = strip.scrollTo.bind(strip) as (place: unknown) => void;
  vi.spyOn(strip, "scrollTo").mockImplementationOnce((place: unknown) => {
    scroll(place);
    onceThere(strip);
  });
  await rerender(draw(3));
  expect(fourth?.getBoundingClientRect().left).toBe(strip.getBoundingClientRect().left);
  await vi.waitFor(() => expect(told.mock.calls).toEqual([[3]]));
});

test.each([
  { entries: 0, hasHeadings: false, isEmpty: true },
  { entries: 1, hasHeadings: false, isEmpty: false },
  { entries: 1, hasHeadings: true, isEmpty: true },
  { entries: 2, hasHeadings: true, isEmpty: false },
])("a list of $entries, headings: $hasHeadings, counts as empty: $isEmpty", async (list) => {
  const entries = ["Heading", "Trip"].slice(0, list.entries);
  await onPhone(
    <TripTabsView
      tabs={["Upcoming", "Past"]}
      firstTabEntries={entries}
      secondTabEntries={[]}
      hasHeadings={list.hasHeadings}
      emptyView="No trips"
      onLoadMore={() => {}}
      loadMoreLabel="Load more"
    />,
  );
  const first = page.getByRole("tabpanel", { name: "Upcoming" });
  await expect.element(first).toHaveTextContent(list.isEmpty ? "No trips" : `${entries.join("")}Load more`);
});

test("below a header that scrolls away, each page keeps its place", async () => {
  const onTabChanged = vi.fn();
  const { container } = await render(
    <div style={{ height: 600, overflowY: "auto" }}>
      <HeadedPages
        header={<div style={{ height: 200 }}>Header</div>}
        tabs={["Long", "Short"]}
        pages={[tall("Long"), <p key="short">Short page</p>]}
        onTabChanged={onTabChanged}
      />
    </div>,
  );
  const scroller = container.firstElementChild as HTMLElement;
  const bar = page.getByRole("tablist");
  scroller.scrollTo({ top: 1200, behavior: "instant" });
  expect(bar.element().getBoundingClientRect().top).toBeLessThan(40);
  for (const [tab, calls] of [
    ["Short", 1],
    ["Long", 2],
  ] as const) {
    await page.getByRole("tab", { name: tab }).click();
    await vi.waitFor(() => expect(onTabChanged).toHaveBeenCalledTimes(calls));
    if (tab === "Short") await expect.element(page.getByText("Short page")).toBeInViewport();
  }
  await expect.poll(() => scroller.scrollTop).toBe(1200);
});

test("pages that rest while people scroll the one beside them are there again as soon as it moves aside", async () => {
  await render(
    <HeadedPages
      header="Header"
      tabs={["Long", "Other"]}
      pages={[tall("Long"), tall("Other")]}
      onTabChanged={() => {}}
    />,
  );
  const [shown, other] = document.querySelectorAll("[role=tabpanel]");
  const isDrawn = () => other?.firstElementChild?.checkVisibility();
  expect(isDrawn()).toBe(true);
  shown?.dispatchEvent(new WheelEvent("wheel", { deltaY: 50, bubbles: true }));
  expect(isDrawn()).toBe(false);
  const moved = new Promise((move) => shown?.parentElement?.addEventListener("scroll", move, { once: true }));
  shown?.parentElement?.scrollTo({ left: 300 });
  await moved;
  expect(isDrawn()).toBe(true);
});
