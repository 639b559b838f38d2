import type { Call } from "../core/call";
import { PARTNER_HOST, WEB_HOST } from "../hosts";
import { siteAt } from "../web/hosted_page";

interface Entry {
  /** The key of its title, where that isn't "menu_" and its id. */
  readonly label?: string;
  /** The small one of the side menu. */
  readonly icon: string;
  readonly navigate?: string;
  readonly navigateForemost?: string;
  readonly tag?: string;
  /** The home page has another one of its own. */
  readonly hasHomeIcon?: true;
}

/** All that people open from a menu, by its id. Texts named "menu_" and the id are their titles. */
export function menuEntries(call: Call): Readonly<Record<string, Entry>> {
  const route = (path: string) => siteAt(call, WEB_HOST, path);
  const carried = (address: string) => `?url=${encodeURIComponent(address)}`;
  const inApp = (path: string) => `${route("/webview")}${carried(route(path))}&aep-content=${path.slice(1)}`;
  const inBrowser = (path: string) => route("/customTabs") + carried(route(path));
  const elsewhere = (path: string) => siteAt(call, PARTNER_HOST, path);
  return {
    book_flight: { icon: "plane", navigate: route("/book_flight"), hasHomeIcon: true },
    flight_schedule: { icon: "schedule", navigate: route("/flight_schedule"), hasHomeIcon: true },
    promotions: { icon: "offers", navigate: route("/promotion_list_page"), hasHomeIcon: true },
    cars: { icon: "car", navigate: elsewhere("/cars") },
    hotels: { icon: "hotel", navigate: elsewhere("/hotels") },

    my_trips: { icon: "trips", navigate: "/my_trips" },
    manage_booking: { icon: "manage", navigate: route("/manage_booking") },
    check_in: { icon: "check_in", navigate: "/check_in", hasHomeIcon: true },
    boarding_pass: { icon: "boarding_pass", navigate: route("/boarding_pass"), hasHomeIcon: true },
    flight_status: { icon: "flight_status", navigate: "/flight_status", hasHomeIcon: true },
    baggage: { icon: "baggage", navigate: inApp("/baggage"), hasHomeIcon: true },
    lounges: { icon: "lounge", navigate: inApp("/lounges"), hasHomeIcon: true },

    profile: { icon: "person", navigate: "/profile" },
    personal_information: { icon: "person", navigate: route("/personal_information") },
    contact_information: { icon: "contact", navigate: route("/contact_information") },
    my_travellers: { icon: "people", navigate: route("/my_travellers"), hasHomeIcon: true },
    travel_preferences: { icon: "heart", navigate: route("/travel_preferences") },
    interests: { icon: "heart", navigate: route("/interests") },
    consents: { icon: "rules", navigate: route("/consents") },
    claim_missing_points: { icon: "activity", navigate: inApp("/claim-missing-points") },
    account_settings: { icon: "account", navigate: route("/account_settings") },
    delete_account: { icon: "account", navigate: route("/delete_account") },

    transactions: { icon: "activity", navigate: route("/transaction"), hasHomeIcon: true },
    points_services: { icon: "points", navigate: route("/points_services"), tag: "VTX", hasHomeIcon: true },
    points_services_history: { icon: "activity", navigate: route("/points_services_history") },
    zq_voucher: { icon: "voucher", navigate: route("/zqvoucher"), hasHomeIcon: true },
    my_vouchers: { icon: "voucher", navigate: route("/zqvoucher_my_page") },
    nominees: { icon: "people", navigate: route("/nominee") },
    points_pool: { icon: "people", navigate: route("/friends_and_family_pool") },
    companion: { icon: "person", navigate: route("/spouse") },
    invite_earn: { icon: "voucher", navigate: route("/invite_earn") },
    fix_plan: { label: "fix_your_plan_title", icon: "plane", navigate: route("/fix_plan") },

    notifications: { icon: "news", navigate: route("/notification-hub") },
    contact_pelora: { icon: "contact", navigate: route("/contact_pelora") },
    voucher_help: { icon: "help", navigate: route("/zq_voucher_help_centre_page"), hasHomeIcon: true },
    app_feedback: { icon: "feedback", navigate: route("/app_feedback") },
    conditions: { icon: "rules", navigate: inBrowser("/conditions-of-carriage") },

    // These show what a configuration may hold.
    gold_desk: { icon: "lounge", navigate: inApp("/gold-desk") },
    next_version: { icon: "news", navigate: inApp("/next-version") },
    travel_guide: {
      icon: "an_icon_that_no_app_has",
      navigate: inBrowser("/travel-guide"),
      navigateForemost: inApp("/travel-guide"),
    },
    coming_soon: { icon: "offers", navigate: "" },

    photos: { icon: "photos", navigate: elsewhere("/photos") },
    videos: { icon: "videos", navigate: elsewhere("/videos") },
    newsletter: { icon: "contact", navigate: inBrowser("/newsletter") },
  };
}
