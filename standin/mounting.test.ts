import { expect, test } from "vitest";
import { APP_HOST } from "./hosts";

test("stands beside the app, under the app's own name, and says when it has no answer", async () => {
  expect(window.location.hostname).toBe(APP_HOST);
  const answer = await fetch("/airline/nothing/here");
  expect(answer.status).toBe(404);
  expect(await answer.json()).toEqual({
    errors: [{ code: "404", message: "Nothing answers at /airline/nothing/here" }],
  });
});
