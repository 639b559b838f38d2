import { isAirlinePage, readAddress } from "#/core/addresses";
import { type LinkOptions, webViewLinks } from "#/core/link_target";
import { logDebug } from "#/core/report/app_log";
import { settings } from "#/core/settings";
import { requestMember } from "#/member/session/sign_in_request";
import { appNavigator } from "#/toolkit/navigator";
import type { RouteName } from "#/toolkit/routes";
import { showToaster, ToastType } from "#/toolkit/toaster";
import { addBuiltInTexts, translate } from "#/toolkit/translations";
import { openCustomTabTracked } from "#/web/links/custom_tabs";
import { isListed } from "#/web/view/bridge/who_may_call";
import { readArguments } from "./argument_check";
import { leadHome } from "./lead_home";
import { takeLinkAnswer } from "./link_answers";
import texts from "./link_built_in_texts";
import { type LinkParts, readLink } from "./link_parts";
import { developerPages, type LinkTarget, linkTargets, routesWithoutPage } from "./link_targets";
import { webViewOptions } from "./link_web_views";
import { allRoutes, opensByLink } from "./route_table";

const homeArguments = allRoutes.get("/home")?.args ?? {};
addBuiltInTexts(texts);

const siteHost = new URL(settings.webSite).host;

export async function openLinkTarget(text: string, options: LinkOptions = {}): Promise<unknown> {
  const link = readLink(text);
  if (!link) return undefined;
  try {
    return await open(link, options);
  } catch (error) {
    logDebug(`The link to ${link.path} can't be opened`, error);
    showToaster({ message: translate("error_general"), type: ToastType.error });
    return undefined;
  }
}

async function open(
  link: LinkParts,
  { title, preventDuplicates = false, ...tabs }: LinkOptions,
): Promise<unknown> {
  const { path, query } = link;
  if (link.host !== siteHost || isWebCheckIn(link)) return openCustomTabTracked(link.address);
  if (isTab(link, tabs)) return undefined;
  logDebug(`overall : ${path} with ${Object.keys(link.args).join(", ")}`);
  const url = readAddress(query.url ?? "")?.href;
  if (path === "/customTabs") return url && openCustomTabTracked(url, query["aep-content"]);
  if (path === "/pdf_viewer") return url && openDocument(link, url, preventDuplicates);
  if (webViewLinks.has(path)) return url && openWebView(link, url, title, preventDuplicates);
  const target = targetOf(link);
  if (target) return openTarget(target, preventDuplicates);
  return link.isDeep ? openCustomTabTracked(link.address) : undefined;
}

/** Whether a link leads to an older check-in, which has pages of its own and knows a booking by these two parameters. */
const isWebCheckIn = ({ host, query }: LinkParts): boolean =>
  settings.webCheckInHosts.some((part) => host.includes(part)) && "id" in query && "name" in query;

/** Whether the caller shows the page itself. The tab in front counts as a page like any other. */
function isTab({ path, query }: LinkParts, { tabRoutes = [], onTabRoute }: LinkOptions): boolean {
  const index = tabRoutes.indexOf(path);
  if (index < 0 || appNavigator.currentRouteName === path) return false;
  onTabRoute?.(index, query);
  return true;
}

function targetOf(link: LinkParts): LinkTarget | undefined {
  const { path, query } = link;
  const opens = opensByLink(path);
  const isLeftOut = opens === undefined && developerPages.has(path);
  if (opens === false || isLeftOut) return { route: "/home", args: query };
  const find = linkTargets[path];
  if (find) return find(link);
  return opens || routesWithoutPage.has(path) ? { route: path, args: query } : undefined;
}

/**
 * Opens a document. Those of others open like their pages: within the app, one would pass for the airline's under any title
 * that a link gives it.
 */
function openDocument({ path, query }: LinkParts, url: string, preventDuplicates: boolean): Promise<unknown> {
  if (!isListed(url)) return openCustomTabTracked(url, query["aep-content"]);
  const args = { ...query, url, isFromLink: true };
  return openTarget({ route: path, args }, preventDuplicates);
}

/** Opens a web page. Those of others never get near the member's data: they open in a browser tab. */
async function openWebView(
  link: LinkParts,
  url: string,
  title: string | undefined,
  preventDuplicates: boolean,
): Promise<unknown> {
  if (!isAirlinePage(url)) return openCustomTabTracked(url, link.query["aep-content"]);
  const args = await webViewOptions({ ...link, query: { ...link.query, url } }, title);
  return openTarget({ route: "/webview", args }, preventDuplicates);
}

async function openTarget(
  { route, args = {}, once, alone, needsMember = allRoutes.get(route)?.needsMember }: LinkTarget,
  preventDuplicates: boolean,
): Promise<unknown> {
  const { about, args: rules = {} } = allRoutes.get(route) ?? {};
  if (about && !readArguments(rules, args)?.[about]) {
    showToaster({ message: translate("link_about_nothing"), type: ToastType.neutral });
    return undefined;
  }
  if (needsMember && !(await requestMember(route))) return undefined;
  if (route === "/home" && leadHome(readArguments(homeArguments, args) ?? {})) return undefined;
  const name = route as RouteName;
  if (alone) return appNavigator.replaceAll(name, args);
  const answer = await appNavigator.open(name, args, { again: !(once || preventDuplicates) });
  await takeLinkAnswer(route, answer);
  return answer;
}
