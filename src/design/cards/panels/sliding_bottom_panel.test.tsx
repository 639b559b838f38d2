import { beforeEach, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import "#/toolkit/reactions";
import { SlidingBottomPanel } from "./sliding_bottom_panel";
import { SlidingPanelController } from "./sliding_panel_controller";

const MIN = 100;
const WAY = 500;
let controller: SlidingPanelController;

const phone = { height: 700, "--safe-area-top": "0px", "--safe-area-bottom": "0px" };

const view = (maxHeight: string, body = <button type="button">Flight</button>) => (
  <div style={phone}>
    <SlidingBottomPanel
      controller={controller}
      body={body}
      collapsedView="Total"
      expandedView={<button type="button">Details</button>}
      minHeight={MIN}
      maxHeight={maxHeight}
      colour="neutral1.base"
      draggable
    />
  </div>
);

const panel = () => document.querySelector("section") as HTMLElement;
/** How much of the panel is to be seen, in px. */
const shownHeight = () => Math.round(700 - panel().getBoundingClientRect().top);

/** A finger that moves by so many px upwards and then rests for so many ms, or doesn't. */
async function drag(up: number, rest = 150): Promise<void> {
  const y = panel().getBoundingClientRect().top + 50;
  const send = (type: string, clientY: number) =>
    panel().dispatchEvent(
      new PointerEvent(type, { bubbles: true, isPrimary: true, pointerId: 1, clientX: 50, clientY }),
    );
  vi.spyOn(Element.prototype, "setPointerCapture").mockImplementation(() => {});
  send("pointerdown", y);
  for (const share of [0.25, 0.5, 0.75, 1]) {
    await new Promise((done) => setTimeout(done, 8));
    send("pointermove", y - up * share);
  }
  await new Promise((done) => setTimeout(done, rest));
  send("pointerup", y - up);
}

beforeEach(() => {
  controller = new SlidingPanelController();
});

test.each([
  ["most of the way", 0.72 * WAY, 150, true],
  ["not far enough", 0.66 * WAY, 150, false],
  ["half the way, but quickly", 0.5 * WAY, 0, true],
])("pulled up %s, and let go", async (_, up, rest, opens) => {
  await render(view(`${MIN + WAY}px`));
  await drag(up, rest);
  await vi.waitFor(() => expect(shownHeight()).toBe(opens ? MIN + WAY : MIN));
  expect(controller.collapsed).toBe(!opens);
});

test("with no way to go, as above a keyboard, a drag does nothing", async () => {
  await render(view("80px"));
  const before = shownHeight();
  await drag(60);
  expect(shownHeight()).toBe(before);
  expect(controller.collapsed).toBe(true);
});

test("where a keyboard leaves little room, the panel gives way while people type", async () => {
  await page.viewport(360, 370);
  await render(view(`${MIN + WAY}px`, <input aria-label="Name" />));
  const field = page.getByRole("textbox").element() as HTMLElement;
  field.focus();
  expect(shownHeight()).toBeLessThanOrEqual(0);
  field.blur();
  expect(shownHeight()).toBe(MIN);
  field.focus();
  await page.viewport(390, 844);
  expect(shownHeight()).toBe(MIN);
});

test("only one of page and details can be reached, and the focus isn't lost between them", async () => {
  await render(view("90%"));
  const flight = page.getByRole("button", { name: "Flight" });
  (flight.element() as HTMLElement).focus();
  await controller.open();
  expect(flight.element().closest("[inert]")).not.toBeNull();
  expect(page.getByText("Details").element().closest("[inert]")).toBeNull();
  const handle = page.getByRole("button", { name: "Hide the details" });
  await expect.element(handle).toHaveFocus();
  (page.getByText("Details").element() as HTMLElement).focus();
  await controller.close();
  await expect.element(page.getByRole("button", { name: "Show the details" })).toHaveFocus();
  expect(shownHeight()).toBe(MIN);
  expect(flight.element().closest("[inert]")).toBeNull();
  expect(page.getByText("Details").element().closest("[inert]")).not.toBeNull();
});

test("shown and closed at once, the panel comes up closed; hidden, it leaves the page its room", async () => {
  controller = new SlidingPanelController({ shown: false });
  await render(view("90%"));
  const body = page.getByRole("button", { name: "Flight" }).element().parentElement as HTMLElement;
  expect([shownHeight(), body.offsetHeight]).toEqual([0, 700]);
  void controller.show();
  await controller.close();
  expect([shownHeight(), controller.collapsed, body.offsetHeight]).toEqual([MIN, true, 700 - MIN + 25]);
  await controller.hide();
  expect([shownHeight(), body.offsetHeight]).toEqual([0, 700]);
});
