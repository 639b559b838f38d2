import { appNavigator } from "#/toolkit/navigator";
import { loadSheetFrame, provideSheetFrame } from "#/toolkit/sheet_frame";

const FIRST_PAGE = "/pre_launch";

provideSheetFrame(async () => (await import("#/design/base/panels/draggable_sheet")).default);

// What sheets need is large. It comes when the start is over and the phone has nothing else to do.
const stop = appNavigator.stack.observe({
  onPageBuilt: ({ name }) => {
    if (name === FIRST_PAGE) return;
    stop();
    requestIdleCallback(() => void loadSheetFrame());
  },
});
