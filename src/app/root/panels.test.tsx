import type {} from "@vitest/browser-playwright"; // types what the browser can be told
import { observable, runInAction } from "mobx";
import { observer } from "mobx-react-lite";
import { expect, test, vi } from "vitest";
import { cdp, page, userEvent } from "vitest/browser";
import { AppButton } from "#/design/base/buttons/app_button";
import { BottomSheetPanel } from "#/design/base/panels/bottom_sheet_panel";
import { LoadingOverlay } from "#/design/base/panels/loading_overlay";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { useCtrl } from "#/toolkit/entry_context";
import { showSheet } from "#/toolkit/panels";
import { startAt } from "#/toolkit/testing";
import { RootApp } from "./root_app";

const rows = Array.from({ length: 60 }, (_, place) => <p key={String(place)}>Row {place}</p>);
const list = () => <BottomSheetPanel>{rows}</BottomSheetPanel>;
const sheet = page.getByRole("dialog", { name: "Rows" });

async function start(View = () => <p>Start</p>): Promise<void> {
  const route = { name: "/start", load: async () => ({ default: View }) };
  await startAt("/start", [route], <RootApp />);
}

/** One finger from `from` to `to`, slowly or as a fling. */
async function drag(from: number, to: number, pause: number): Promise<void> {
  // The page under test lies in a frame of the browser's page.
  const { left, top } = window.frameElement?.getBoundingClientRect() ?? { left: 0, top: 0 };
  const send = (type: "touchStart" | "touchMove" | "touchEnd", y?: number) =>
    cdp().send("Input.dispatchTouchEvent", {
      type,
      touchPoints: y === undefined ? [] : [{ x: left + 200, y: top + y }],
    });
  await send("touchStart", from);
  for (let step = 1; step <= 8; step++) {
    await new Promise((done) => setTimeout(done, pause));
    await send("touchMove", from + ((to - from) * step) / 8);
  }
  await send("touchEnd");
}

test("one finger scrolls a list in a sheet, pulls the sheet down from its top and flings it away", async () => {
  await start();
  const answer = showSheet(list, { label: "Rows" });
  await expect.element(sheet).toBeVisible();
  const scroller = page.getByText("Row 0").element().parentElement as HTMLElement;
  const top = () => Math.round(sheet.element().getBoundingClientRect().top);
  await vi.waitFor(() => expect(top()).toBe(24));
  // While the list still runs on, a finger moves the list and not the sheet.
  const atRest = new Promise((rests) => scroller.addEventListener("scrollend", rests, { once: true }));
  await drag(600, 300, 16);
  await atRest;
  expect(scroller.scrollTop).toBeGreaterThan(200);
  expect(top()).toBe(24);
  scroller.scrollTop = 0;
  await drag(200, 700, 8);
  expect(await answer).toBeUndefined();
  await expect.element(sheet).not.toBeInTheDocument();
});

test("a sheet stays where it is let go, and closes when it is pulled away, unless it is busy", async () => {
  await start();
  const isBusy = vi.fn(() => true);
  class RowsCtrl extends BaseCtrl {
    override onBack = isBusy;
  }
  const answer = showSheet(
    () => {
      useCtrl(RowsCtrl);
      return list();
    },
    {
      label: "Rows",
      height: 0.5,
      draggable: { from: 0.25, to: 0.9 },
      provide: (scope) => scope.provide(RowsCtrl, () => new RowsCtrl()),
    },
  );
  await expect.element(sheet).toBeVisible();
  const inSight = () => 1 - sheet.element().getBoundingClientRect().top / innerHeight;
  await expect.poll(inSight).toBeCloseTo(0.5, 1);
  await drag(innerHeight * 0.7, innerHeight * 0.4, 40);
  await expect.poll(inSight).toBeGreaterThan(0.7);
  await expect.poll(() => sheet.element().getAnimations().length).toBe(0);
  expect(page.getByText("Row 0").element().parentElement?.scrollTop).toBe(0);
  await drag(innerHeight * 0.4, innerHeight * 0.95, 8);
  expect(isBusy).toHaveBeenCalledOnce();
  await expect.poll(inSight).toBeGreaterThan(0.7);
  await expect.poll(() => sheet.element().getAnimations().length).toBe(0);
  isBusy.mockReturnValue(false);
  await drag(innerHeight * 0.4, innerHeight * 0.95, 8);
  expect(await answer).toBeUndefined();
});

test("a sheet that has to be answered comes back when it is pulled down", async () => {
  await start();
  const answer = showSheet<string>(
    (close) => (
      <BottomSheetPanel fillContent={false}>
        <AppButton label="Accept" onPress={() => close("accepted")} />
      </BottomSheetPanel>
    ),
    { label: "Rows", dismissible: false, draggable: { from: 0.5, to: 0.9 } },
  );
  await expect.element(sheet).toBeVisible();
  await drag(500, 800, 8);
  await userEvent.keyboard("{Escape}");
  await page.getByRole("button", { name: "Accept" }).click();
  expect(await answer).toBe("accepted");
});

test("while a loading layer lies over the page, no key reaches it, and the focus comes back", async () => {
  const search = vi.fn();
  const loading = observable.box(false);
  const View = observer(() => (
    <>
      <AppButton label="Search" onPress={search} />
      {loading.get() && <LoadingOverlay />}
    </>
  ));
  await start(View);
  const button = page.getByRole("button", { name: "Search" });
  await button.click();
  runInAction(() => loading.set(true));
  await expect.element(page.getByRole("alertdialog")).toHaveFocus();
  await userEvent.keyboard("{Tab}{Enter}");
  const { left, top } = button.element().getBoundingClientRect();
  expect(button.element().contains(document.elementFromPoint(left + 9, top + 9))).toBe(false);
  expect(search).toHaveBeenCalledTimes(1);
  runInAction(() => loading.set(false));
  await expect.element(button).toHaveFocus();
  await userEvent.keyboard("{Enter}");
  expect(search).toHaveBeenCalledTimes(2);
});
