import { expect, test } from "vitest";
import { render } from "vitest-browser-react";
import { layoutFaults } from "./layout_faults";

const frame = { blockSize: 200, inlineSize: "100vw" };
const content = (inlineSize: string) => <div style={{ inlineSize, blockSize: 900 }} />;

test.each([
  ["a page inside of a page that moves sideways, too", { overflowY: "auto" }, "150vw", 1],
  ["one that only moves up and down", { overflowY: "auto" }, "100%", 0],
  ["a strip that people swipe", { overflowX: "auto", blockSize: "auto" }, "150vw", 0],
] as const)("%s", async (_, style, width, faults) => {
  await render(<div style={{ ...frame, ...style }}>{content(width)}</div>);
  expect(layoutFaults()).toHaveLength(faults);
});
