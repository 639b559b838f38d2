import { port } from "./port";

export interface SiteCookie {
  readonly name: string;
  readonly value: string;
  /** With its subdomains, when it begins with a dot. */
  readonly domain: string;
  readonly path: string;
}

/** The cookies that all web views share. Those of the app go out over secure connections only. */
interface WebViewCookies {
  set(options: { url: string; cookies: readonly SiteCookie[] }): Promise<void>;
  /** The first cookie of that name that a request to `url` would carry. */
  get(options: { url: string; name: string }): Promise<{ value?: string }>;
  remove(options: { domain: string; names: readonly string[] }): Promise<void>;
}

const bare = (domain: string) => domain.replace(/^\./, "");

/** A browser shares the airline's cookies among its sites, the app's own address among them. */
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
}));

export const setCookies = (url: string, given: readonly SiteCookie[]): Promise<void> =>
  cookies.set({ url, cookies: given });

export const readCookie = async (url: string, name: string): Promise<string | undefined> =>
  (await cookies.get({ url, name })).value;

export const removeCookies = (domain: string, names: readonly string[]): Promise<void> =>
  cookies.remove({ domain, names });
