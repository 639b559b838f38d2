/** The links that show a web page in the app, each in its own way. */
export const webViewLinks: ReadonlySet<string> = new Set([
  "/webview",
  "/webview-sapphire",
  "/webview-sapphire-basicauth",
  "/webview-sapphire-basicauth-customscript",
  "/webview-login-details",
]);

export interface LinkOptions {
  /** The title of a web page that opens in the app. */
  readonly title?: string;
  /** Whether a page that is in front already isn't opened a second time. */
  readonly preventDuplicates?: boolean;
  /** The routes that the caller shows itself, as the main navigation does with its tabs. */
  readonly tabRoutes?: readonly string[];
  /** Called with the route's place in `tabRoutes` and the link's query. */
  readonly onTabRoute?: (index: number, query: Readonly<Record<string, string>>) => void;
}

type OpenLink = (link: string, options?: LinkOptions) => Promise<unknown>;

/** The router of links. The app fills it in, which alone knows all routes. */
export const linkRouter: { open?: OpenLink } = {};

/**
 * Opens whatever a link leads to: a page of the app, a web page in the app, or a browser tab. For links of menus, banners,
 * notices and messages. Ends with what the page was closed with; never rejects.
 */
export const openLinkTarget: OpenLink = async (link, options) => linkRouter.open?.(link, options);
