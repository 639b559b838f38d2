import { generate } from "lean-qr";
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import { readBarcodes } from "zxing-wasm/reader";
import "./code_reading";
import { QrCodeView } from "./qr_code_view";

async function draw(code: Element, size: number): Promise<OffscreenCanvasRenderingContext2D> {
  const image = new Image();
  image.src = `data:image/svg+xml,${encodeURIComponent(new XMLSerializer().serializeToString(code))}`;
  await image.decode();
  const drawing = new OffscreenCanvas(size, size).getContext("2d") as OffscreenCanvasRenderingContext2D;
  drawing.drawImage(image, 0, 0);
  return drawing;
}

/** Whether the drawing is dark, at the middle of each module and of the quiet margin around. */
async function scan(code: Element, size: number, modules: number): Promise<string[]> {
  const drawing = await draw(code, size);
  const step = Math.floor(size / (modules + 8));
  const start = (size - modules * step) / 2;
  const isDark = (x: number, y: number) => {
    const [red = 0, , , opacity] = drawing.getImageData(start + x * step, start + y * step, 1, 1).data;
    return opacity === 255 && red < 128;
  };
  const places = Array.from({ length: modules + 8 }, (_, place) => place - 3.5);
  return places.map((y) => places.map((x) => (isDark(x, y) ? "#" : ".")).join(""));
}

test.each([220, 101])("a scanner finds every module in its place at %d px", async (size) => {
  const text = "M1MARLOW/ADA          EPB4T7M SYDQVZZQ 0061 365J041A0182 100";
  await render(<QrCodeView text={text} size={size} label="Pass" />);
  const code = generate(text);
  const rows = code.toString({ on: "#", off: ".", pad: 4 }).trim().split("\n");
  expect(await scan(page.getByRole("img", { name: "Pass" }).element(), size, code.size)).toEqual(rows);
});

test.each(["ZQ7006-LOUNGE-1", "GARDEN-2030-SPRING-0042-1187-9930-XK"])(
  "a scanner reads %s around a picture in its middle",
  async (text) => {
    for (const size of [100, 140]) {
      await render(<QrCodeView text={text} size={size} label={`${size}`} mark="zq_icon_qr" />);
      const drawing = await draw(page.getByRole("img", { name: `${size}` }).element(), size);
      const [found] = await readBarcodes(drawing.getImageData(0, 0, size, size));
      expect(found?.text).toBe(text);
    }
  },
);

test.each(["", "M".repeat(5000)])("where no code can be drawn, people read why", async (text) => {
  await render(<QrCodeView text={text} size={220} label="Pass" fallbackView="No code" />);
  await expect.element(page.getByText("No code")).toBeVisible();
});
