import { expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { appNavigator } from "#/toolkit/navigator";
import { emptyPages, startAt } from "#/toolkit/testing";
import { showUpdatePrompt } from "./update_prompt";

test.each([true, false])("an update prompt closes by its buttons only (can wait: %s)", async (isFlexible) => {
  await startAt("/home", emptyPages("/home"));
  let postponed = 0;
  const closed = showUpdatePrompt(
    { storeLink: "https://www.talvora.localhost/app", isFlexible },
    async () => {
      postponed++;
    },
  );
  const dialog = page.getByRole("dialog");
  await expect.element(dialog.getByRole("button", { name: /update_now/ })).toBeVisible();
  await userEvent.keyboard("{Escape}");
  appNavigator.back();
  document.elementFromPoint(5, 5)?.dispatchEvent(new MouseEvent("click", { bubbles: true }));
  await expect.element(dialog).toBeVisible();
  expect(dialog.getByRole("button", { name: /later/ }).elements()).toHaveLength(isFlexible ? 1 : 0);
  if (!isFlexible) return;
  await dialog.getByRole("button", { name: /later/ }).click();
  await closed;
  expect(postponed).toBe(1);
});
