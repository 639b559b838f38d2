import type { FunctionComponent } from "react";
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import { AppButton } from "./app_button";
import { AppSecondaryButton } from "./app_secondary_button";
import type { PillButtonProps } from "./pill_button";

const buttons: [string, FunctionComponent<PillButtonProps>][] = [
  ["main", AppButton],
  ["second", AppSecondaryButton],
];

test.each(buttons)("the %s button takes no taps while its work goes on", async (_, Button) => {
  const ends: (() => void)[] = [];
  const onPress = vi.fn(() => new Promise<void>((end) => ends.push(end)));
  await render(<Button label="Pay" onPress={onPress} />);
  const button = page.getByRole("button", { name: "Pay" });
  const element = button.element() as HTMLElement;
  element.click();
  element.click();
  await expect.element(button).toHaveAttribute("aria-disabled", "true");
  element.click();
  expect(onPress).toHaveBeenCalledTimes(1);
  ends[0]?.();
  await expect.element(button).not.toHaveAttribute("aria-disabled");
  element.click();
  expect(onPress).toHaveBeenCalledTimes(2);
});

test("the second half of a double tap isn't for what the first has brought under the finger", async () => {
  const onPress = vi.fn();
  const { container } = await render(
    <>
      <div>
        <AppButton label="Back" onPress={() => {}} />
      </div>
      <AppButton label="Delete" onPress={onPress} />
    </>,
  );
  const tap = (name: string, detail: number) =>
    page
      .getByRole("button", { name, includeHidden: true })
      .element()
      .dispatchEvent(new MouseEvent("click", { detail, bubbles: true }));
  const layer = container.firstElementChild as HTMLElement;
  tap("Back", 1);
  tap("Delete", 2);
  expect(onPress).toHaveBeenCalledTimes(1);
  tap("Back", 1);
  layer.inert = true;
  // The browser counts to three and begins again.
  const quickTaps = () => {
    for (const detail of [2, 3, 1]) tap("Delete", detail);
  };
  quickTaps();
  expect(onPress).toHaveBeenCalledTimes(1);
  // Whoever goes on tapping is heard, too.
  const taps = setInterval(quickTaps, 60);
  await expect.poll(() => onPress.mock.calls.length).toBeGreaterThan(1);
  clearInterval(taps);
});

test("what a finger rests on looks pressed until it leaves, and a quick tap isn't held up by that", async () => {
  await render(<AppButton label="Pay" onPress={() => {}} />);
  const button = page.getByRole("button", { name: "Pay" });
  const touch = (type: string) =>
    button
      .element()
      .dispatchEvent(new PointerEvent(type, { pointerType: "touch", isPrimary: true, bubbles: true }));
  touch("pointerdown");
  touch("pointerup");
  await new Promise((rested) => setTimeout(rested, 200));
  await expect.element(button).not.toHaveAttribute("data-pressed");
  touch("pointerdown");
  await expect.element(button).toHaveAttribute("data-pressed");
  touch("pointercancel");
  await expect.element(button).not.toHaveAttribute("data-pressed");
});
