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
