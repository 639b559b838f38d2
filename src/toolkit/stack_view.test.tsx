import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import { appNavigator } from "./navigator";
import { joinRoutes, type RouteName } from "./routes";
import { StackView } from "./stack_view";

test("when not even the first page can be opened, people read so instead of watching the launch screen", async () => {
  document.body.insertAdjacentHTML("beforeend", '<div id="launch_screen"></div>');
  const reported = vi.spyOn(window, "reportError").mockImplementation(() => {});
  await render(<StackView />);
  const load = () => Promise.reject(new Error("The code of this page is missing"));
  appNavigator.start(joinRoutes([[{ name: "/pre_launch", load }]]), "/pre_launch" as RouteName);
  await expect.element(page.getByRole("alert")).toHaveTextContent("Oops! Something went wrong");
  await expect.element(page.getByRole("button", { name: "Try again" })).toBeVisible();
  expect(document.getElementById("launch_screen")).toBeNull();
  expect(reported).toHaveBeenCalledOnce();
});
