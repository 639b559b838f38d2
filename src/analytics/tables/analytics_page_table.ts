export interface AnalyticsPageEntry {
  readonly pageName: string;
  /** What a page passes on as "aep-content" when it opens one of the airline's web pages. */
  readonly section: string;
}

/** The pages as the airline's reports have known them for years, blanks included. */
export const analyticsPageTable: Readonly<Record<string, AnalyticsPageEntry>> = {
  "/updater": { pageName: "Splash Screen", section: "splash" },
  "/home": { pageName: "Home Screen", section: "home" },
  "/menu": { pageName: "Side Menu Screen", section: "side menu" },
  "/check_in": { pageName: "Check In Screen", section: "check in" },
  "/book_flight": { pageName: "Book Flight Screen", section: "book flight" },
  "/my_trips": { pageName: "My Trips Screen", section: "my trips" },
  "/profile": { pageName: "My Pelora Screen", section: "pelora summary" },
  "/login": { pageName: "Login Screen", section: "login" },
  "/boarding_pass": { pageName: "Boarding Pass Listing Screen", section: "boarding pass listing" },
  "/boarding_pass_detail": { pageName: "Boarding Pass Screen", section: "boarding pass detail" },
  "/promotion_list_page": { pageName: "Promo Listing Screen", section: "promo" },
  "/contact_information": { pageName: "Contact Info Screen", section: "contact info" },
  "/personal_information": { pageName: "Personal Info Screen", section: "personal info" },
  "/delete_account": { pageName: "Delete Account Screen", section: "delete account" },
  "/travel_preferences": { pageName: "Travel Preferences Screen", section: "travel preferences" },
  "/quick_menu": { pageName: "Quick Menu Screen", section: "quick menu" },
  "/interests": { pageName: "Interests Screen", section: "interest" },
  "/invite_earn": { pageName: "Invite and Earn Screen", section: "invite and earn" },
  "/webview": { pageName: "Webview Screen", section: "webview" },
  "/customTabs": { pageName: "CustomTabs Screen", section: "customTabs" },
  "/zqvoucher": { pageName: "ZQVoucher Home Screen", section: "zqvoucher home" },
  "/zqvoucher_cart_page": { pageName: "ZQVoucher Cart  Screen", section: "zqvoucher cart" },
  "/zqvoucher_cart_success_page": {
    pageName: "ZQVoucher Cart Success Screen",
    section: "zqvoucher cart success",
  },
  "/zqvoucher_detail_page": {
    pageName: "ZQVoucher Voucher Details Screen",
    section: "zqvoucher voucher detail",
  },
  "/zqvoucher_list_page": { pageName: "ZQVoucher Voucher Listing Screen", section: "zqvoucher listing" },
  "/zq_voucher_help_centre_page": {
    pageName: "ZQVoucher Help Center Screen",
    section: "zqvoucher help center",
  },
  "/zqvoucher_my_page": { pageName: "ZQVoucher My Voucher Screen", section: "zqvoucher my voucher" },
  "/zqvoucher_redeem_page": { pageName: "ZQVoucher Redeem Screen", section: "zqvoucher redeem" },
  "/zqvoucher_search_page": { pageName: "ZQVoucher Search Screen", section: "zqvoucher search" },
  "/country_setting": { pageName: "Settings Country Screen", section: "country selection" },
  "/language_setting": { pageName: "Settings Language Screen", section: "language selection" },
  "/first_launch": {
    pageName: "First Launch Language & Country Screen",
    section: "first launch language country selection",
  },
  "/flight_status": { pageName: "Flight Status Screen", section: "flight status" },
  "/flight_result": { pageName: "Flight Status Result Screen", section: "flight status result" },
  "/flight_schedule": { pageName: "Flight Schedule Screen", section: "flight schedule" },
  "/notification-hub": { pageName: "Notification hub Screen", section: "notification hub listing" },
  "/points_services": { pageName: "Points Services Screen", section: "points services" },
  "/points_services_history": {
    pageName: "Points Services History Screen",
    section: "points services history",
  },
  "/points_services_confirmation_order": {
    pageName: "Points Services Confirmation Order Screen",
    section: "points services confirmation order",
  },
};
