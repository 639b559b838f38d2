import { afterEach, vi } from "vitest";

// Waits may take 10 seconds: where all tests run at once, a second, which is the usual limit, is soon over. This file runs
// before each test file.
const { waitFor } = vi;
vi.waitFor = (callback, options = {}) =>
  waitFor(callback, typeof options === "number" ? options : { timeout: 10_000, ...options });

// The app takes a quick tap in the same place for a second one that isn't meant. Without this click, that could be the first of
// the next test.
afterEach(() => document.body.click());
