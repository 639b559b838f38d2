import { expect, test, vi } from "vitest";
import { shareText } from "./file_share";

test("without a share sheet a text is copied, and the caller can say so", async () => {
  const copy = vi.spyOn(navigator.clipboard, "writeText").mockResolvedValue();
  expect(await shareText("From QVZ to LHR", "My trip")).toEqual({ isCopied: true });
  expect(copy).toHaveBeenCalledWith("From QVZ to LHR");
});
