import { releaseLaunchScreen } from "#/platform/launch_screen";
import { appNavigator } from "#/toolkit/navigator";

/**
 * Keeps the launch screen up until a page stands that people can use, whichever comes first. The main navigation takes the
 * screen away itself, with its first tab.
 */
export function endLaunchWithFirstPage(): void {
  const stop = appNavigator.stack.observe({
    onPageBuilt: ({ name }) => {
      if (name === "/pre_launch") return;
      stop();
      if (name !== "/home") void releaseLaunchScreen();
    },
  });
}
