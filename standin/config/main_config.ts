import type { MainConfig } from "#/core/config/main_config";
import type { Call } from "../core/call";
import { WEB_HOST } from "../hosts";
import { siteAt } from "../web/hosted_page";
import { configSwitches } from "./config_switches";
import { contentVersion } from "./content_version";

const everywhere = { includeAllVersion: true };
const nowhere = { includeAllVersion: false };

/** How long a section is good for, by its id in the app. */
const REFRESHED_AFTER: Readonly<Record<string, string>> = {
  all: "P30D",
  system_design: "P7D",
  typography: "P7D",
  translation: "P1D",
  access_control: "PT12H",
  country: "P30D",
  form_data: "P30D",
  "1a_enc": "P30D",
  ssl_certs: "P1D",
  home_network_data: "PT1H",
  dsp_static_data: "P7D",
  dsp_static_pax_titles: "P7D",
  dsp_static_frequent_flyers: "P7D",
  dsp_static_fare_attribute: "P1D",
  translation_booking: "P1D",
};

export function mainConfig(call: Call): MainConfig {
  const switched = call.memory(configSwitches);
  const isUpdate = (kind: string) => (switched.appUpdate === kind ? everywhere : nowhere);
  return {
    configVersion: "1",
    refreshApiConfig: Object.entries(REFRESHED_AFTER).map(([id, duration]) => ({
      id,
      duration,
      currentVersion: switched.newVersionOf === id ? `new ${contentVersion()}` : contentVersion(),
      conditions: everywhere,
    })),
    appStoresLink: { huaweiGallery: siteAt(call, WEB_HOST, "/app") },
    forceUpgrade: { conditions: isUpdate("forced") },
    flexiUpgrade: { duration: "P1D", count: 3, conditions: isUpdate("flexible") },
    maintenance: maintenance(switched.maintenance),
    griefMode: { conditions: switched.griefMode ? everywhere : nowhere },
    sslPinningEnable: { conditions: everywhere },
  };
}

const DAY = 24 * 3600;

function maintenance(kind: string): MainConfig["maintenance"] {
  const [from, to] =
    { on: [-60, DAY], "ends in ten seconds": [-60, 10], "in 40 days": [40 * DAY, 41 * DAY] }[kind] ?? [];
  if (from === undefined || to === undefined) return undefined;
  const after = (seconds: number) => new Date(Date.now() + seconds * 1000).toISOString();
  return { from: after(from), to: after(to), conditions: everywhere };
}
