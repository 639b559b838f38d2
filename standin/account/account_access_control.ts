import type { Call } from "../core/call";
import { accountSwitches } from "./account_switches";

const both = { featureIds: ["preferred_login_settings", "sso_custom_tab"] };

/** Who signs in in a browser tab, and who chooses how one-time passwords arrive. */
export default (call: Call) => ({
  features: {
    preferred_login_settings: { label: "account_settings_preferred_login_settings_title" },
    sso_custom_tab: { label: "login_title" },
  },
  template: {
    guest: { featureIds: call.memory(accountSwitches).guestsUseTab ? ["sso_custom_tab"] : [] },
    silver: both,
    gold: both,
    platinum: both,
  },
});
