import { port } from "./port";

interface LaunchScreen {
  hide(): Promise<void>;
}

const launchScreen = port<LaunchScreen>("LaunchScreen", () => ({ hide: async () => {} }));

/**
 * Takes the launch screen away: the phone's own, and the picture in index.html that follows it until the first page is drawn.
 * Whoever is ready first calls this; later calls change nothing.
 */
export async function releaseLaunchScreen(): Promise<void> {
  document.getElementById("launch_screen")?.remove();
  await launchScreen.hide();
}
