import { expect, test, vi } from "vitest";
import { render } from "vitest-browser-react";
import { TripSummaryCard } from "./trip_summary_card";

test("a tap in the corner of a trip's card is its action, once", async () => {
  const onAction = vi.fn();
  const { container } = await render(
    <TripSummaryCard leftCode="LHR" rightCode="NCE" actionLabel="Check in" showAction onAction={onAction} />,
  );
  const card = container.querySelector("article")?.getBoundingClientRect() as DOMRect;
  const tap = (fromRight: number, fromBottom: number) => {
    const hit = document.elementFromPoint(card.right - fromRight, card.bottom - fromBottom);
    (hit as HTMLElement).click();
  };
  tap(6, 6);
  expect(onAction).toHaveBeenCalledTimes(1);
  tap(window.innerWidth * 0.39, 10);
  expect(onAction).toHaveBeenCalledTimes(2);
  tap(card.width - 5, 10);
  expect(onAction).toHaveBeenCalledTimes(2);
  expect(container.querySelectorAll("button")).toHaveLength(1);
});
