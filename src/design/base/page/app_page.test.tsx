import { observable, runInAction } from "mobx";
import { observer } from "mobx-react-lite";
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { startAt } from "#/toolkit/testing";
import { AppPage } from "./app_page";

const lines = Array.from({ length: 40 }, (_, place) => `Line ${place + 1}`);
const content = lines.map((line) => <p key={line}>{line}</p>);
const footer = <button type="button">Send</button>;

const start = (View: () => React.ReactNode) =>
  startAt("/start", [{ name: "/start", load: async () => ({ default: View }) }]);

/** What a tap in the middle of the element meets. */
function isInReach(element: Element): boolean {
  const { left, top, width, height } = element.getBoundingClientRect();
  return element === document.elementFromPoint(left + width / 2, top + height / 2);
}

test.each([
  ["a large screen", 844, 16],
  ["a small one with the keyboard open", 300, 16],
  ["a small one with the keyboard open and large type", 300, 32],
])("first line, last line and footer are within reach on %s", async (_, height, type) => {
  await page.viewport(360, height);
  document.documentElement.style.fontSize = `${type}px`;
  await start(() => (
    <AppPage title="Lines" footer={footer}>
      {content}
    </AppPage>
  ));
  for (const text of ["Line 40", "Line 1"]) {
    const line = page.getByText(text, { exact: true }).element();
    line.scrollIntoView({ block: "nearest" });
    expect(isInReach(line), text).toBe(true);
  }
  const button = page.getByRole("button", { name: "Send" }).element();
  button.scrollIntoView({ block: "nearest" });
  expect(isInReach(button)).toBe(true);
});

test("content and footer come once they are loaded, and a failure can be tried again", async () => {
  const state = observable({ isLoading: true, failure: "" });
  const retry = () => {
    state.failure = "";
    state.isLoading = true;
  };
  await start(
    observer(() => (
      <AppPage
        title="Lines"
        loading={state.isLoading}
        failure={state.failure && { message: state.failure, onRetry: retry }}
        footer={footer}
      >
        {content}
      </AppPage>
    )),
  );
  const parts = () =>
    ["Line 1", "Send"].map((text) => page.getByText(text, { exact: true }).elements().length);
  expect(parts()).toEqual([0, 0]);
  state.failure = "The service is down";
  await expect.element(page.getByRole("alert")).toHaveTextContent("The service is down");
  expect(parts()).toEqual([0, 0]);
  await page.getByRole("button", { name: "Try again" }).click();
  state.isLoading = false;
  await expect.element(page.getByText("Line 1", { exact: true })).toBeVisible();
  expect(parts()).toEqual([1, 1]);
  expect(document.querySelectorAll("main")).toHaveLength(1);
});

test("whoever waits in the content with the keyboard is still there once it has come", async () => {
  const isLoading = observable.box(true);
  await start(
    observer(() => (
      <AppPage title="Lines" loading={isLoading.get()}>
        {footer}
      </AppPage>
    )),
  );
  const main = page.getByRole("main").element();
  const content = main.querySelector<HTMLElement>("[tabindex='0']");
  content?.focus();
  runInAction(() => isLoading.set(false));
  await expect.element(page.getByRole("button", { name: "Send" })).toBeVisible();
  await new Promise((done) => setTimeout(done, 100));
  expect(document.activeElement).toBe(content);
});
