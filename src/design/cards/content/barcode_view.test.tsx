import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import { BarcodeView } from "./barcode_view";

/** The widths of bars and gaps in the middle of the drawing, in px, the quiet margins included. */
async function scan(code: Element, width: number): Promise<number[]> {
  const image = new Image();
  image.src = `data:image/svg+xml,${encodeURIComponent(new XMLSerializer().serializeToString(code))}`;
  await image.decode();
  const drawing = new OffscreenCanvas(width, 69).getContext("2d") as OffscreenCanvasRenderingContext2D;
  drawing.drawImage(image, 0, 0);
  const { data } = drawing.getImageData(0, 34, width, 1);
  const isDark = (x: number) => (data[x * 4] ?? 255) < 128;
  const widths: number[] = [];
  for (let x = 0; x < width; x++) {
    if (x && isDark(x) === isDark(x - 1)) widths.push((widths.pop() ?? 0) + 1);
    else widths.push(1);
  }
  return widths;
}

/**
 * The bars of the number as a scanner has read them: start B, "Z", "Q", "8", then pairs of digits in set C, the check character
 * and the stop.
 */
const MEMBER = "211214 312311 211331 311222 113141 212222 213212 133121 221114 231113 2331112";

test.each([200, 430])("a scanner reads a membership number at %d px", async (width) => {
  await render(<BarcodeView text="ZQ800214776" width={width} height={69} label="Card" />);
  const widths = await scan(page.getByRole("img", { name: "Card" }).element(), width);
  const [before = 0, ...bars] = widths;
  const after = bars.pop() ?? 0;
  const thinnest = Math.min(...bars);
  expect(Math.min(before, after)).toBeGreaterThanOrEqual(10 * thinnest);
  expect(bars.map((bar) => bar / thinnest).join("")).toBe(MEMBER.replaceAll(" ", ""));
});

test("a text without a code draws nothing", async () => {
  const { container } = await render(<BarcodeView text="Zoë" width={200} height={69} label="Card" />);
  expect(container.querySelector("svg")).toBeNull();
});
