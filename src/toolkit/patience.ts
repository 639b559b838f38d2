import { vi } from "vitest";

// Runs before each test file. Where all tests run at once, a second, which is the usual limit, is soon over.
const { waitFor } = vi;
vi.waitFor = (callback, options = {}) =>
  waitFor(callback, typeof options === "number" ? options : { timeout: 10_000, ...options });
