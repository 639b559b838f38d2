import { cdp } from "vitest/browser";

// Runs before each test file: animations begin, run and end as on a phone, but ten times as fast.
await cdp().send("Animation.enable");
await cdp().send("Animation.setPlaybackRate", { playbackRate: 10 });
