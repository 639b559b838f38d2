import * as v from "valibot";
import { localEntry } from "#/core/store/local_entry";
import { buildApiHeaders } from "./api_headers";

/** The environment that check-in is sent to, such as "PDT". */
export const targetEnvironment = localEntry("phone", "vavo_target_env", v.string());

/** The headers of check-in and booking engine. */
export function buildChannelHeaders(): Record<string, string> {
  return {
    ...buildApiHeaders({ targetEnv: targetEnvironment.read() }),
    "client-channel": "xob-app",
  };
}
