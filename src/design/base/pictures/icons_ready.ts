import { loadPackagedIcons } from "./packaged_icons";

/** For tests: icons are there before the first view, as in the running app. */
await loadPackagedIcons();
