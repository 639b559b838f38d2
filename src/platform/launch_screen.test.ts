import { expect, test } from "vitest";
import { releaseLaunchScreen } from "./launch_screen";

test("the launch screen goes away and may be released twice", async () => {
  document.body.insertAdjacentHTML("beforeend", '<div id="launch_screen"></div>');
  await releaseLaunchScreen();
  await releaseLaunchScreen();
  expect(document.getElementById("launch_screen")).toBeNull();
});
