import { readLocalString } from "#/core/store/local_settings";
import { buildApiHeaders } from "./api_headers";

/** The headers of check-in and booking engine. */
export function buildChannelHeaders(): Record<string, string> {
  return {
    ...buildApiHeaders({ targetEnv: readLocalString("vavo_target_env") }),
    "client-channel": "xob-app",
  };
}
