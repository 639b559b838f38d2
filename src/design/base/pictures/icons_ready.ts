import { loadPackagedIcons } from "./packaged_icons";

/** Icons are there before the first view of a test, as in the running app. */
await loadPackagedIcons();
