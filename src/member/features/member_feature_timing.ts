import { AppInfo } from "#/core/app_info";
import { accessControl } from "#/core/config/access_control";
import { updateConfig } from "#/core/config/config_updater";
import type { Timing } from "#/toolkit/timing";
import { findMemberFeature } from "./member_feature";

export default {
  name: "a thousand member features looked up",
  limit: 50,
  run: async () => {
    // The configuration may be missing: the gallery can be opened before the app has ever asked for it. The median doesn't
    // notice.
    if (Object.keys(accessControl()).length === 0) await updateConfig({ isStrict: false });
    const viewer = { build: AppInfo.buildNumber, tier: "PLAT" };
    for (let times = 0; times < 1000; times++) {
      const found = findMemberFeature("premier_line_support", "PLAT", viewer, "card");
      if (!found) throw new Error("The configuration has no such feature");
    }
  },
} satisfies Timing;
