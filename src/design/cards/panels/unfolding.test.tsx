import { createRef, useLayoutEffect, useState } from "react";
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import { layoutFaults } from "#/toolkit/layout_faults";
import { RootOverlay } from "#/toolkit/root_overlay";
import type { RouteName } from "#/toolkit/routes";
import { StackView } from "#/toolkit/stack_view";
import { startAt } from "#/toolkit/testing";
import { ExpandablePanel, type ExpandablePanelHandle } from "./expandable_panel";
import { measureOffscreen } from "./measure_offscreen";
import { TooltipBubble } from "./tooltip_bubble";

const startWith = (View: () => React.ReactNode) =>
  startAt(
    "/unfolding",
    [{ name: "/unfolding" as RouteName, load: async () => ({ default: View }) }],
    <>
      <StackView />
      <RootOverlay />
    </>,
  );

const panel = createRef<ExpandablePanelHandle>();
const onExpansionChanged = vi.fn();

function Menu() {
  const [visit, setVisit] = useState(1);
  return (
    <>
      <ExpandablePanel
        key={visit}
        panelKey="group"
        ref={panel}
        titleBuilder={(isExpanded) => `Group ${isExpanded ? "open" : "closed"}`}
        onExpansionChanged={onExpansionChanged}
      >
        Entry
      </ExpandablePanel>
      <button type="button" onClick={() => setVisit(visit + 1)}>
        Come back
      </button>
    </>
  );
}

test("a panel that comes back to its page is as open as it was left", async () => {
  onExpansionChanged.mockClear();
  await startWith(Menu);
  const comeBack = () => page.getByRole("button", { name: "Come back" }).click();
  await page.getByRole("button", { name: "Group closed" }).click();
  await comeBack();
  await expect.element(page.getByText("Entry")).toBeVisible();

  panel.current?.collapse();
  await expect.element(page.getByText("Entry")).not.toBeInTheDocument();
  panel.current?.collapse();
  await comeBack();
  await expect.element(page.getByRole("button", { name: "Group closed" })).toBeVisible();
  expect(onExpansionChanged.mock.calls).toEqual([[true], [false]]);
});

test("a panel opens for what must be seen, and stays open while it is there", async () => {
  const draw = (staysOpen: boolean) => (
    <ExpandablePanel titleBuilder={() => "Card"} staysOpen={staysOpen}>
      Its number
    </ExpandablePanel>
  );
  const { rerender } = await render(draw(false));
  const header = page.getByRole("button", { name: "Card" });
  const content = page.getByText("Its number");
  await expect.element(content).not.toBeInTheDocument();
  await rerender(draw(true));
  await expect.element(content).toBeVisible();
  await header.click({ force: true });
  await expect.element(header).toHaveAttribute("aria-expanded", "true");
  await rerender(draw(false));
  await header.click();
  await expect.element(content).not.toBeInTheDocument();
});

test("a tooltip closes by its target and by itself; the page beside it can be used", async () => {
  const onTap = vi.fn();
  await startWith(() => (
    <div style={{ paddingTop: 200 }}>
      <TooltipBubble target="i" content="As in your passport" color="primary2.base" />
      <button type="button" style={{ position: "absolute", top: 150, right: 0 }} onClick={onTap}>
        Next
      </button>
    </div>
  ));
  const target = page.getByRole("button", { name: "Tooltip" });
  const bubble = page.getByRole("status");
  await target.click();
  await page.getByRole("button", { name: "Next" }).click();
  expect(onTap).toHaveBeenCalledOnce();
  await expect.element(bubble).toHaveTextContent("As in your passport");
  expect(layoutFaults()).toEqual([]);
  await bubble.click();
  await expect.element(bubble).not.toBeInTheDocument();
  await target.click();
  await target.click();
  await expect.element(bubble).not.toBeInTheDocument();
});

const drawn: number[] = [];

function Bar({ text }: { text: string }) {
  const [height, setHeight] = useState(0);
  useLayoutEffect(() => {
    requestAnimationFrame(() => drawn.push(height));
  });
  const line = <p style={{ margin: 0, font: "16px/20px sans-serif" }}>{text}</p>;
  return measureOffscreen(line, (size) => setHeight(size.height), { maxWidth: "200px" });
}

test("a view's size is known before the page is painted, and follows the view", async () => {
  const { rerender } = await render(<Bar text="One line" />);
  await vi.waitFor(() => expect(drawn.at(-1)).toBe(20));
  await rerender(<Bar text="Two lines of text, as they don't fit" />);
  await vi.waitFor(() => expect(drawn.at(-1)).toBe(40));
});
