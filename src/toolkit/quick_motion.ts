import { cdp } from "vitest/browser";

/** Sets how fast animations and transitions run from now on, 1 being what people see. For tests. */
export async function playAnimations(speed: number): Promise<void> {
  await cdp().send("Animation.enable");
  await cdp().send("Animation.setPlaybackRate", { playbackRate: speed });
}

// Animations run ten times as fast, but still begin, run and end one after another. This file runs before each test file.
await playAnimations(10);
