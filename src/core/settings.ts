/**
 * - "member": gateway and identity provider, which sign people in and out
 * - "airline": the airline's other sites
 * - "payment", "travelDocuments": whoever the airline has these done by
 */
export type OriginGroup = "member" | "airline" | "payment" | "travelDocuments";

interface Settings {
  readonly hosts: {
    /** Where the services for member, mobile, vouchers and content are. */
    readonly gateway: string;
    /** The airline's web site. */
    readonly site: string;
    /** Where check-in and booking engine are. */
    readonly engine: string;
  };
  /** The airline's web site as people visit it. Links to it open in the app where it has the page. */
  readonly webSite: string;
  /** Questions and answers for travellers. */
  readonly helpSite: string;
  /** Where members sign in and prove who they are: hosted pages of the gateway. */
  readonly memberSite: string;
  /** Where people pay for their bookings. */
  readonly paymentSite: string;
  /** The sites whose pages may work with the app when it shows them: whole origins. */
  readonly origins: Readonly<Record<OriginGroup, readonly string[]>>;
  /** The domain of the airline's cookies. It begins with a dot, so that they reach all of the airline's sites. */
  readonly siteCookieDomain: string;
  /** Parts of the host names of an older check-in, which opens in a browser tab. */
  readonly webCheckInHosts: readonly string[];
  /** The addresses that are asked when the phone says that it has no network. One answer is enough. */
  readonly probeAddresses: readonly string[];
  /** The airline's home market, whose offers and notices everybody gets. */
  readonly homeCountry: string;
  readonly homeCurrency: string;
  /** The country of the airline's hub. Its citizens have a national identity number, which the airline wants to know. */
  readonly homeNationality: string;
  /** Whether the app asks people to update when the airline wants it. */
  readonly checksStoreUpdate: boolean;
  /** What the airline's older booking pages call its app. */
  readonly legacySiteCode: string;
  /** The name by which the booking engine knows where orders come from. */
  readonly bookingChannel: string;
  /** What stands in front of each report of a certificate check. It is a label: nothing is sent there. */
  readonly certificateReportLabel: string;
}

const airline = `${location.origin}/airline`;
const webSite: string = import.meta.env.AIRLINE_WEB ?? siteBeside("www");
const memberSite: string = import.meta.env.AIRLINE_MEMBER_SITE ?? siteBeside("login");
const paymentSite: string = import.meta.env.AIRLINE_PAYMENT_SITE ?? siteBeside("pay");

/** The address of a site at a desk, where the stand-in plays the airline's sites beside the app. */
function siteBeside(name: string): string {
  return location.origin.replace("//app.", `//${name}.`);
}
const gateway: string = import.meta.env.AIRLINE_GATEWAY ?? `${airline}/gateway`;

/**
 * What differs between the places the app runs in. Addresses come from the build's environment; without one, the
 * stand-in airline beside the app answers. Secrets aren't settings: the airline's gateway puts them on.
 */
export const settings: Settings = {
  hosts: {
    gateway,
    site: import.meta.env.AIRLINE_SITE ?? `${airline}/site`,
    engine: import.meta.env.AIRLINE_ENGINE ?? `${airline}/engine`,
  },
  webSite,
  helpSite: import.meta.env.AIRLINE_HELP_SITE ?? siteBeside("help"),
  memberSite,
  paymentSite,
  origins: {
    member: import.meta.env.AIRLINE_MEMBER_ORIGINS?.split(",") ?? [memberSite],
    airline: import.meta.env.AIRLINE_ORIGINS?.split(",") ?? [webSite],
    payment: import.meta.env.AIRLINE_PAYMENT_ORIGINS?.split(",") ?? [paymentSite],
    travelDocuments: import.meta.env.AIRLINE_TRAVEL_DOCUMENT_ORIGINS?.split(",") ?? [siteBeside("travel")],
  },
  siteCookieDomain: import.meta.env.AIRLINE_COOKIE_DOMAIN ?? location.hostname.replace(/^app\./, "."),
  webCheckInHosts: import.meta.env.AIRLINE_WEB_CHECK_IN?.split(",") ?? ["checkin.talvora"],
  probeAddresses: [1, 2, 3, 4].map((number) => `${gateway}/probe/${number}`),
  homeCountry: "gb",
  homeCurrency: "GBP",
  homeNationality: "dv",
  checksStoreUpdate: import.meta.env.AIRLINE_CHECKS_STORE_UPDATE === "true",
  legacySiteCode: "TALVAPP1",
  bookingChannel: "MobileApp - Huawei",
  certificateReportLabel: "https://certificates.talvora.example",
};
