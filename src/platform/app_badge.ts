import { port } from "./port";

interface Badge {
  isSupported(): Promise<{ isSupported: boolean }>;
  set(options: { count: number }): Promise<void>;
}

const badge = port<Badge>("Badge", () => ({
  isSupported: async () => ({ isSupported: "setAppBadge" in navigator }),
  set: ({ count }) => navigator.setAppBadge(count),
}));

/** The number on the app's icon; 0 takes it away. Does nothing on phones without one. */
export async function setAppBadge(count: number): Promise<void> {
  if ((await badge.isSupported()).isSupported) await badge.set({ count });
}
