import { afterEach, vi } from "vitest";

// Waits may take 40 seconds, as `expect.poll` may: where all tests run at once, a second, which is the usual limit, is soon over.
// So no test needs a limit of its own. This file runs before each test file.
const PATIENCE = 40_000;
type WaitOptions = Parameters<typeof vi.waitFor>[1];
const patient = (options: WaitOptions = {}): WaitOptions =>
  typeof options === "number" ? options : { timeout: PATIENCE, ...options };
const { waitFor, waitUntil } = vi;
vi.waitFor = (callback, options) => waitFor(callback, patient(options));
vi.waitUntil = (callback, options) => waitUntil(callback, patient(options));

// The app takes a quick tap in the same place for a second one that isn't meant. Without this click, that could be the first of
// the next test.
afterEach(() => document.body.click());
