interface Settings {
  readonly hosts: {
    /** Member, mobile, voucher and content services. */
    readonly gateway: string;
    /** The airline's web site. */
    readonly site: string;
    /** Check-in and booking engine. */
    readonly engine: string;
  };
  /** Asked when the phone says that it has no network. One answer is enough. */
  readonly probeAddresses: readonly string[];
  /** The airline's home market, whose offers and notices everybody gets. */
  readonly homeCountry: string;
  /** Whether this edition asks people to update when the airline wants it. */
  readonly checksStoreUpdate: boolean;
  /** What the airline's older booking pages call its app. */
  readonly legacySiteCode: string;
  /** Stands in front of what is reported of certificate checks. A label: nothing is sent there. */
  readonly certificateReportLabel: string;
}

const airline = `${location.origin}/airline`;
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
  probeAddresses: [1, 2, 3, 4].map((number) => `${gateway}/probe/${number}`),
  homeCountry: "gb",
  checksStoreUpdate: import.meta.env.AIRLINE_CHECKS_STORE_UPDATE === "true",
  legacySiteCode: "TALVAPP1",
  certificateReportLabel: "https://certificates.talvora.example",
};
