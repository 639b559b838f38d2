import { forcedLogout } from "#/core/http/forced_logout";
import { isClosedOff } from "#/core/store/owner";
import { afterFirstPage } from "#/toolkit/first_page";
import type { StartStep } from "#/toolkit/start_step";
import { endIsUntold } from "./session_manager";

/** The app may have been closed before people could read that they have to sign in again. Without their trips, they would wonder. */
export default {
  name: "untold_session_end",
  after: "",
  firstPageWaits: false,
  run: () => afterFirstPage(() => isClosedOff() && endIsUntold.isStored() && forcedLogout.showNotice()),
} satisfies StartStep;
