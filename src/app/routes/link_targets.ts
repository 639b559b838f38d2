import type { LinkParts } from "./link_parts";

/** The page that a link opens. */
export interface LinkTarget {
  readonly route: string;
  readonly args?: Readonly<Record<string, unknown>>;
  /** True for a page that never opens twice in a row, whatever the caller wants. */
  readonly once?: true;
  /** True for a page that takes the place of all others. */
  readonly alone?: true;
  /** True for a page before which people sign in, as for a route that needs a member. */
  readonly needsMember?: true;
}

type Finder = (link: LinkParts) => LinkTarget | undefined;

const withLinkArguments: Finder = ({ path, args }) => ({ route: path, args });
const bare: Finder = ({ path }) => ({ route: path, once: true });
const firstLaunch: Finder = ({ query }) => ({ route: "/first_launch", args: query });

const tab =
  (index: number, more?: Partial<LinkTarget>): Finder =>
  ({ args }) => ({ route: "/home", args: { ...args, index }, ...more });

/** Links whose page isn't simply the one of their name, with their query as its arguments. */
export const linkTargets: Readonly<Record<string, Finder>> = {
  "/login": withLinkArguments,
  "/home": withLinkArguments,
  "/updater": withLinkArguments,
  "/notification-hub": withLinkArguments,
  "/pre_launch": withLinkArguments,
  "/adobe_target_page": withLinkArguments,

  "/check_in": tab(1),
  "/book_flight": ({ args, query }) => ({ route: "/home", args: { ...args, index: 2, data: query.data } }),
  "/my_trips": tab(3, { once: true }),
  "/profile": tab(4, { once: true, needsMember: true }),
  "/summary": () => ({ route: "/home", args: { index: 4 }, alone: true, needsMember: true }),

  "/first_launch": firstLaunch,
  "/logout": firstLaunch,
  "/setting_notification": () => ({ route: "/menu" }),

  "/booking_passengers_info": bare,
  "/booking_extra_baggage_page": bare,
  "/booking_trip_summary_side_sheet_page": bare,
  "/booking_confirmation_page": bare,

  "/booking_flight_Fare_compare": ({ query }) => ({ route: "/home", args: query }),
};

/** Links that the airline may send though the app has no page of their name. They lead to the updater, as unknown routes do. */
export const routesWithoutPage: ReadonlySet<string> = new Set([
  "/airport_list",
  "/location",
  "/zq_voucher_bundle_page_past",
  "/my_trips_shortcut",
  "/bookflight_shortcut",
  "/checkin_shortcut",
  "/boardingpass_shortcut",
  "/quick_action",
  "/force_update_dialog",
  "/flexi_update_dialog",
]);

/** Pages that the build for people doesn't have. There, a link to one leads home. */
export const developerPages: ReadonlySet<string> = new Set([
  "/poc_page",
  "/crash_anr_test_page",
  "/target_env_change_page",
  "/travel_ready_example_page",
  "/adobe_assure_page",
  "/adobe_target_page",
  "/liveActivitiesExamplePage",
  "/google_wallet_page",
  "/extra_baggage",
  "/geofence_page",
]);
