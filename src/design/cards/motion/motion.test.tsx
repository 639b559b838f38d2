import { expect, onTestFinished, test, vi } from "vitest";
import { cdp, page } from "vitest/browser";
import { render } from "vitest-browser-react";
import { CountdownBar } from "./countdown_bar";
import { FlipCard } from "./flip_card";

const endAnimations = () => {
  for (const animation of document.getAnimations()) animation.finish();
};

test("a card tells once that it has turned over, also when it was turned back on its way", async () => {
  const onFlipped = vi.fn();
  const card = (showFront: boolean) => (
    <FlipCard showFront={showFront} front="Pass" rear="Numbers" onFlipped={onFlipped} />
  );
  const { rerender } = await render(card(true));
  expect(document.getAnimations()).toEqual([]);
  await rerender(card(false));
  for (const turn of document.getAnimations()) turn.currentTime = 400;
  await rerender(card(true));
  for (const turn of document.getAnimations()) turn.currentTime = 100;
  await rerender(card(false));
  expect(onFlipped).not.toHaveBeenCalled();
  endAnimations();
  await vi.waitFor(() => expect(onFlipped).toHaveBeenCalledOnce());
  await expect.element(page.getByText("Numbers")).toBeVisible();
  await expect.element(page.getByText("Pass")).not.toBeVisible();
});

test("keys go on at the new side of a card also for people who want no motion", async () => {
  const wish = (value: string) =>
    cdp().send("Emulation.setEmulatedMedia", { features: [{ name: "prefers-reduced-motion", value }] });
  onTestFinished(() => wish("").then(() => {}));
  await wish("reduce");
  const side = (name: string) => <button type="button">{name}</button>;
  const card = (showFront: boolean) => (
    <FlipCard showFront={showFront} front={side("To the numbers")} rear={side("To the pass")} />
  );
  const { rerender } = await render(card(true));
  (page.getByRole("button").element() as HTMLElement).focus();
  await rerender(card(false));
  await expect.element(page.getByRole("button", { name: "To the pass" })).toHaveFocus();
});

test("the countdown ends once, after 10 seconds, and not at all when its notice has gone", async () => {
  const onFinished = vi.fn();
  const { unmount } = await render(<CountdownBar colour="semantic1.base" onFinished={onFinished} />);
  expect(document.getAnimations()[0]?.effect?.getComputedTiming().endTime).toBe(10_000);
  endAnimations();
  await vi.waitFor(() => expect(onFinished).toHaveBeenCalledOnce());
  await unmount();

  const closed = await render(<CountdownBar colour="semantic1.base" onFinished={onFinished} />);
  const [animation] = document.getAnimations();
  await closed.unmount();
  animation?.finish();
  await new Promise((done) => setTimeout(done, 50));
  expect(onFinished).toHaveBeenCalledOnce();
});
