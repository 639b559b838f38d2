import { afterEach, beforeEach, expect, test } from "vitest";
import type { WebViewPlace } from "./web_view_contract";
import { WebViewOpening } from "./web_view_opening";

const told: WebViewPlace[] = [];
const ground = (id: string) => {
  const { backgroundColor } = getComputedStyle(document.getElementById(id) as HTMLElement);
  return backgroundColor === "rgba(0, 0, 0, 0)" ? "open" : backgroundColor;
};

let opening: WebViewOpening;
beforeEach(() => {
  told.length = 0;
  document.body.innerHTML = `
    <style>
      #page { position: fixed; inset: 0 }
      .leaving { animation: leave 50ms forwards }
      @keyframes leave { to { transform: translate(100%) } }
    </style>
    <main id="page" style="background: rgb(1, 2, 3)">
      <div id="bar" style="background: blue; height: 80px"></div>
      <section id="place" style="height: 300px"></section>
    </main>`;
  opening = new WebViewOpening(document.getElementById("place") as HTMLElement, (place) => told.push(place));
});
afterEach(() => opening.close());

test("all that the place stands in becomes transparent, and follows where it is", async () => {
  const { innerWidth: width } = window;
  await expect.poll(() => told).toEqual([{ x: 0, y: 80, width, height: 300, isOpen: true }]);
  expect([ground("page"), ground("bar")]).toEqual(["open", "rgb(0, 0, 255)"]);
  // A banner comes, and the keyboard.
  Object.assign((document.getElementById("bar") as HTMLElement).style, { height: "100px" });
  Object.assign((document.getElementById("place") as HTMLElement).style, { height: "150px" });
  await expect.poll(() => told.at(-1)).toEqual({ x: 0, y: 100, width, height: 150, isOpen: true });
  opening.close();
  expect(ground("page")).toBe("rgb(1, 2, 3)");
});

test("a page that leaves doesn't show the one below", async () => {
  await expect.poll(() => told.length).toBe(1);
  const page = document.getElementById("page") as HTMLElement;
  page.className = "leaving";
  await expect.poll(() => told[1]).toMatchObject({ isOpen: false });
  expect(ground("page")).toBe("rgb(1, 2, 3)");
});
