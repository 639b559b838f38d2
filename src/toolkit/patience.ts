import { afterEach, inject, vi } from "vitest";

declare module "vitest" {
  interface ProvidedContext {
    patience: number;
  }
}

// `vi.waitFor` and `vi.waitUntil` wait as long as `expect.poll` does, so no test needs a limit of its own. This file runs before each
// test file.
const timeout = inject("patience");
type WaitOptions = Parameters<typeof vi.waitFor>[1];
const patient = (options: WaitOptions = {}): WaitOptions =>
  typeof options === "number" ? options : { timeout, ...options };
const { waitFor, waitUntil } = vi;
vi.waitFor = (callback, options) => waitFor(callback, patient(options));
vi.waitUntil = (callback, options) => waitUntil(callback, patient(options));

// The app takes a quick tap in the same place for a second one that isn't meant. Without this click, that could be the first of
// the next test.
afterEach(() => document.body.click());
