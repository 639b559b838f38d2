import type { Call } from "../core/call";
import { WEB_HOST } from "../hosts";
import { voucherSwitches } from "../vouchers/vouchers_switches";
import { partnerPage, siteAt } from "../web/hosted_page";

interface Entry {
  /**
   * The key of the entry's title, where that isn't "menu_" and its id: that of its page's title, so that both have one name.
   */
  readonly label?: string;
  /** The small icon of the side menu: "car" is `sm_car.svg` of `src/pages/menu/packaged`. */
  readonly icon: string;
  readonly navigate?: string;
  readonly navigateForemost?: string;
  readonly tag?: string;
  /** Whether the home page has another icon of its own. */
  readonly hasHomeIcon?: true;
}

/** All that people open from a menu, by its id. Texts named "menu_" and the id are their titles. */
export function menuEntries(call: Call): Readonly<Record<string, Entry>> {
  const route = (path: string) => siteAt(call, WEB_HOST, path);
  const carried = (address: string) => `?url=${encodeURIComponent(address)}`;
  const inApp = (path: string) => `${route("/webview")}${carried(route(path))}&aep-content=${path.slice(1)}`;
  const inBrowser = (path: string) => route("/customTabs") + carried(route(path));
  const elsewhere = (path: string) => partnerPage(call, path);
  return {
    book_flight: { icon: "plane", navigate: route("/book_flight"), hasHomeIcon: true },
    flight_schedule: {
      label: "flight_schedule_title",
      icon: "schedule",
      navigate: route("/flight_schedule"),
      hasHomeIcon: true,
    },
    promotions: {
      label: "home_promotion",
      icon: "offers",
      navigate: route("/promotion_list_page"),
      hasHomeIcon: true,
    },
    cars: { icon: "car", navigate: elsewhere("/cars") },
    hotels: { icon: "hotel", navigate: elsewhere("/hotels") },

    my_trips: { icon: "trips", navigate: "/my_trips" },
    manage_booking: {
      label: "my_trips_manage_booking_title",
      icon: "manage",
      navigate: route("/manage_booking"),
    },
    check_in: { label: "check_in_title", icon: "check_in", navigate: "/check_in", hasHomeIcon: true },
    boarding_pass: { icon: "boarding_pass", navigate: route("/boarding_pass"), hasHomeIcon: true },
    flight_status: {
      label: "flight_status_title",
      icon: "flight_status",
      navigate: "/flight_status",
      hasHomeIcon: true,
    },
    baggage: { icon: "baggage", navigate: inApp("/baggage"), hasHomeIcon: true },
    lounges: { icon: "lounge", navigate: inApp("/lounges"), hasHomeIcon: true },

    profile: { icon: "person", navigate: "/profile" },
    personal_information: {
      label: "personal_info",
      icon: "id_card",
      navigate: route("/personal_information"),
    },
    contact_information: {
      label: "contact_info_title",
      icon: "contact",
      navigate: route("/contact_information"),
    },
    my_travellers: {
      label: "my_travellers_title_name",
      icon: "people",
      navigate: route("/my_travellers"),
      hasHomeIcon: true,
    },
    travel_preferences: { label: "preferences_title", icon: "seat", navigate: route("/travel_preferences") },
    consents: { label: "consents_title", icon: "consents", navigate: route("/consents") },
    claim_missing_points: { icon: "claim", navigate: inApp("/claim-missing-points") },
    account_settings: {
      label: "account_settings_title",
      icon: "account",
      navigate: route("/account_settings"),
    },
    delete_account: { icon: "delete", navigate: route("/delete_account") },

    transactions: {
      label: "transaction_hub_title",
      icon: "activity",
      navigate: route("/transaction"),
      hasHomeIcon: true,
    },
    points_services: {
      label: "point_services_title",
      icon: "points",
      navigate: route("/points_services"),
      tag: "VTX",
      hasHomeIcon: true,
    },
    points_services_history: {
      label: "point_service_history",
      icon: "bag",
      navigate: route("/points_services_history"),
    },
    zq_voucher: {
      label: "zq_voucher_title",
      icon: "voucher",
      navigate: route("/zqvoucher"),
      // The shortcuts find the new shop by themselves.
      ...(call.memory(voucherSwitches).newVoucherShop && { navigateForemost: route("/zqvoucher_new") }),
      hasHomeIcon: true,
    },
    my_vouchers: {
      label: "zq_voucher_revamp_my_vouchers_title",
      icon: "wallet",
      navigate: route("/zqvoucher_my_page"),
    },
    nominees: { label: "nominee_title", icon: "nominee", navigate: route("/nominee") },
    points_pool: { label: "pool_point_title", icon: "pool", navigate: route("/friends_and_family_pool") },
    companion: { label: "companion_title", icon: "companion", navigate: route("/spouse") },
    invite_earn: { label: "invite_and_earn_title", icon: "invite", navigate: route("/invite_earn") },
    fix_plan: { label: "fix_your_plan_title", icon: "change", navigate: route("/fix_plan") },

    notifications: { label: "notification_hub_title", icon: "news", navigate: route("/notification-hub") },
    contact_pelora: { label: "contact_us_title", icon: "headset", navigate: route("/contact_pelora") },
    voucher_help: {
      label: "zq_voucher_revamp_help_centre_title",
      icon: "help",
      navigate: route("/zq_voucher_help_centre_page"),
      hasHomeIcon: true,
    },
    app_feedback: { label: "app_feedback_title", icon: "feedback", navigate: route("/app_feedback") },
    conditions: { icon: "rules", navigate: inBrowser("/conditions-of-carriage") },

    // Entries that show what a configuration may hold.
    gold_desk: { icon: "desk", navigate: inApp("/gold-desk") },
    next_version: { icon: "new", navigate: inApp("/next-version") },
    travel_guide: {
      icon: "guide",
      navigate: inBrowser("/travel-guide"),
      navigateForemost: inApp("/travel-guide"),
    },

    photos: { icon: "photos", navigate: elsewhere("/photos") },
    videos: { icon: "videos", navigate: elsewhere("/videos") },
    newsletter: { icon: "contact", navigate: inBrowser("/newsletter") },
  };
}
