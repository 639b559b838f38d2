import { port } from "./port";

export interface SiteCookie {
  readonly name: string;
  readonly value: string;
  /** The cookie's domain. With a dot in front, it holds for the subdomains, too. */
  readonly domain: string;
  readonly path: string;
}

/** The cookies that all web views share. Those of the app go out over secure connections only. */
interface WebViewCookies {
  set(options: { url: string; cookies: readonly SiteCookie[] }): Promise<void>;
  /** Reads the first cookie of a name that a request to `url` would carry. */
  get(options: { url: string; name: string }): Promise<{ value?: string }>;
  remove(options: { domain: string; names: readonly string[] }): Promise<void>;
  /** Deletes what the site at `url` has for itself alone. What it shares with others stays: people may be using them. */
  forgetSite(options: { url: string }): Promise<void>;
  /**
   * Deletes all cookies, and what pages have stored. What their scripts keep for good can only be reached by the names of
   * `origins`.
   */
  clear(options: { origins: readonly string[] }): Promise<void>;
}

const bare = (domain: string) => domain.replace(/^\./, "");

/** The cookie by which the airline at the desk tells one browser from the other. */
const BROWSER_AT_DESK = "airline";
/** The cookie by which the sign-in page at the desk knows people. */
const MEMBER_AT_DESK = "signedIn";

const sharedDomain = () => location.hostname.split(".").slice(-2).join(".");

/** The browser's half. A browser shares the airline's cookies among its sites, the app's own address among them. */
const cookies = port<WebViewCookies>("WebViewCookies", () => ({
  async set({ cookies: given }) {
    for (const { domain, ...cookie } of given) await cookieStore.set({ ...cookie, domain: bare(domain) });
  },
  async get({ name }) {
    const value = (await cookieStore.get(name))?.value;
    return value === undefined ? {} : { value };
  },
  async remove({ domain, names }) {
    for (const name of names) await cookieStore.delete({ name, domain: bare(domain) });
  },
  async forgetSite() {
    await cookieStore.delete({ name: MEMBER_AT_DESK, domain: sharedDomain() });
  },
  /** The storage of other sites is out of a browser's reach, and of their cookies all but those that they share. */
  async clear() {
    const domain = sharedDomain();
    for (const { name = "" } of await cookieStore.getAll())
      if (name !== BROWSER_AT_DESK) await cookieStore.delete({ name, domain });
  },
}));

export const setCookies = (url: string, given: readonly SiteCookie[]): Promise<void> =>
  cookies.set({ url, cookies: given });

export const readCookie = async (url: string, name: string): Promise<string | undefined> =>
  (await cookies.get({ url, name })).value;

export const removeCookies = (domain: string, names: readonly string[]): Promise<void> =>
  cookies.remove({ domain, names });

export const forgetSite = (url: string): Promise<void> => cookies.forgetSite({ url });

/** Has hosted pages forget who has used them. What the app itself has stored stays. */
export const clearHostedPages = (origins: readonly string[]): Promise<void> => cookies.clear({ origins });
