import type { Call } from "../core/call";
import { PARTNER_HOST } from "../hosts";
import { airports, isOwnAirport } from "../timetable/airports";
import { siteAt } from "../web/hosted_page";

/** The number of the desk for Gold members. */
export const GOLD_LINE = "+44 20 7946 0141";

const everyMember = ["member_birthday_wish", "premier_line_support", "geofence_airport"];
const fromSilver = [...everyMember, "tep_carry_forward", "co_brand_cards", "check_in_zq_upgrade"];
/** In which way the web site finds the bookings of a member. For all others, it is an older one. */
const MANAGES_BY = { retrieval: "mmb_refx", proxy: "mmb_dx_aem" };

/** Where members get their boarding information by themselves. */
const airportList = airports
  .filter(isOwnAirport)
  .slice(0, 20)
  .map(({ code, latitude, longitude }) => ({
    airportCode: code,
    latitude: String(latitude),
    longitude: String(longitude),
  }));

/** Which member features there are, and who has them. */
export default (call: Call) => ({
  features: {
    geofence_airport: { label: "", data: { airportList } },
    adobe_places: { label: "" },
    member_birthday_wish: { label: "member_feature_birthday" },
    tep_carry_forward: { label: "member_feature_carry_forward" },
    check_in_zq_upgrade: { label: "zq_upgrade_title" },
    [MANAGES_BY.retrieval]: { label: "my_trips_manage_booking_title" },
    [MANAGES_BY.proxy]: { label: "my_trips_manage_booking_title" },
    co_brand_cards: {
      label: "member_feature_co_brand_cards",
      data: { navigate: siteAt(call, PARTNER_HOST, "/corvessa-cards") },
    },
    premier_line_support: {
      label: "member_feature_premier_line",
      rules: {
        displayAtTier: [
          {
            GOLD: {
              lineNumber: GOLD_LINE,
              businessDay: { start: "monday", end: "friday", publicHolidays: false },
              businessHours: { start: "08:00", end: "20:00", timezone: "Europe/London" },
            },
          },
          {
            PLAT: {
              lineNumber: "+44 20 7946 0143",
              businessDay: { start: "monday", end: "sunday", publicHolidays: true },
              businessHours: { start: "00:00", end: "00:00", timezone: "Europe/London" },
            },
          },
        ],
      },
    },
  },
  template: {
    profileMapped: { BLUE: "blue", SILV: "silver", GOLD: "gold", PLAT: "platinum" },
    guest: { featureIds: [] },
    login: { featureIds: everyMember },
    blue: { featureIds: [...everyMember, MANAGES_BY.proxy] },
    silver: { featureIds: [...fromSilver, MANAGES_BY.proxy] },
    gold: { featureIds: [...fromSilver, MANAGES_BY.retrieval, "adobe_places"] },
    platinum: { featureIds: [...fromSilver, MANAGES_BY.retrieval] },
  },
});
