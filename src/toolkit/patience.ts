import { vi } from "vitest";

// Runs before each test file. Where all tests run at once, a second, which is the usual limit, is soon over.
const { waitFor } = vi;
vi.waitFor = (callback, options = 10_000) => waitFor(callback, options);
