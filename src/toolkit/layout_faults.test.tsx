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

const narrow = { inlineSize: "4.6em", font: "20px sans-serif", overflowWrap: "anywhere" } as const;

test.each([
  ["a word parted anywhere", { hyphens: "manual" }, "embarquement", ["broken: embarquement"]],
  ["one with a soft hyphen", { hyphens: "manual" }, "embar\u00adquement", []],
  ["a long one, of which phones know where it parts", { hyphens: "auto" }, "embarquement", []],
  ["a shorter one, which they leave whole", { hyphens: "auto" }, "Singapour,", ["broken: Singapour,"]],
  ["words as dark as their ground", { color: "navy", background: "navy" }, "Hint", ["unseen: Hint"]],
] as const)("%s", async (_, style, words, faults) => {
  await render(<p style={{ ...narrow, ...style }}>{words}</p>);
  expect(layoutFaults()).toEqual(faults);
});

test("what people swipe into sight isn't cut", async () => {
  const page = { flex: "0 0 100%", blockSize: 100, overflowY: "auto" } as const;
  await render(
    <div style={{ display: "flex", overflowX: "auto" }}>
      <div style={page}>First</div>
      <div style={page}>Second</div>
    </div>,
  );
  expect(layoutFaults()).toEqual([]);
});

test.each([
  ["scrolls on into white", "static", ["empty end: 300 px"]],
  ["ends with what it holds", "relative", []],
] as const)("a page with something for screen readers only %s", async (_, position, faults) => {
  const hidden = { position: "absolute", clipPath: "inset(50%)", inlineSize: 9, blockSize: 100 } as const;
  await render(
    <main style={{ position: "relative", blockSize: 200, overflowY: "auto" }}>
      <div style={{ blockSize: 200, overflowY: "auto" }}>
        <div style={{ position, blockSize: 900 }}>
          <div style={{ blockSize: 400 }} />
          <div style={hidden} />
        </div>
      </div>
    </main>,
  );
  expect(layoutFaults()).toEqual(faults);
});
