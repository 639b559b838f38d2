import { switches } from "../core/switches";

export const bookingSwitches = switches("Booking", {
  failingBookingList: {
    label: "This list of the booking pages fails to load",
    initial: "",
    choices: [
      "",
      "dsp_static_data",
      "dsp_static_pax_titles",
      "dsp_static_frequent_flyers",
      "dsp_static_fare_attribute",
      "translation_booking",
      "rulesets",
    ],
  },
  pageConfigurations: {
    label: "Configurations of the booking pages",
    initial: "as written",
    choices: ["as written", "of a wrong type", "without data"],
  },
  topBanners: { label: "Booking pages begin with banners, and fares with a notice", initial: false },
  cartAfterFlights: { label: "People see their cart once they have chosen their flights", initial: false },
  tripSummaryBeforePayment: { label: "People see a summary of their trip before they pay", initial: true },
});
