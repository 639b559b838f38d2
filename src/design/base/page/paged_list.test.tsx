import type { ReactNode } from "react";
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import { LatestRun } from "#/toolkit/latest_run";
import { type ItemsPage, PagedItems } from "./paged_items";
import { PagedList } from "./paged_list";

const numbers = (from: number, count: number) => Array.from({ length: count }, (_, place) => from + place);

const show = <Key,>(...lists: PagedItems<number, Key>[]) => showWith(undefined, ...lists);

const showWith = <Key,>(placeholder: ReactNode, ...lists: PagedItems<number, Key>[]) =>
  render(
    <div style={{ display: "flex", blockSize: 400, inlineSize: 300, overflow: "auto" }}>
      {lists.map((list, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: they never change
        <div key={place} style={{ flex: "0 0 100%" }}>
          <PagedList
            list={list}
            drawItem={(number) => <p style={{ blockSize: 80 }}>{`Order ${number}`}</p>}
            placeholder={placeholder}
            emptyView="No orders"
          />
        </div>
      ))}
    </div>,
  );

const order = (number: number) => page.getByText(`Order ${number}`, { exact: true });
const scrollTo = (number: number) => order(number).element().scrollIntoView({ block: "end" });

/** Waits until all is drawn, and the browser has told what of it is in sight. */
async function settled(): Promise<void> {
  await new Promise((idle) => requestIdleCallback(idle));
  await new Promise((told) => new IntersectionObserver(told).observe(document.body));
}

test("more is fetched only as people come near the end, and a failed page is tried again at its place", async () => {
  const load = vi.fn(async (page = 1) => ({ items: numbers(page * 100, 40), next: page + 1 }));
  await show(new PagedItems(new LatestRun(), load));
  await expect.element(order(139)).toBeInTheDocument();
  await settled();
  expect(load).toHaveBeenCalledTimes(1);
  load.mockRejectedValueOnce(new Error("The service is down"));
  scrollTo(139);
  await expect.element(page.getByRole("alert")).toBeVisible();
  await settled();
  expect(load).toHaveBeenCalledTimes(2);
  await page.getByRole("button", { name: "Try again" }).click();
  await expect.element(order(200)).toBeInTheDocument();
  expect(load).toHaveBeenLastCalledWith(2, expect.anything());
  expect(page.getByRole("alert").elements()).toHaveLength(0);
});

test.each<[string, Record<string, ItemsPage<number, string | number>>, number[]]>([
  ["at an empty page", { first: { items: [1], next: 2 }, 2: { items: [], next: 3 }, 3: { items: [9] } }, [1]],
  [
    "not before the last key",
    { first: { items: [1], next: "a" }, a: { items: [], next: "b" }, b: { items: [2] } },
    [1, 2],
  ],
  ["at once when there is nothing", { first: { items: [] } }, []],
])("a list ends %s", async (_, pages, expected) => {
  const list = new PagedItems<number, string | number>(
    new LatestRun(),
    async (key = "first") => pages[key] as ItemsPage<number, string | number>,
  );
  await show(list);
  await vi.waitFor(() => expect(list.isComplete).toBe(true));
  expect(list.items).toEqual(expected);
  expect(page.getByText("No orders").elements()).toHaveLength(expected.length ? 0 : 1);
});

test("the first page comes by itself, however tall its placeholders are", async () => {
  const list = new PagedItems<number>(new LatestRun(), async () => ({ items: [1] }));
  await showWith(<div style={{ blockSize: 400 }} />, list);
  await expect.element(order(1)).toBeVisible();
});

test("after a change of the filter, nothing of the former one arrives any more", async () => {
  const answers: ((items: number[]) => void)[] = [];
  const list = new PagedItems<number>(
    new LatestRun(),
    () => new Promise((answer) => answers.push((items) => answer({ items }))),
  );
  await show(list);
  await vi.waitFor(() => expect(answers).toHaveLength(1));
  list.restart();
  await vi.waitFor(() => expect(answers).toHaveLength(2));
  answers[1]?.([2]);
  answers[0]?.([1]);
  await expect.element(order(2)).toBeVisible();
  await settled();
  expect(list.items).toEqual([2]);
});

test("a refresh that fails leaves what there was, and one that succeeds begins anew", async () => {
  let served = numbers(0, 70);
  const load = vi.fn(async (from = 0) => {
    const next = from + 30;
    return { items: served.slice(from, next), next: next < served.length ? next : undefined };
  });
  const list = new PagedItems(new LatestRun(), load);
  await list.loadMore();
  await list.loadMore();
  expect(list.items).toEqual(numbers(0, 60));
  load.mockRejectedValueOnce(new Error("The service is down"));
  await expect(list.refresh()).rejects.toThrow();
  expect([list.items.length, list.failure]).toEqual([60, undefined]);
  served = numbers(500, 31);
  await list.refresh();
  expect(list.items).toEqual(numbers(500, 30));
  await list.loadMore();
  expect([list.items.at(-1), list.isComplete]).toEqual([530, true]);
});

test("a list beside the one in sight waits until it is seen", async () => {
  const load = vi.fn(async () => ({ items: [2] }));
  await show(
    new PagedItems(new LatestRun(), async () => ({ items: [1] })),
    new PagedItems(new LatestRun(), load),
  );
  await expect.element(order(1)).toBeVisible();
  await settled();
  expect(load).not.toHaveBeenCalled();
  page.getByRole("list").nth(1).element().scrollIntoView();
  await expect.element(order(2)).toBeVisible();
});
