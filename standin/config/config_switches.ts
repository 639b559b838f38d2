import { switches } from "../core/switches";

export const configSwitches = switches("Configuration", {
  colors: { label: "Colours of the app", initial: "as shipped", choices: ["as shipped", "evening"] },
  texts: { label: "Texts of the app", initial: "as shipped", choices: ["as shipped", "marked"] },
  newVersionOf: {
    label: "A new version of this section is out",
    initial: "",
    choices: [
      "",
      "all",
      "system_design",
      "typography",
      "translation",
      "access_control",
      "country",
      "form_data",
      "ssl_certs",
      "1a_enc",
      "dsp_static_data",
      "dsp_static_pax_titles",
      "dsp_static_frequent_flyers",
      "dsp_static_fare_attribute",
      "translation_booking",
    ],
  },
  maintenance: {
    label: "Maintenance",
    initial: "none",
    choices: ["none", "on", "ends in ten seconds", "in 40 days"],
  },
  appUpdate: {
    label: "An update of the app is asked for",
    initial: "none",
    choices: ["none", "forced", "flexible"],
  },
  griefMode: { label: "The airline mourns", initial: false },
});
