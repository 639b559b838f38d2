import { beforeEach, expect, test } from "vitest";
import { page } from "vitest/browser";
import { appNavigator } from "#/toolkit/navigator";
import { arrivedAt, emptyPages, startAt } from "#/toolkit/testing";
import { ask } from "./ask";

const dialog = page.getByRole("dialog");

beforeEach(() => startAt("/home", emptyPages("/home")));

test.each([
  ["Stay", false],
  ["Leave", true],
  ["close Leave it?", false],
  [undefined, undefined],
])("the answer after %s is %s", async (button, expected) => {
  const answer = ask({ title: "Leave it?", yes: "Leave", no: "Stay", hasCross: true });
  await expect.element(dialog).toBeVisible();
  if (button) await dialog.getByRole("button", { name: button, exact: true }).click();
  else appNavigator.back();
  expect(await answer).toBe(expected);
});

test("a message that waits for something leaves with it, also when that fails, and not before", async () => {
  let fail = () => {};
  const work = new Promise((_, reject) => {
    fail = () => reject(new Error("The phone is full"));
  });
  const closed = ask({ message: "Just a moment", until: work });
  await expect.element(dialog).toBeVisible();
  appNavigator.back();
  await arrivedAt("/home");
  await expect.element(dialog).toBeVisible();
  fail();
  expect(await closed).toBeUndefined();
  await expect.element(dialog).not.toBeInTheDocument();
});
