import { tagOfLocale } from "#/core/locale_names";
import { settings } from "#/core/settings";
import { currentLocale } from "#/toolkit/translations";
import { type LinkParts, parseLinkFlag, readLinkFlag } from "./link_parts";

type Options = Readonly<Record<string, unknown>>;

/** What a link to a web page asks of the page that shows it. */
export async function webViewOptions({ path, query, args }: LinkParts, title?: string): Promise<Options> {
  const common = {
    ...args,
    url: query.url,
    title,
    adaptiveKeyboard: parseLinkFlag(query.adaptiveKeyboard ?? "") ?? false,
    enableLegacyBridge: readLinkFlag(query.enableLegacyBridge) ?? true,
    enableCustomBridge: readLinkFlag(query.enableCustomBridge),
    forceEnableIosLinkBridge: readLinkFlag(query.forceEnableIosLinkBridge) ?? false,
  };
  switch (path) {
    case "/webview-sapphire": {
      const fragment = query.url && args.fragment ? `#${args.fragment}` : "";
      return { ...common, url: `${query.url ?? ""}${fragment}`, cookieToken: await accessToken() };
    }
    case "/webview-sapphire-basicauth":
      return { ...common, cookieToken: await accessToken() };
    case "/webview-sapphire-basicauth-customscript":
      return {
        ...common,
        cookieToken: await accessToken(),
        enableLegacyBridge: readLinkFlag(query.enableLegacyBridge),
        enableCustomBridge: readLinkFlag(query.enableCustomBridge) ?? true,
      };
    case "/webview-login-details":
      return { url: query.url, title, enableLegacyBridge: true, scripts: await loginDetailsScripts() };
    default:
      return common;
  }
}

async function accessToken(): Promise<string | undefined> {
  const { memberTokens } = await import("#/core/http/member_tokens");
  return memberTokens.auth?.access_token ?? undefined;
}

/** Scripts for the hosted page on which members change their password: it asks for the member by one of ours. */
async function loginDetailsScripts(): Promise<readonly string[]> {
  const [{ SessionManager }, { emailAddress, membershipNumber }, { readEncryptedMemberId }] =
    await Promise.all([
      import("#/member/session/session_manager"),
      import("#/member/session/profile_readers"),
      import("#/member/session/encrypted_member_id"),
    ]);
  const { profile } = SessionManager;
  const details = {
    email: emailAddress(profile) ?? "",
    userId: (await readEncryptedMemberId()) ?? "",
    token: (await accessToken()) ?? "",
    language: tagOfLocale(currentLocale()),
    peloraID: membershipNumber(profile) ?? null,
  };
  const script = `${settings.webSite}/azureb2c_vtx/js/forgotpassword-mobileapp.js`;
  return [
    'var nativeAppCommunication = { from: "Android", platform: "react" };',
    `nativeAppCommunication.getLoginDetailsData = function () { return ${scriptText(JSON.stringify(details))}; };`,
    `function load_js() { var script = document.createElement("script"); script.src = ${scriptText(script)}; document.head.appendChild(script); } load_js();`,
  ];
}

/** A text as a script can hold it, also inside of a page. */
const scriptText = (text: string): string => JSON.stringify(text).replaceAll("<", "\\u003c");
