import { switches } from "../core/switches";

export const homeSwitches = switches("Home", {
  notices: {
    label: "Important notices",
    initial: "one",
    choices: ["none", "one", "three", "one without dates"],
  },
  homeBanners: { label: "Banners", initial: "several", choices: ["several", "one", "none"] },
  memberOffers: {
    label: "Offers in the member area",
    initial: "four",
    choices: ["four", "one", "none", "four, for no readable time"],
  },
  fullScreenBanner: {
    label: "Banner that fills the screen, twice a day",
    initial: "none",
    choices: ["none", "manual", "auto", "auto_no_close", "without a picture"],
  },
});
