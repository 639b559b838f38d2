import { expect, test } from "vitest";
import { resolveImageSource, resolveResourcePath } from "./resource_kit";

test("finds packaged files by their names", async () => {
  const answer = await fetch(resolveResourcePath("placeholder_img.webp"));
  expect(answer.headers.get("content-type")).toBe("image/webp");
  expect(resolveResourcePath("placeholder_img")).toBe("placeholder_img");
  expect(resolveResourcePath("loading_app.json", { anyExtension: true })).toBe(
    resolveResourcePath("loading_app.svg"),
  );
});

test("leaves alone what remote configuration names by its web address", () => {
  const address = "https://media.talvora.com/placeholder_img";
  expect(resolveImageSource(address)).toBe(address);
  expect(resolveImageSource("placeholder_img")).toBe(resolveResourcePath("placeholder_img.webp"));
});
