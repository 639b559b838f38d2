import { releaseLaunchScreen } from "#/platform/launch_screen";
import { appNavigator } from "#/toolkit/navigator";

/** Keeps the launch screen up until a page stands that people can use, whichever comes first. */
export function endLaunchWithFirstPage(): void {
  const stop = appNavigator.stack.observe({
    onPageBuilt: ({ name }) => {
      if (name === "/pre_launch") return;
      stop();
      void releaseLaunchScreen();
    },
  });
}
