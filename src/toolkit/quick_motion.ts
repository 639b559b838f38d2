import { cdp } from "vitest/browser";

/** Sets how fast animations and transitions run from now on, 1 being what people see. For tests. */
export async function playAnimations(speed: number): Promise<void> {
  await cdp().send("Animation.enable");
  await cdp().send("Animation.setPlaybackRate", { playbackRate: speed });
}

// This runs before each test file. Animations still begin, run and end one after another.
await playAnimations(10);
